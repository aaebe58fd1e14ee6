namespace kwb;

/// <summary>Bites whatever comes near; see <see cref="SideKickDoggoBullet"/> for what he gets out of it.</summary>
public sealed class SideKickDoggo() : SideKickStriker(GunId.Doggo)
{
    /// <summary>The bark's wave; its scale is its radius.</summary>
    public Node SlashMilleniumHit = null!;
    public Particles slash = null!;

    protected override void OnStrike(AIComponent enemy)
    {
        SlashMilleniumHit.LocalScale = new Vector2(attackRange);
        SlashMilleniumHit.Show();
        slash.Play();
        base.OnStrike(enemy);
    }
}
