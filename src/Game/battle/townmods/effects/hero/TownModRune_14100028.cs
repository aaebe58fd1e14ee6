namespace kwb.RuneSystem;

/// <summary>"Glory Hound": the hero deals X % more damage, crews Y % less.</summary>
public sealed class TownModRune_14100028 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostHero(StatType.BulletDamage, x / 100);
        BoostCrewDamage(-y / 100);
    }
}
