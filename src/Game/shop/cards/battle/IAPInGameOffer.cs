namespace kwb;

/// <summary>
/// Offers the two ad-free cards in the campaign's town by day: once in a popup, and from then on by their icons.
/// </summary>
public sealed class IAPInGameOffer : Component
{
    /// <summary>The preference that says that the ad-free popup has been seen.</summary>
    public const string SeenKey = "isLifeTimeAdsShow";

    private const int MostBundled = 3;

    public IAPInGamePackage_LifeTimeAds lifeTimeCardPackage = null!;
    public IAPInGamePackage_7DayAds sevenDayPackage = null!;

    /// <summary>The packages that have opened by themselves.</summary>
    [Transient]
    public readonly List<IAPInGamePackage> listBundle = [];

    private bool isDay;

    private static LoginData Profile => GameDataManager.LoginData;
    private static bool IsSeen => Prefs.Player.GetInt(SeenKey) >= 1;

    private bool IsPopupDue =>
        !IsSeen
        && !Profile.skipADS
        && lifeTimeCardPackage.IsReady()
        && (Profile.dataStage.idStageCurrent == StageIds.First + 1 || Profile.dataAdsStats?.rv >= 1);

    public void Init()
    {
        lifeTimeCardPackage.Init();
        sevenDayPackage.Init();
    }

    /// <summary>After a video, offers the card that does away with them.</summary>
    public void CheckShowLifeTimeAds() => MonthlyCards.Fetch(this, Refresh);

    public void Show()
    {
        if (!GameDataManager.IsCampaign)
            return;
        isDay = true;
        if (GameDataManager.MonthlyCard is null)
            MonthlyCards.Fetch(this, Refresh);
        else
            Refresh();
    }

    public void Hide()
    {
        isDay = false;
        Node.Hide();
    }

    /// <summary>Follows the card list and the profile. By night it does nothing.</summary>
    public void Refresh()
    {
        if (!isDay)
            return;
        Node.Show();
        if (IsPopupDue)
            Lobby?.popupQueue.Enqueue(PopupTurn.Offers, Introduce, () => IsPopupDue);
        foreach (var package in (IAPInGamePackage[])[lifeTimeCardPackage, sevenDayPackage])
        {
            if (IsSeen && !Profile.skipADS)
                package.Show(IAP_INGAME_PLACEMENT.ICON);
            else
                package.Hide();
        }
    }

    /// <summary>Lists a package that opens by itself, in place of the one shown longest ago. False if there is no room.</summary>
    public bool Bundle(IAPInGamePackage package)
    {
        if (listBundle.Count >= MostBundled)
        {
            var oldest = listBundle.MinBy(listed => listed.ShowTime)!;
            if (oldest.ShowTime >= package.ShowTime)
                return false;
            oldest.Hide();
            listBundle.Remove(oldest);
        }
        listBundle.Add(package);
        return true;
    }

    private void Introduce()
    {
        lifeTimeCardPackage.ShowPopup(isBanner: false, isClick: false);
        Refresh();
    }

    /// <summary>A card may have run out at midnight.</summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.DayTurned.Add(() => Protocol_Set.CatchUp(lobby, GameController.instance.iapInGameOffer.Refresh));

    public static Node Build(out IAPInGameOffer offer) =>
        Ui.Piece(
            out offer,
            made =>
                Ui.Column(
                        IAPInGamePackage.Build(out made.lifeTimeCardPackage, "AdFree"),
                        IAPInGamePackage.Build(out made.sevenDayPackage, "SevenDays")
                    )
                    .Gap(28)
                    .Width(140)
        );
}
