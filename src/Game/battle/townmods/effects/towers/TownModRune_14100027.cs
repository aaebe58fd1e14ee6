namespace kwb.RuneSystem;

/// <summary>"Armchair General": towers deal X % more damage, the hero Y % less.</summary>
public sealed class TownModRune_14100027 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostTowerDamage(x / 100);
        BoostHero(StatType.BulletDamage, -y / 100);
    }
}
