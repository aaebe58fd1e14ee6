namespace kwb.PowerupSystems;

/// <summary>A damage bonus for a while after each reload.</summary>
public sealed class DamageUpOnReload : RefreshingBoost
{
    public float damageBonus;

    protected override void OnFirstFrame() => Hero.ammo.OnReload.Add(Trigger, this);

    protected override void Add(int sign) => Boost(StatType.BulletDamage, sign * damageBonus);
}
