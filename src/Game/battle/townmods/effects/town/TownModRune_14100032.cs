namespace kwb.RuneSystem;

/// <summary>"Stubborn Stones": a destroyed tower or dojo has an X % chance to stand again.</summary>
public sealed class TownModRune_14100032 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.buildingReviveRate, x / 100);
}
