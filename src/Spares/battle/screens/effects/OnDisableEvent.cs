namespace kwb;

/// <summary>Signals each time it is disabled.</summary>
public sealed class OnDisableEvent : Component
{
    public readonly Signal onDisableEvent = new();

    protected override void OnDisable() => onDisableEvent.Invoke();
}
