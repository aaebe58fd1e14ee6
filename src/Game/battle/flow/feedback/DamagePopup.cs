namespace kwb;

/// <summary>A floating number: it rises a little and grows, then shrinks back and is gone.</summary>
public sealed class DamagePopup : Component
{
    /// <summary>Scale gained or lost in a second.</summary>
    const float GrowthRate = 3.5f;
    const float Rise = 0.5f;

    public WorldText tmp = null!;
    public Node go_crit = null!;
    public Node go_weakness_strong = null!;

    /// <summary>Seconds of growing.</summary>
    public float lifetime = 0.3f;

    /// <summary>A factor of its growth.</summary>
    public float timefactor = 1;

    float timer;
    float scale;
    Vector2 newPos;

    protected override void OnEnable()
    {
        (timer, scale) = (0, 1);
        newPos = Position + new Vector2(Chance.Range(-Rise, Rise), 2 * Rise);
        Position += new Vector2(0, Rise);
        Node.LocalScale = Vector2.One;
    }

    protected override void OnFrame()
    {
        if (timer < lifetime)
        {
            timer += Clock.Delta;
            Position = Position.MovedTowards(newPos, Clock.Delta * Maths.Clamp01(1 - timer / lifetime) * Rise);
            scale += Clock.Delta * GrowthRate * timefactor;
        }
        else if (scale < 1)
            Node.Hide();
        else
            scale -= Clock.Delta * GrowthRate;
        Node.LocalScale = new Vector2(scale);
    }
}
