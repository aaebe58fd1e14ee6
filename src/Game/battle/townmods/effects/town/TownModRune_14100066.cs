namespace kwb.RuneSystem;

/// <summary>"Wanted Posters": elites and bosses take X % more damage.</summary>
public sealed class TownModRune_14100066 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.addMoreDamageOnBoss, x / 100);
}
