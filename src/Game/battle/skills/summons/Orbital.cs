namespace kwb;

/// <summary>Circles its centre, easing out to its radius; it can drag a beam from the centre along with it.</summary>
public class Orbital : Component
{
    /// <summary>The beam's scale per unit of its length.</summary>
    private const float BeamScale = 0.29f;

    /// <summary>At which all of it is drawn.</summary>
    public const float Height = 0.8f;

    /// <summary>The parent, unless set.</summary>
    public Node? center;
    public float radius = 2;

    /// <summary>Units per second at which it moves to its radius.</summary>
    public float radiusSpeed = 0.5f;

    /// <summary>Degrees per second, anticlockwise.</summary>
    public float rotationSpeed = 80;

    /// <summary>Stay upright.</summary>
    public bool dontRotate;

    /// <summary>The beam's tag in the general pool. It is drawn pointing down, and its first child is its head.</summary>
    public string vfx_tag = HeroSkillShots.TetherPool;

    private float vfx_radius;
    private Node? vfx;

    /// <summary>Spreads what orbits an owner under the newcomer's tag evenly around it, in whole degrees.</summary>
    public static void MakeRoomFor(Node newcomer, Node owner)
    {
        if (newcomer.Get<Orbital>() is null)
            return;
        var ring = owner.GetAllInChildren<Orbital>().FindAll(orbital => orbital.Node.Tag == newcomer.Tag);
        for (var i = 1; i < ring.Count; i++)
            ring[i].Node.LocalPosition = ring[0].Node.LocalPosition.Rotated(360 / ring.Count * i);
    }

    public void ManualOnEnable()
    {
        center = Node.Parent;
        Position = PointAt(radius);
    }

    public void EnableVFX(float vfxRadius)
    {
        (vfx_radius, vfx) = (vfxRadius, ObjectPooler.SharedInstance.GetPooledObject(vfx_tag));
        if (vfx is null)
            return;
        vfx.SetParent(center);
        PlaceBeam(vfx);
        vfx.Show();
    }

    protected override void OnFirstFrame()
    {
        center ??= Node.Parent;
        Position = PointAt(radius);
    }

    protected override void OnFrame()
    {
        if (center is null)
            return;
        Node.RotateAround(center.Position, rotationSpeed * Clock.Delta);
        if (vfx is not null)
            PlaceBeam(vfx);
        else
            Position = Position.MovedTowards(
                PointAt(radius * Battlefield.Hero.mushroomBonus),
                radiusSpeed * Clock.Delta
            );
        if (dontRotate)
            Node.Rotation = 0;
    }

    protected override void OnDisable()
    {
        vfx?.Hide();
        vfx = null;
    }

    private Vector2 PointAt(float distance) =>
        center is null ? Position : center.Position + center.Position.DirectionTo(Position) * distance;

    private void PlaceBeam(Node beam)
    {
        var scale = vfx_radius * BeamScale * Battlefield.Hero.mushroomBonus;
        (beam.LocalPosition, beam.LocalScale) = (new Vector2(0, Height), new Vector2(scale));
        beam.LocalRotation = (Position - center!.Position).Angle + 90;
        if (beam.Children is [var head, ..])
            head.LocalPosition = new Vector2(0.3138f - 0.0276f * scale, 0.3103f * scale - 2.7191f);
    }
}
