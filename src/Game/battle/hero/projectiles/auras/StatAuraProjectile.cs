/*
 * Keeps an aura's scale and its burn's damage in line with the hero's stats. OnFirstFrame
 * subscribes one refresh to each stat, and a subclass supplies the numbers through Record. Each
 * refresh reads Record anew and changes nothing while it is null.
 */
namespace kwb;

/// <summary>An aura whose size and damage follow the hero's stats.</summary>
public abstract class StatAuraProjectile : AuraProjectile
{
    /// <summary>The numbers of its skill record; null while it has none.</summary>
    protected abstract (int Id, float Size, float Damage, float Interval)? Record { get; }

    /// <summary>
    /// The hero's stat multiplies the record's size first and the owner then modifies that result.
    /// Without a record or an owner it is null, and RefreshSize leaves the scale alone.
    /// </summary>
    protected float? CurrentSize =>
        Record is { } record
            ? ai_owner?.ModifyProjectileSize(
                Battlefield.Hero.stats[StatType.ProjectileSize].ModifyMultiplier(record.Size)
            )
            : null;

    protected void RefreshSize()
    {
        if (CurrentSize is { } current)
            Node.LocalScale = new Vector2(current);
    }

    protected void RefreshDamage()
    {
        if (Record is { } record)
            _persistentHarm.SetValue(
                ai_owner,
                ProjectileHelper.HeroDamage(record.Damage),
                record.Interval,
                record.Id,
                Slow
            );
    }

    protected override void OnFirstFrame()
    {
        var stats = Battlefield.Hero.stats;
        stats[StatType.ProjectileSize].ChangedEvent.Add(RefreshSize);
        stats[StatType.BulletDamage].ChangedEvent.Add(RefreshDamage);
    }
}
