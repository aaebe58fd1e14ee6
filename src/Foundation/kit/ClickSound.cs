namespace kwb;

/// <summary>Gives a control of the kit its click.</summary>
public sealed class ClickSound : Component
{
    public void Play() => Extension.PlayClick(null);
}
