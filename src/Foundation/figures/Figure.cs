namespace kwb;

/// <summary>
/// The look of a creature or building: parts on a "Body" node that <see cref="Motions"/> move, over a ground shadow. It
/// stands on its node, is drawn facing right, and sorts, tints, flashes and fades as one.
/// </summary>
public sealed class Figure : SortGroup
{
    public const string Body = "Body";

    public Animator animator = null!;

    /// <summary>The main sprite.</summary>
    public SpriteRenderer torso = null!;

    /// <summary>From the feet to the top of the main sprite, in world units.</summary>
    public float Height => torso.Bounds.Max.Y - Position.Y;

    /// <summary>Starts a figure on a node of its own, to be put under a unit: <c>unit.With(figure.Node)</c>.</summary>
    /// <param name="sprite">The main sprite's id.</param>
    /// <param name="shadow">The shadow's width as a share of the sprite's; 0 for a drawing that has its own.</param>
    /// <param name="scale">Of the whole figure.</param>
    public static Figure Of(string sprite, float shadow = 0.85f, float scale = 1)
    {
        var node = new Node("Figure") { LocalScale = new Vector2(scale) };
        var figure = node.Add<Figure>();
        figure.animator = node.Add<Animator>();
        var body = node.AddChild(Body).With(new SortGroup());
        figure.torso = body.AddChild("Torso").Add(new SpriteRenderer { Sprite = Art.Get(sprite) });
        return node.With(shadow > 0 ? Shadow(figure.torso.Size.X * shadow) : null).Require<Figure>();
    }

    /// <summary>A ground shadow, so many world units wide.</summary>
    public static Node Shadow(float width) =>
        new Node("Shadow").With(
            new SpriteRenderer
            {
                Sprite = Art.Get("Fx/Shadow"),
                Layer = DrawLayer.Shadow,
                Size = new Vector2(width, width / 3),
            }
        );

    /// <summary>
    /// Adds a part, which turns about its sprite's pivot, at a place in world units from the feet. A negative order puts
    /// it behind the torso. The shared motions move "LegFront", "LegBack", "WingFront", "WingBack", "Head" and "Arm".
    /// </summary>
    public Figure Part(string name, string sprite, Vector2 at = default, int order = 1) =>
        Part(name, sprite, out _, at, order);

    public Figure Part(string name, string sprite, out SpriteRenderer part, Vector2 at = default, int order = 1)
    {
        part = torso
            .Node.Parent!.AddChild(name, at)
            .Add(new SpriteRenderer { Sprite = Art.Get(sprite), Order = order });
        return this;
    }

    /// <summary>Lets the limbs of its drawing move, which are then parts under the names that their sheet gives them.</summary>
    public Figure WithLimbs()
    {
        var whole = torso.Sprite!;
        var limbs = Art.Library.LimbsOf(whole);
        if (limbs.Count == 0)
            return this;
        torso.Sprite = Art.TrunkOf(whole);
        // A blow colours and shakes them all.
        torso.Node.Add(new SortGroup());
        foreach (var limb in limbs)
        {
            var reach = MathF.Min(2 * limb.Joint.Y, whole.Size.X / 2);
            torso
                .Node.AddChild(limb.Name, limb.Joint / Sprite.PixelsPerUnit)
                .Add(new SpriteRenderer { Sprite = Art.PictureOf(limb, whole, reach), Order = -1 });
        }
        return this;
    }

    /// <summary>Gives it its states; it starts in the first.</summary>
    public Figure Animated(params IEnumerable<Clip> clips) => Animated(new ClipSet(clips));

    public Figure Animated(ClipSet clips)
    {
        animator.Clips = clips;
        return this;
    }

    /// <summary>The scale of something else that is to face the same way.</summary>
    public Vector2 Facing => new(MathF.Sign(Node.LocalScale.X), 1);

    /// <summary>Turns left for a negative direction and right for a positive one.</summary>
    public void Face(float direction)
    {
        if (direction != 0)
            Node.LocalScale = Node.LocalScale.WithX(MathF.CopySign(Node.LocalScale.X, direction));
    }
}
