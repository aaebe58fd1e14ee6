namespace kwb;

/// <summary>How an enemy looks and moves. Its picture is the sprite "Enemy/" + <paramref name="Asset"/>.</summary>
/// <param name="Asset">As in its row of the "enemy" table.</param>
/// <param name="Body">Its gait and height.</param>
/// <param name="Size">The size at which its picture is unscaled; by default what the picture's width says.</param>
public sealed record EnemyLook(string Asset, EnemyBody Body, float? Size = null)
{
    /// <summary>The width of a picture, with its margins, over that of the enemy.</summary>
    private const float Margins = 1.5f;
    private const string Pictures = "Enemy/";

    public float DrawnSize => Size ?? MathF.Round(Art.Get(Picture).WorldBox.Width / Margins, 1);

    public string Picture => Pictures + Asset;

    /// <summary>Its second look, if it has one: for when its shield breaks or it transforms.</summary>
    public Sprite? Changed => Art.Find($"{Picture}/Changed");

    public bool Changes => Changed is not null;

    /// <summary>States that it has besides the common ones, or in their place.</summary>
    public Clip[] OwnClips { get; init; } = [];

    /// <summary>Adds parts, states or components of its own to the finished template.</summary>
    public Action<AIComponent, Figure>? Extras { get; init; }

    /// <summary>An enemy on a card or a sign: the portrait that a folder has for it, or else its picture on the field.</summary>
    public static Sprite? PortraitOf(string? asset, string folder = "Info/") =>
        Art.Find(folder + asset) ?? Art.Find(Pictures + asset);
}

/// <summary>What enemies of one build share.</summary>
/// <param name="Gait">Its walk; the clip's name does not matter.</param>
/// <param name="Height">From its feet to the top of its head, in multiples of its size.</param>
/// <param name="Death">How it goes down, from its height in world units.</param>
/// <param name="Bits">What then flies, the wider the larger it is; by default a puff of gloom.</param>
public sealed record EnemyBody(Clip Gait, float Height, Func<float, Clip> Death, Func<float, Node>? Bits = null);
