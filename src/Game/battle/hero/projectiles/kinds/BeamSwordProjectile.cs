namespace kwb;

/// <summary>A blade of light that grows to its size and cuts the enemy shots it touches.</summary>
public class BeamSwordProjectile : Projectile
{
    public override void SetSize(float size) => GrowTo(size, 0.2f);

    protected override void OnTriggerEnter(Collider other)
    {
        if (
            other.Node.Tag.Contains(GAME_TAGE.EProjectile) && other.Get<Projectile>() is null or { isDestroyable: true }
        )
            other.Node.Hide();
        else
            base.OnTriggerEnter(other);
    }
}
