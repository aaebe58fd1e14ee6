namespace kwb.UI;

/// <summary>
/// Hands over in one press, and for one video at most, what the morning has for nothing: the trader's free card, his favors
/// and the pile of wood. Where none of it takes a video by itself, neither does the press. It hangs on the trader's button,
/// which comes and goes with the day.
/// </summary>
public sealed class MorningGifts : Component
{
    /// <summary>Real seconds between two looks at what is left.</summary>
    private const float Interval = 0.2f;

    public Button takeAllBtn = null!;
    public Image videoMark = null!;

    private float nextLook;

    private static TownModManager Mods => TownModManager.Instance;

    /// <summary>A card with a drawback stays a choice.</summary>
    private static TownModData? Card => Mods.Gift is { hasDrawback: false } card ? card : null;

    private static IEnumerable<Trader> Favors =>
        CacheConfig.SharedInstance.avaliable_Traders.Where(trader => trader is { active: false, IsOfUse: true });

    private static RVSilver? Pile => LevelManager.Current.OpenWoodChest?.Get<RVSilver>();

    /// <summary>The first chapter has the trader's lesson instead.</summary>
    public static bool AreAnyLeft => !Mods.forceHideRerollTM && (Card is not null || Pile is not null || Favors.Any());

    private static bool AsksVideo =>
        (Card is { } card && Mods.listTownModThisWave[card] == TownModManager.TOWNMOD_TRADER_COST_TYPE.ADS)
        || Pile is not null
        || Favors.Any(favor => !favor.IsFree);

    /// <summary>Over the name of the trader's button, since what lies above that may be a plot.</summary>
    public static Node HangOn(Node trader)
    {
        var gifts = new MorningGifts();
        return trader
            .With(
                Ui.PriceButton(out gifts.takeAllBtn, out _, out gifts.videoMark, Tone.Confirm)
                    .Says("TRADER_FREE")
                    .Compact()
                    .Width(200)
                    .On(Spot.Bottom, 0, -8)
                    .Hidden()
            )
            .With(gifts);
    }

    protected override void OnCreate() =>
        takeAllBtn.AddListener(() =>
        {
            if (takeAllBtn.Cost == Payment.Video)
                GameController.instance.PauseForVideo("morning_gifts", TakeAll);
            else
                TakeAll();
        });

    protected override void OnEnable() => nextLook = 0;

    protected override void OnFrame()
    {
        if (Clock.RealTime < nextLook)
            return;
        nextLook = Clock.RealTime + Interval;
        var asksVideo = AsksVideo;
        takeAllBtn.SetTone(asksVideo ? Tone.Primary : Tone.Confirm);
        takeAllBtn.Cost = asksVideo ? Payment.Video : Payment.Nothing;
        videoMark.Sprite = VideoMark.Picture;
        videoMark.Node.SetActive(asksVideo);
        takeAllBtn.Node.SetActive(AreAnyLeft);
    }

    private void TakeAll()
    {
        if (LevelManager.Current is not { nightMode: false } level)
            return;
        takeAllBtn.Node.Hide();
        List<string> gifts = [];
        if (Card is { } card)
        {
            Mods.PickTownMod(card, level.currentWave);
            gifts.Add(card.CardName);
        }
        foreach (var favor in Favors.ToList())
        {
            favor.Apply(usegem: false);
            gifts.Add(LOCHelper.GetLOCText(favor.trader_name));
        }
        if (Pile is { } pile)
        {
            gifts.Add(LOCHelper.Format("INGAME_REWARD_WOOD", pile.silverReward));
            pile.Scatter();
        }
        level.ShowNotice(LOCHelper.GetLOCText("TRADER_GIFTS"), string.Join(", ", gifts));
    }
}
