namespace kwb.CharacterPassives;

/// <summary>Lets the character reroll power-ups.</summary>
public sealed class RerollPassive : Component
{
    protected override void OnFirstFrame() => PowerupGenerator.CanReroll = true;
}
