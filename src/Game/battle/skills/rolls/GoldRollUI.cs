/*
 * Runs the gold chest's roll by filling in the steps of LuckyTrainUI. Deal puts a random pack in
 * each slot and notes the kinds of the picked ones in Golds; ShowCards turns those kinds into gold
 * and sums them; OnGranted pays the sum out. The kind, 0 to 2, ties it all together: it indexes
 * PackWorth and names the sprite. Deal must come before ShowCards, and ShowCards before OnGranted,
 * or the sum is stale.
 */
namespace kwb.UI;

/// <summary>The gold chest's roll: three or five packs of gold, worth more in later chapters.</summary>
public sealed class GoldRollUI : LuckyTrainUI
{
    /// <summary>The worth of each kind of pack, in base gold.</summary>
    private static readonly int[] PackWorth = [1, 3, 5];

    /// <summary>Wired, but no step shows them.</summary>
    public Button AdsX2Btn = null!,
        nextNoAdsBtn = null!;

    /// <summary>
    /// Zeroed in Deal, summed in ShowCards and only then paid, so a second roll does not carry over
    /// the first one's gold.
    /// </summary>
    private int allGoldReward;

    /// <summary>The kind of pack of each pick.</summary>
    public List<int> Golds { get; } = [];

    protected override int CardCount => Golds.Count;

    protected override RollPace Pace { get; } =
        new(
            ChaseStep: 0.1f,
            Flash: 0.4f,
            AfterChase: 0.3f,
            BetweenPicks: 1,
            RunInStep: 0.05f,
            FinalStep: 0.05f,
            JackpotLaps: 4,
            JackpotStep: 0.05f,
            JackpotFlash: 0.4f,
            JackpotRunIn: 0.05f,
            JackpotGap: 0.6f,
            BeforeStats: 0.8f,
            Dimming: 1,
            Marker: 0.2f
        );

    public static Sprite? PackSprite(int kind) => Art.Find($"Shop/pack_gold_{kind}");

    protected override void Deal()
    {
        allGoldReward = 0;
        Grow(Roll, 1, 0.25f);
        IntroduceSlots(start: 0.25f, gap: 0.1f, seconds: 0.2f, Ease.Linear);
        Grow(nextBtn.Node, 1, 0.2f, delay: 1);

        // One kind for each slot: 70 in 100 are kind 0, the next 20 kind 1 and the rest kind 2.
        int[] packs =
        [
            .. content.Select(_ =>
                Chance.Range(0, 100) switch
                {
                    < 70 => 0,
                    < 90 => 1,
                    _ => 2,
                }
            ),
        ];
        for (var slot = 0; slot < Slots; slot++)
            content[slot].Sprite = PackSprite(packs[slot]);
        // Seven rolls in ten pick three slots, the others the jackpot's number.
        ChooseSlots(Chance.Roll(0.7f) ? 3 : Jackpot);
        // Refilled in the order of the picks, since ShowCards uses the position in this list as
        // the card's number.
        Golds.Clear();
        Golds.AddRange(picks.Select(slot => packs[slot]));
    }

    protected override void OnRoll() => Grow(nextBtn.Node, 0, 0.2f, ease: Ease.OutBack);

    protected override void OnJackpotBegun() => AudioManager.Instance.PlaySound(SoundName.Lucky_Train_Horn);

    protected override IEnumerator<Wait> ShowCards()
    {
        var baseGold = BaseGold();
        foreach (var (pick, kind) in Golds.Index())
        {
            // With a base of 960, a pack of kind 2 brings 5 * 960 = 4800.
            var reward = PackWorth[kind] * baseGold;
            allGoldReward += reward;
            luckyTrainSelecteds[pick].SetDataGold(kind);
            Reveal(pick, card => card.StatGold(kind, reward));
        }
        remuseBtn.Node.Show();
        // There is no wait in here: the cards are all revealed in one go, and the iterator ends.
        yield break;
    }

    protected override void OnGranted()
    {
        StatSkill.GrantGold(this, allGoldReward);
        GoldChest.CountOpened();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        AdsX2Btn.AddListener(DoubleByVideo);
        nextNoAdsBtn.AddListener(DeclineVideo);
    }

    [Template("Popups/" + nameof(GoldRollUI))]
    private static Node Build() =>
        Ui.Panel<GoldRollUI>(roll =>
            roll.Compose(
                "INGAME_ROLL_GOLD",
                Tone.Primary,
                Ui.Icon("Chests/Gold", 340).Bobbing(),
                Ui.Button(out roll.AdsX2Btn, "INGAME_ROLL_DOUBLE", "Icons/Video").Hidden(),
                Ui.Button(out roll.nextNoAdsBtn, "INGAME_CONTINUE", Tone.Neutral).Hidden()
            )
        );

    /// <summary>
    /// The division is between integers, so the extra 10 comes with every third chapter: chapter 4
    /// gives 670 + 280 + 10 = 960, or 1920 in the daily challenge, which goes by the player's
    /// current stage instead of the selected map.
    /// </summary>
    private static int BaseGold()
    {
        var isDaily = GameDataManager.Instance.playMode == PlayMode.DailyChallenge;
        var chapter = ResultPopup.numericalOrder(
            isDaily ? GameDataManager.LoginData.dataStage.idStageCurrent : SelectedMap.Stage.stageID
        );
        return (670 + 70 * chapter + 10 * (chapter / 3)) * (isDaily ? 2 : 1);
    }

    /// <summary>
    /// Pays the same sum again on top of what OnGranted gives, and only from the callback handed to
    /// the ad; until that runs, the popup stays open.
    /// </summary>
    private void DoubleByVideo()
    {
        HalvoTracking.Instance.Track_Client_Popup("Ads_X2_Reward_Gold_Chest", "click", "", "");
        AdsManager.Instance.ShowRewardAds(
            () =>
            {
                StatSkill.GrantGold(this, allGoldReward);
                HalvoTracking.Instance.Track_Client_Get_Ingame_Item("GoldChest", allGoldReward);
                Hide();
            },
            "X2_Reward_Gold_Chest"
        );
    }

    private void DeclineVideo()
    {
        HalvoTracking.Instance.Track_Client_Popup("Gold_Chest", "close", "", "");
        Hide();
    }
}
