/*
 * Runs the skill chest's roll on top of the shared ring and light shows. Deal draws the skills and
 * puts them on the ring, and OnRoll fixes the gold and starts a counter that is only for show.
 * When the lights stop, OnStopped settles the counter and ShowCards sends out the markers, whose
 * arrival fills the cards and so grants the skills. OnGranted then pays the gold and saves, and
 * OnClosed lets the game go on to its next panel. An index into skillLuckyRoll is the same pick as
 * in picks, cards and luckyTrainSelecteds.
 */
namespace kwb.UI;

/// <summary>The skill chest's roll: one, three or five upgrades for the hero, and a little gold.</summary>
public sealed class SkillRollUI : LuckyTrainUI
{
    private const float CountSeconds = 6;
    private const float TickingSeconds = 3;

    public Label goldText = null!;
    public Node bgGold = null!;
    public Image iconBossTrials = null!;

    /// <summary>For designers: at 2, every roll favours <see cref="addSkill"/>.</summary>
    public int numberOpenLuckytrain;
    public SkillData? addSkill;

    /// <summary>
    /// Set when the roll starts but paid only in OnGranted, after the last card is filled.
    /// </summary>
    private int goldReward;
    private bool checkTimeSound;
    private Tween? counting;

    public IReadOnlyList<SkillData> skillLuckyRoll { get; private set; } = [];

    /// <summary>
    /// Counts what was really drawn, which may be less than the size asked for.
    /// </summary>
    protected override int CardCount => skillLuckyRoll.Count;

    protected override RollPace Pace { get; } =
        new(
            ChaseStep: 0.075f,
            Flash: 0.2f,
            AfterChase: 0,
            BetweenPicks: 0.2f,
            RunInStep: 0.04f,
            FinalStep: 0.03f,
            JackpotLaps: 7,
            JackpotStep: 0.04f,
            JackpotFlash: 0.3f,
            JackpotRunIn: 0.02f,
            JackpotGap: 0.4f,
            BeforeStats: 0.4f,
            Dimming: 0.5f,
            Marker: 0.25f
        );

    /// <summary>A trial shows its boss in place of the gold counter.</summary>
    public void SetIconBossTrial()
    {
        var isTrial = GameDataManager.Instance.playMode == PlayMode.Trials;
        bgGold.SetActive(!isTrial);
        iconBossTrials.Node.SetActive(isTrial);
        if (isTrial)
            iconBossTrials.Sprite = Art.Find(
                $"IconBossTrial/{GameDataManager.Instance.trialsRequestData?.difficultyLevel}"
            );
    }

    protected override void Deal()
    {
        SetIconBossTrial();
        goldText.Text = "0";
        // The target colour is read before the next line clears the alpha; in the other order the
        // fade would end transparent.
        BGImg.TintTo(BGImg.Color, 0.3f).Eased(Ease.OutQuad).InRealTime();
        BGImg.Color = BGImg.Color.WithAlpha(0);
        Grow(Roll, 1, 0.3f, ease: Ease.OutQuad);
        Grow(nextBtn.Node, 1, 0.4f, 0.35f, Ease.OutBack);
        IntroduceSlots(start: 0.2f, gap: 0.05f, seconds: 0.25f, Ease.OutSine);

        // Capped because the layout holds just five cards and markers.
        var size = Math.Min(SkillDraw.Size(GameDataManager.rewardInGame.listSkillChestReward ?? []), Jackpot);
        var draw = new SkillDraw(size, numberOpenLuckytrain == 2 ? addSkill : null);
        skillLuckyRoll = draw.skillLuckyRoll;
        // Decoys fill the whole ring first, and the loop below then overwrites the slots that were
        // picked.
        foreach (var slot in content)
            slot.Sprite = draw.decoys.Count > 0 ? Chance.Pick(draw.decoys).GetSprite() : null;
        // The base class has a light show for these counts.
        if (CardCount is 1 or 3 or Jackpot)
            ChooseSlots(CardCount);
        foreach (var (slot, skill) in picks.Zip(skillLuckyRoll))
            content[slot].Sprite = skill.GetSprite();
    }

    protected override void OnRoll()
    {
        Grow(nextBtn.Node, 0, 0.4f, 0.2f, Ease.InBack);
        // Glows tick for the first three seconds only; the lights go on longer.
        checkTimeSound = true;
        this.StartDelayMethodRealTime(TickingSeconds, () => checkTimeSound = false);
        // One draw is multiplied by the number of cards: 150 with three cards makes 450.
        goldReward = Chance.Range(140, 220) * CardCount;
        Grow(bgGold, 1.1f, 0.15f, ease: Ease.InOutSine).PingPong();
        counting = Tween
            .Value(0, goldReward, CountSeconds, gold => goldText.Text = $"{(int)gold}")
            .For(this)
            .InRealTime()
            .OnComplete(EndCount);
    }

    protected override void OnGlowLit()
    {
        if (checkTimeSound)
            AudioManager.Instance.PlaySound(SoundName.Lucky_Train_1_Spin);
    }

    protected override void OnJackpotRising() => AudioManager.Instance.PlaySound(SoundName.Lucky_Train_Horn);

    /// <summary>
    /// The lights may stop before the count does: a single pick on slot 7 ends after about 4.23 +
    /// 0.84 + 0.5 = 5.57 seconds, short of the counter's 6.
    /// </summary>
    protected override void OnStopped() => EndCount();

    protected override IEnumerator<Wait> ShowCards()
    {
        yield return Wait.RealSeconds(Pace.Dimming);
        // The loop queues all its grants without a wait in between. Were it to pause, the queue
        // could run empty after an early card, and OnGranted would run more than once.
        foreach (var (pick, skill) in skillLuckyRoll.Index())
        {
            luckyTrainSelecteds[pick].SetData(skill);
            Reveal(pick, card => card.SetStatSkill(skill), SoundName.Train_Pop_Up_Expand);
        }
        yield return Wait.RealSeconds(0.3f);
        remuseBtn.Node.LocalScale = Vector2.Zero;
        remuseBtn.Node.Show();
        Grow(remuseBtn.Node, 1, 0.4f, 0.35f, Ease.OutBack);
    }

    protected override void OnGranted()
    {
        StatSkill.GrantGold(this, goldReward);
        ChestDropController.Instance.CountOpened();
        // Saved last, so that the gold and the opened chest are part of the save.
        LevelManager.Current.SaveBattleData();
    }

    protected override void OnClosed() => GameController.instance.ShowNextPanel();

    [Template("Popups/" + nameof(SkillRollUI))]
    private static Node Build() =>
        Ui.Panel<SkillRollUI>(roll =>
            roll.Compose(
                "INGAME_ROLL_SKILL",
                Tone.Epic,
                Ui.Column(
                        Ui.Icon("Chests/Skill", 280).Bobbing(),
                        roll.bgGold = Ui.Pill(out roll.goldText, Theme.IconOf(ResourceType.Gold), 260),
                        Ui.Icon(out roll.iconBossTrials, size: 140)
                    )
                    .Width(480)
            )
        );

    private void EndCount()
    {
        // Reached when the count completes and when the lights stop, so it must be harmless twice.
        // The tween is cancelled first, or it could write over the final sum.
        counting?.Cancel();
        vfxCoin.Hide();
        bgGold.CancelTweens();
        (bgGold.LocalScale, goldText.Text) = (Vector2.One, $"{goldReward}");
    }
}
