namespace kwb;

/// <summary>An exception to a rule of the game (nothing that is thrown), which observers may flip.</summary>
public class BaseException(bool defaultToggle)
{
    public readonly bool defaultToggle = defaultToggle;

    public bool toggle { get; private set; } = defaultToggle;

    public void FlipToggle() => toggle = !defaultToggle;
}

/// <summary>A change of a value that observers may veto or modify.</summary>
public sealed class ValueChangeException(float fromValue, float toValue) : BaseException(true)
{
    private readonly List<ValueModifier> modifiers = [];

    public float delta => toValue - fromValue;

    public void AddModifier(ValueModifier modifier) => modifiers.Add(modifier);

    public float GetModifiedValue() => IntExtensions.Fold(modifiers, fromValue, toValue);
}
