namespace kwb;

/// <summary>The pictures and colours that the town's templates share.</summary>
public static class TownArt
{
    public static readonly Color Fire = Color.Hex(0xff7a2e);
    public static readonly Color Spark = Color.Hex(0xffe066);
    public static readonly Color Acid = Color.Hex(0xd4ff3a);
    public static readonly Color Frost = Color.Hex(0x8fdcff);
    public static readonly Color Shield = Color.Hex(0x4fe0d2);
    public static readonly Color Plasma = Color.Hex(0x5ab8ff);
    public static readonly Color Healing = Color.Hex(0x6fe06a);
    public static readonly Color Stone = Color.Hex(0xb9bfd0);
    public static readonly Color Dust = Color.Hex(0xf3e0b8);

    /// <summary>How solid a building that is only being considered looks.</summary>
    public const float PreviewAlpha = 0.75f;

    /// <summary>Icons of any size are shown this tall.</summary>
    private const float SkillIconPixels = 54;

    public static Node Picture(
        string name,
        DrawLayer layer = DrawLayer.Standing,
        Color? color = null,
        float scale = 1
    ) => Fx.Picture("Town/" + name, layer, color, scale);

    /// <summary>A disc of radius 1 on the ground, to be scaled to an area's size.</summary>
    public static Node Area(string name, Color color, DrawLayer layer = DrawLayer.Decal) =>
        new Node(name).With(
            new SpriteRenderer
            {
                Sprite = Art.Get("Town/Area/" + name),
                Color = color,
                Layer = layer,
                Size = new Vector2(2),
            }
        );

    /// <summary>A round plaque on a building, which will show the icon of its skill.</summary>
    public static Node Plaque(out SpriteRenderer icon)
    {
        var plaque = Picture("Plaque");
        icon = plaque.AddChild("icon_passive").Add(new SpriteRenderer());
        return plaque;
    }

    public static void ShowSkillIcon(SpriteRenderer icon, SkillData skill)
    {
        icon.Sprite = skill.GetSprite();
        if (icon.Sprite is { } picture)
            icon.Node.LocalScale = new Vector2(SkillIconPixels / picture.Size.Y);
    }
}
