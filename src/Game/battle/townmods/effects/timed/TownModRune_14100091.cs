namespace kwb.RuneSystem;

/// <summary>"Finest Hour": for a while the hero is invincible, deals X % more damage and runs Y % faster.</summary>
public sealed class TownModRune_14100091 : PassingTownMod
{
    /// <summary>Seconds; the mod's text quotes them.</summary>
    public float duration = 60;

    protected override float SecondsOf(float x) => duration;

    protected override void Begin(float x, float y)
    {
        BoostHero(StatType.BulletDamage, x / 100);
        BoostHero(StatType.MoveSpeed, y / 100);
        Add(1, player.CountPowerUpPicture);
        ObjectPooler.SharedInstance.Spawn(MapProps.RevivePool, player.Position + new Vector2(0, 1.2f));
        ShieldHero();
    }
}
