/*
 * Rolls separately for each projectile hit and, on success, has the shared FreezeSystem freeze
 * that enemy for the set time.
 */
namespace kwb;

/// <summary>Any projectile hit may freeze.</summary>
public sealed class FreezeOnHit : HeroEffect
{
    public float chanceToHit;

    /// <summary>Seconds.</summary>
    public float freezeDuration;

    protected override void OnFirstFrame() =>
        WhenHit(enemy =>
        {
            if (Chance.Roll(chanceToHit))
                FreezeSystem.SharedInstance.Freeze(enemy, freezeDuration);
        });
}
