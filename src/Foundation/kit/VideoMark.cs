namespace kwb.UI;

/// <summary>The mark of what a video pays for. Whoever is spared the videos sees a gift instead.</summary>
public sealed class VideoMark : Component
{
    public const string Video = "Icons/Video";

    private const string Gift = "Icons/Gift";

    /// <summary>The player gets the reward without the video.</summary>
    public static Func<bool> IsSpared = () => false;

    public static Sprite? Picture => Art.Get(IsSpared() ? Gift : Video);

    protected override void OnEnable() => OnFrame();

    // The player may have himself spared while the screen is open.
    protected override void OnFrame() => Node.Require<Image>().Sprite = Picture;
}
