namespace kwb;

/// <summary>Gives an enemy its second look for the rest of its life, when a clip says so.</summary>
public sealed class ChangingLook : Component
{
    /// <summary>Its trunk and its limbs.</summary>
    public List<SpriteRenderer> pictures = [];
    public Sprite[] usual = [];
    public Sprite[] changed = [];

    /// <summary>Null for a look that never changes.</summary>
    public static ChangingLook? Of(Figure figure, EnemyLook look)
    {
        if (look.Changed is not { } changed)
            return null;
        var pictures = PicturesOf(figure);
        return new()
        {
            pictures = pictures,
            usual = SpritesOf(pictures),
            changed = SpritesOf(PicturesOf(Figure.Of(changed.Id).WithLimbs())),
        };
    }

    public void OnClipEvent(string name)
    {
        if (name == EnemyClips.Change)
            Wear(changed);
    }

    /// <summary>Has what it leaves behind look as it did itself.</summary>
    public void HandOn(ChangingLook remains)
    {
        for (var i = 0; i < pictures.Count; i++)
            remains.pictures[i].Sprite = pictures[i].Sprite;
    }

    protected override void OnEnable() => Wear(usual);

    private void Wear(Sprite[] look)
    {
        for (var i = 0; i < look.Length; i++)
            pictures[i].Sprite = look[i];
    }

    private static List<SpriteRenderer> PicturesOf(Figure figure) =>
        figure.torso.Node.GetAllInChildren<SpriteRenderer>();

    private static Sprite[] SpritesOf(List<SpriteRenderer> pictures) =>
        [.. pictures.Select(picture => picture.Sprite!)];
}
