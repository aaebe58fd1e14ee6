namespace kwb;

/// <summary>
/// Shared effects, each a node to put in a template. They play whenever they are shown, so they suit pools. Radii are in
/// world units. The sprites are in content/art/effects/shapes.svg.
/// </summary>
public static class Fx
{
    private static readonly Color Smoke = Color.Hex(0xa79ba8, 0.9f);

    /// <summary>Plays an effect once at a place and then destroys it. For frequent effects, pool a template instead.</summary>
    public static void PlayAt(Vector2 position, Node effect)
    {
        effect.LocalPosition = position;
        Scene.Add(effect.With(new OneShot { destroy = true }));
    }

    /// <summary>An explosion: a white-hot star, its shock wave and sparks, and smoke, or mist if it is a cold one.</summary>
    public static Node Burst(Color color, float radius = 2) =>
        new Node("Burst").With(
            Puff(MathF.Max(color.G, color.B) > color.R ? Color.Lerp(color, Color.White, 0.4f) : Smoke, radius),
            Ring(color, radius),
            Spark(Color.Lerp(color, Color.White, 0.25f), radius, 12),
            Star(color, radius)
        );

    /// <summary>A jagged flash, for a hit or a muzzle.</summary>
    public static Node Flash(Color color, float radius = 1, float seconds = 0.16f) =>
        Emitter(
            "Flash",
            "Fx/Blast",
            color,
            new()
            {
                Burst = 1,
                Lifetime = seconds,
                StartSize = radius,
                EndSize = 2 * radius,
                Spin = 60,
                Variety = 0,
            }
        );

    /// <summary>A wave that spreads to a radius.</summary>
    public static Node Ring(Color color, float radius = 2, float seconds = 0.4f) =>
        Emitter(
            "Ring",
            "Fx/Wave",
            color,
            new()
            {
                Burst = 1,
                Lifetime = seconds,
                StartSize = radius / 2,
                EndSize = 2 * radius,
                FadeFrom = 0.3f,
                Variety = 0,
            }
        );

    /// <summary>A cloud of dust or smoke.</summary>
    public static Node Puff(Color color, float radius = 1.2f, int count = 7) =>
        Emitter(
            "Puff",
            "Fx/Puff",
            color,
            new()
            {
                Burst = count,
                Lifetime = 0.55f,
                Speed = 5 * radius,
                Drag = 6,
                Gravity = -3,
                StartSize = radius,
                EndSize = radius / 5,
                Spin = 70,
                FadeFrom = 0.7f,
            }
        );

    /// <summary>Streaks that fly outwards.</summary>
    public static Node Spark(Color color, float radius = 1.5f, int count = 6) =>
        Emitter(
            "Spark",
            "Fx/Streak",
            color,
            new()
            {
                Burst = count,
                Lifetime = 0.3f,
                Speed = 9 * radius,
                Drag = 8,
                StartSize = 0.5f + radius / 3,
                EndSize = 0.2f,
                Aligned = true,
            }
        );

    /// <summary>Bits that are thrown up and fall: rubble, splinters, coins.</summary>
    public static Node Debris(Color color, float radius = 2, int count = 8, string sprite = "Fx/Shard") =>
        Emitter(
            "Debris",
            sprite,
            color,
            new()
            {
                Burst = count,
                Lifetime = 0.7f,
                Radius = radius / 2,
                Speed = 9 + radius,
                Spread = 110,
                Gravity = 34,
                StartSize = 0.9f,
                EndSize = 0.6f,
                Spin = 400,
                FadeFrom = 0.8f,
            }
        );

    /// <summary>A steady stream of rising sprites: flames, bubbles, healing.</summary>
    public static Node Rising(
        Color color,
        string sprite = "Fx/Spark",
        float radius = 0.8f,
        float rate = 8,
        float size = 0.9f
    ) =>
        Emitter(
            "Rising",
            sprite,
            color,
            new()
            {
                Rate = rate,
                Lifetime = 0.7f,
                Radius = radius,
                Speed = 2.5f,
                Spread = 25,
                StartSize = size,
                EndSize = size / 4,
                LeftBehind = true,
            }
        );

    /// <summary>A steady soft light, behind whatever stands or flies in it.</summary>
    public static Node Glow(Color color, float radius = 2) =>
        new Node("Glow").With(
            Round(new SpriteRenderer { Additive = true, Layer = DrawLayer.Decal }, "Fx/Glow", color, radius)
        );

    /// <summary>Warm light that comes on at night.</summary>
    public static Node Lamp(float radius = 6) =>
        new Node("Lamp").With(
            Round(
                new NightLight
                {
                    Additive = true,
                    // On the ground alone, or it would wash out whoever stands in it.
                    Layer = DrawLayer.Decal,
                    Order = -10,
                },
                "Fx/Glow",
                Color.Hex(0xffb84d, 0.35f),
                radius
            )
        );

    /// <summary>A circle marked on the ground: a range, an aura, a warning.</summary>
    public static Node Zone(Color color, float radius, string sprite = "Fx/Zone") =>
        new Node("Zone").With(Round(new SpriteRenderer { Layer = DrawLayer.Decal }, sprite, color, radius));

    /// <summary>A plain sprite on a node of its own.</summary>
    public static Node Picture(
        string sprite,
        DrawLayer layer = DrawLayer.Standing,
        Color? color = null,
        float scale = 1
    ) =>
        new Node("Picture") { LocalScale = new Vector2(scale) }.With(
            new SpriteRenderer
            {
                Sprite = Art.Get(sprite),
                Layer = layer,
                Color = color ?? Color.White,
            }
        );

    /// <summary>Places a node while a template is being put together.</summary>
    public static Node At(this Node node, float x, float y)
    {
        node.LocalPosition = new Vector2(x, y);
        return node;
    }

    /// <summary>Outlined, and as wide as the blast.</summary>
    private static Node Star(Color color, float radius) =>
        Emitter(
            "Star",
            "Fx/Boom",
            color,
            new()
            {
                Burst = 1,
                Lifetime = 0.2f,
                StartSize = 1.2f * radius,
                EndSize = 2 * radius,
                FadeFrom = 0.75f,
                Spin = 40,
                Variety = 0,
            }
        );

    private static Node Emitter(string name, string sprite, Color color, Particles particles)
    {
        (particles.Sprite, particles.Overlay, particles.Color) = (Art.Get(sprite), Art.Find($"{sprite}/Over"), color);
        return new Node(name).With(particles);
    }

    private static SpriteRenderer Round(SpriteRenderer renderer, string sprite, Color color, float radius)
    {
        (renderer.Sprite, renderer.Color, renderer.Size) = (Art.Get(sprite), color, new Vector2(2 * radius));
        return renderer;
    }
}
