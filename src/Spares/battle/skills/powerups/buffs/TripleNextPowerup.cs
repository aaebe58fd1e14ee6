namespace kwb;

/// <summary>Makes the next power-up count three times, and is then gone.</summary>
public sealed class TripleNextPowerup : HeroEffect
{
    private bool used;

    protected override void OnFirstFrame() => When(Powerup.AppliedNotifcation, OnApplied);

    private void OnApplied(object? sender, object? args)
    {
        // Skills post the same notification.
        if (used || sender is not Powerup powerup)
            return;
        used = true;
        powerup.ApplyAndNotify(Hero.Node);
        powerup.ApplyAndNotify(Hero.Node);
        Node.Destroy();
    }
}
