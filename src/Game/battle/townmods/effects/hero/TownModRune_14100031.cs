namespace kwb.RuneSystem;

/// <summary>"Local Legend": the hero has X % more damage and X % more health.</summary>
public sealed class TownModRune_14100031 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostHero(StatType.BulletDamage, x / 100);
        BoostHero(StatType.MaxHP, x / 100);
    }
}
