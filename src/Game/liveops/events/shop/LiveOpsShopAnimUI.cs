/*
 * Keeps the shop's button on the home screen in step with the season. SetUp attaches this
 * component to the door and gives the door callbacks for its visibility, badge, countdown and tap.
 * OnFrame changes the token and caption when the event id changes, and moves the token round its
 * circle. With masterPanel null, IsDue is false and nothing is redressed.
 */
namespace kwb.UI.LiveOps.Shop;

/// <summary>The home screen's door to the season's shop, with the season's token circling it.</summary>
public sealed class LiveOpsShopAnimUI : Component
{
    private const int FirstStage = StageIds.First + 4;

    public Image moveObj = null!;
    public float radius = 40;

    /// <summary>Seconds for one turn, after which it circles back.</summary>
    public float duration = 30;

    public LiveOpsGeneralPanel? masterPanel;

    private bool IsDue =>
        masterPanel is { expiry: true }
        && Clock.UnixSeconds < masterPanel.end
        && GameDataManager.LoginData.dataStage.idStageCurrent >= FirstStage;

    private int shownEvent;

    protected override void OnFrame()
    {
        if (masterPanel is { EventId: var id } && id != shownEvent)
        {
            moveObj.Sprite = LiveOpsHelper.LoadLiveOpsTokenIcon(shownEvent = id);
            Node.Require<HomeButton>().caption.Node.Says(masterPanel.Look.Key("SHOP_DOOR"));
        }
        // The value swings between 1 and 0. With a duration of 30, it is 1 at 0 s, 0.5 at 15 s, 0
        // at 30 s and 1 again at 60 s, so the angle runs from 360 down to 0 and back without a
        // jump.
        var turn = MathF.Abs(Clock.RealTime / duration % 2 - 1);
        moveObj.Box.Offset = radius * Maths.Direction(360 * turn);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var (home, shop) = (lobby.mainGameUI, new LiveOpsShopAnimUI());
        var door = home.liveOpsShopBtn.Door;
        door.icon.Node.AddChild(Ui.Icon(out shop.moveObj, size: 44).At(Spot.Centre));
        door.Node.Add(shop);
        door.ShownWhen(() => shop.IsDue)
            .Badged(() => lobby.liveOpsShop.CurrentNews)
            .CountsDownTo(() => lobby.liveOpsShop.timeLeft.NextEnd)
            .Opens(home.OnShowLiveOpsShop);
    }
}
