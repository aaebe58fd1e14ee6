namespace kwb.Player;

/// <summary>The wood that the hero has to build with.</summary>
public class PlayerWood : Component
{
    /// <summary>With the new total.</summary>
    public Signal<float> OnWoodChanged = new();

    public StatMod woodMultiplier { get; } = new();
    public float totalWood { get; private set; }

    /// <summary>A negative amount is spending, and is not scaled.</summary>
    public void GainWood(float amount) => SetWood(YieldOf(amount));

    /// <summary>What a gain of this amount adds.</summary>
    public float YieldOf(float amount) => MathF.Round(amount > 0 ? woodMultiplier.ModifyMultiplier(amount) : amount);

    /// <summary>Adds the amount as it comes: the wood that a battle starts or resumes with.</summary>
    public void SetWood(float amount) => OnWoodChanged.Invoke(totalWood += amount);
}
