namespace kwb;

/// <summary>The dog's bite, which heals him by a share of its damage.</summary>
public sealed class SideKickDoggoBullet : Projectile
{
    private const float HealShare = 0.2f;

    public override void OnTriggerEnemy(AIComponent ai)
    {
        if (SideKicksFinder.TryGetSidekick(SideKickId.Doggo, out var doggo) && doggo.IsActive)
            Town.Heal(doggo.health, damage * HealShare, doggo.Position);
        base.OnTriggerEnemy(ai);
    }
}
