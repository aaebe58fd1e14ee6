namespace kwb.Equipment;

/// <summary>Owns a few radiation rings that it lays on the ground, where they burn enemies in the hero's name.</summary>
public abstract class GroundRingRune : Rune
{
    public MolotovBurn radiantionRingPrefab = null!;

    /// <summary>Seconds that a ring lies.</summary>
    public float timetoLive = 5;

    protected MolotovBurn NewRing()
    {
        var ring = radiantionRingPrefab.Node.Copy(Position).Require<MolotovBurn>();
        ring.ai_owner = player;
        ring.Node.Hide();
        AtEnd(ring.Node.Destroy);
        return ring;
    }

    /// <summary>A ring that still lies elsewhere starts anew.</summary>
    protected void Lay(MolotovBurn ring, Vector2 position)
    {
        ring.Node.Hide();
        ring.Position = position;
        ring.Node.LocalScale = new Vector2(Sized(1) * player.radiationBuffRange);
        ring.damage = Attack() * player.radiationBuffDamage;
        ring.lifeTime.SetLifeTime(timetoLive);
        ring.Node.Show();
    }
}
