/*
 * Refunds one round by chance when a shot finds the last two recorded positions equal.
 */
namespace kwb.PowerupSystem;

/// <summary>A shot fired standing still may cost nothing.</summary>
public sealed class RefundAmmoWhenStanding : HeroEffect
{
    public float chanceToRefund;

    private Vector2 _lastFramePos;
    private Vector2 _thisFramePos;

    protected override void OnFirstFrame() => Hero.gun.OnShoot.Add(OnShoot, this);

    /// <summary>
    /// Keeping two samples means a shot fired before or after this update still compares two
    /// different frames.
    /// </summary>
    protected override void OnFrame() => (_lastFramePos, _thisFramePos) = (_thisFramePos, Position);

    private void OnShoot()
    {
        if (_lastFramePos == _thisFramePos && Chance.Roll(chanceToRefund))
            Hero.ammo.GainAmmo(1);
    }
}
