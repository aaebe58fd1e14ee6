namespace kwb.RuneSystem;

/// <summary>Crews deal X % more damage.</summary>
public sealed class TownModBarrackDamageRune : TownModRune
{
    protected override void Init(float x, float y) => BoostCrewDamage(x / 100);
}
