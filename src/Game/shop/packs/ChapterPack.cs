/*
 * Lays the chapter packs out side by side in a scroll view and decides which page it rests on.
 * SetData fills the pages, then ArrangePages moves the kick-start page to the end and turns to the
 * last page. The arrows, the scroll view's TurnPage and the late-frame check all act through
 * CurrentItem, whose setter starts the slide and shows or hides the arrows. The index counts
 * active pages only, so pages must be shown or hidden before CurrentItem is set.
 */
namespace kwb.UI;

/// <summary>The shop's carousel, with a page for each cleared chapter whose pack is still to be had.</summary>
public sealed class ChapterPack : ShopPack
{
    public const float PageWidth = 1012,
        PageHeight = 500;
    private const float PageGap = 16,
        TurnSeconds = 0.25f;

    /// <summary>Canvas units a second, below which a dragged carousel comes to rest on a page.</summary>
    private const float SnapSpeed = 500;

    private static readonly string[] Scenes = ["Banner/Day", "Banner/Dusk", "Banner/Night"];

    public Button rightBtn = null!,
        leftBtn = null!;
    public ScrollView scrollRectChapterIAP = null!;

    /// <summary>Holds the pages.</summary>
    public Node _rectTransform = null!;

    public KickStartShopItem kickStartShop = null!;

    private int currentItem;
    private Tween? turn;

    public List<ShopChapterPackItem> _chapterPackItems { get; private set; } = [];

    [Transient]
    public int CurrentItem
    {
        get => currentItem;
        // The velocity is cleared and the earlier turn cancelled so that neither goes on moving
        // the view against the new slide. A slide starts even when the index stays the same, which
        // is how a carousel dragged a little way is brought back.
        set
        {
            var view = scrollRectChapterIAP;
            // With no pages the upper bound would be -1, so it is raised to 0 to keep the clamp
            // valid.
            currentItem = Math.Clamp(value, 0, Math.Max(PageCount - 1, 0));
            view.Velocity = Vector2.Zero;
            turn?.Cancel();
            turn = Tween
                .To(this, () => view.Distance, at => view.Distance = at, new Vector2(RestingPlace, 0), TurnSeconds)
                .InRealTime();
            leftBtn.Node.SetActive(currentItem > 0);
            rightBtn.Node.SetActive(currentItem < PageCount - 1);
        }
    }

    private int PageCount => _rectTransform.Children.Count(page => page.ActiveSelf);
    /// <summary>
    /// Page 2 rests at 2 * (1012 + 16) = 2056.
    /// </summary>
    private float RestingPlace => currentItem * (PageWidth + PageGap);

    public override void SetData(GroupData? data)
    {
        groupData = data;
        _chapterPackItems = _rectTransform.ShowEach(
            (data?.packItems ?? []).Index(),
            (ShopChapterPackItem page, (int Index, GroupItemData Pack) entry) =>
            {
                page.SetData(entry.Pack, data!);
                // The scene follows the place in the list, not the pack: the fourth page has index
                // 3, and 3 % 3 gives Banner/Day again.
                page.bg.Sprite = Art.Get(Scenes[entry.Index % Scenes.Length]);
            }
        );
        ArrangePages();
    }

    /// <summary>Turns to the last page, which is the kick-start offer while that runs.</summary>
    public void ArrangePages()
    {
        // Has to come before the turn below, which takes the last active page for the offer.
        kickStartShop.Node.BringToFront();
        SetShown(PageCount > 0);
        CurrentItem = PageCount - 1;
    }

    protected override void OnFirstFrame()
    {
        rightBtn.AddListener(() => CurrentItem++);
        leftBtn.AddListener(() => CurrentItem--);
        // The number is relative, and the setter's clamp turns a step past either end into a slide
        // back to the end page.
        scrollRectChapterIAP.TurnPage = pages => CurrentItem += pages;
    }

    // A page that was chosen while the shop was closed is not slid to.
    protected override void OnEnable() => turn?.Complete();

    protected override void OnLateFrame()
    {
        var view = scrollRectChapterIAP;
        // A running turn is left alone, and a distance of up to one unit counts as at rest, so the
        // slide is not started anew each frame.
        var isAdrift = turn is not { IsRunning: true } && MathF.Abs(view.Distance.X - RestingPlace) > 1;
        // Waits until the pointer is up and the view is slow, then picks the nearest page: a
        // distance of 1600 is 1600 / 1028 = 1.56 pages, which turns to page 2.
        if (isAdrift && MathF.Abs(view.Velocity.X) < SnapSpeed && !Input.IsPointerDown)
            CurrentItem = Maths.Round(view.Distance.X / (PageWidth + PageGap));
    }

    public static Node Build() =>
        Section<ChapterPack>(
            "MENU_SHOP_CHAPTER_PACKS",
            Tone.Accent,
            section =>
                Ui.Stack(
                    PageWidth + 20,
                    PageHeight + 20,
                    Ui.Strip(
                            out section._rectTransform,
                            PageHeight + 20,
                            ShopChapterPackItem.Build(),
                            KickStartShopItem.Build(out section.kickStartShop)
                        )
                        .As(out section.scrollRectChapterIAP),
                    Ui.IconButton(out section.leftBtn, "Icons/Left", size: 88).At(Spot.Left, 0, 90),
                    Ui.IconButton(out section.rightBtn, "Icons/Right", size: 88).At(Spot.Right, 0, 90)
                )
        );

    // Nothing in the game calls what follows.

    public void ShowChapterPack() => SetShown(true);
}
