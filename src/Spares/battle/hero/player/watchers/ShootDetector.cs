namespace kwb;

/// <summary>Knows whether the gun has fired, and whether the player ever asked it to.</summary>
public class ShootDetector : Component
{
    public Gun playerGun = null!;

    public bool usedShooting { get; private set; }
    public bool usedManualShooting { get; private set; }

    protected override void OnFirstFrame()
    {
        playerGun.OnShoot.Add(() => usedShooting = true);
        Input.Fire.Pressed.Add(() => usedManualShooting |= !PauseController.isPaused);
    }
}
