namespace kwb;

/// <summary>
/// The score of a meteor fall: the damage done to a boss that cannot die. The boss gains a level at each threshold of the
/// scaling table, and bursts when a level takes too long.
/// </summary>
public sealed class MeteorFallController : Component
{
    public const int SecondsPerLevel = 60;

    private const int LevelsPerRound = 5;
    private const int RingOfEmbers = 1320095,
        WildEmbers = 1320096;

    private static readonly Tone[] BarTones =
    [
        Tone.Danger,
        Tone.Accent,
        Tone.Gold,
        Tone.Confirm,
        Tone.Primary,
        Tone.Epic,
    ];

    /// <summary>The top bar's pieces that this mode does without.</summary>
    public Node gemUI = null!,
        infoBar = null!;
    public Node dmgUI = null!;
    public Label nameBossText = null!,
        currentLevelBossText = null!,
        dmgText = null!,
        timeLeftText = null!;

    /// <summary>The level's bar, and the next level's behind it.</summary>
    public Image HPBossImg = null!,
        HPBossFakeImg = null!;
    public Image fillReward = null!;
    public List<RewardProgressMF> listRewardMF = [];

    private float baseDamaged;
    private int currentNumberReward;
    private Routine? endOfTime;

    public double currentDamage { get; private set; }
    public int BossLevel { get; private set; } = 1;

    /// <summary>By boss level; the first entry is the start.</summary>
    private List<InfoLevelBossMF> Levels =>
        field ??= GameDataManager.ReadPackaged<BattleMeteorFallData>("meteor_fall_boss_scaling").listLevelBMF;

    private int LastLevel => Levels.Count - 1;

    /// <summary>The level that the screen shows: passing the last one leads to no other.</summary>
    private int ShownLevel => Math.Min(BossLevel, LastLevel);

    private static LevelDataStage Stage => GameDataManager.meteorFallData!.stageMeteorFall;

    public void SetupModeMeteorFall()
    {
        MapInitializer.instance.stageAtkMultiplier = Levels[0].stageAtkMultiplier;
        baseDamaged = Stage.listDataSpawn.FindLast(row => row.bossID != LevelManager.NoEnemy)?.damage ?? 0;
        nameBossText.Text = MeteorFallPanel.BossOf(Stage) is { } boss ? TableTexts.NameOf(boss) : "";
        dmgText.Text = $"{currentDamage}";
        dmgUI.Show();
        // A tall window has no room for the skills beside it.
        GameController.instance.heldSkills.Node.Require<WidePlace>().SetNarrow(Spot.TopLeft, new(16, -372));
        fillReward.Fill = 0;
        DrawLevel();
        NumberBoxes();
        endOfTime ??= Run(ActiveSkillEndGameMF());
    }

    /// <summary>What still strikes the boss once the battle is over no longer counts: the score may be on its way.</summary>
    public void SetDMG(int damage, AIComponent ai)
    {
        if (LevelManager.Current is { IsNightDecided: true })
            return;
        currentDamage += Math.Abs((long)damage);
        dmgText.Text = $"{currentDamage}";
        AdjustModeMeteorFall(ai);
    }

    /// <summary>A hit passes one level at most; the next hit makes up for it.</summary>
    public void AdjustModeMeteorFall(AIComponent ai)
    {
        if (BossLevel > LastLevel)
            return;
        var level = Levels[BossLevel];
        var progress = currentDamage - Levels[BossLevel - 1].totalBossHP;
        HPBossImg.Fill = (float)(1 - (progress < 0 ? currentDamage : progress) / level.currentBossHP);
        if (currentDamage < level.totalBossHP)
            return;

        HalvoTracking.Instance.Track_Client_Finish_Wave(Stage.stageID, BossLevel);
        BossLevel++;
        Strengthen(ai, level.stageAtkMultiplier);
        DrawLevel();
        FillRewardsTo(BossLevel - 1);
        if (endOfTime is null)
            return;
        endOfTime.Stop();
        endOfTime = Run(ActiveSkillEndGameMF());
    }

    public IEnumerator<Wait> ActiveSkillEndGameMF()
    {
        if (!GameDataManager.enemy.GetEnemySkill(EnemySkillIds.Cataclysm, out var burst))
            yield break;
        for (var left = SecondsPerLevel; left > 0; left--)
        {
            timeLeftText.Text = $"{left}";
            yield return Wait.Seconds(1);
        }
        timeLeftText.Text = "0";
        // Whoever a shield or a last stand saves from one burst falls in the next: a lone survivor might never be attacked.
        while (LevelManager.Current is { IsNightDecided: false })
        {
            SkillEnemySummon.Instance.ActiveSkill(burst, null, null);
            yield return Wait.Seconds(1);
        }
    }

    private void Strengthen(AIComponent boss, float attack)
    {
        var map = MapInitializer.instance;
        map.stageAtkMultiplier = attack;
        boss.damageToPlayer = baseDamaged * attack * map.hordeSpawner.eliteDamageMultiplier;
        if ((boss.endlessSkill ?? boss.FindSkill(EnemySkillIds.MeteorShower)) is { } shower)
            (shower.size, shower.amount) = (MathF.Pow(1.05f, BossLevel - 1), BossLevel + 5);
        boss.FindSkill(RingOfEmbers)?.amount = 6 * BossLevel;
        boss.FindSkill(WildEmbers)?.amount = 10 * BossLevel;
    }

    private void DrawLevel()
    {
        currentLevelBossText.Text = $"{ShownLevel}";
        HPBossImg.Fill = BossLevel > LastLevel ? 0 : 1;
        HPBossImg.Color = Theme.ColorOf(BarTones[(ShownLevel - 1) % BarTones.Length]);
        HPBossFakeImg.Color = Theme.ColorOf(BarTones[ShownLevel % BarTones.Length]);
    }

    private void FillRewardsTo(int passed)
    {
        currentNumberReward = passed;
        var share = ((passed - 1) % LevelsPerRound + 1f) / LevelsPerRound;
        Tween
            .To(fillReward, () => fillReward.Fill, fill => fillReward.Fill = fill, share, 0.5f)
            .OnComplete(NumberBoxes);
    }

    private int LevelsBeforeRound => (ShownLevel - 1) / LevelsPerRound * LevelsPerRound;

    private void NumberBoxes()
    {
        foreach (var (index, box) in listRewardMF.Index())
            box.SetupReward(BossLevel > LevelsBeforeRound + index + 1, LevelsBeforeRound + index + 1);
        if (currentNumberReward == LevelsBeforeRound)
            fillReward.Fill = 0;
    }

    /// <summary>The component on a layer of the HUD, with its display hidden.</summary>
    public static Node Build(out MeteorFallController controller, TopUI topBar) =>
        Ui.Piece(
            out controller,
            hud =>
            {
                (hud.gemUI, hud.infoBar) = (topBar.moreGem.Node, topBar.wavePlate);
                return Ui.Layer(
                    hud.dmgUI = hud.Display()
                        .Width(900)
                        .At(Spot.Top, 0, -136)
                        .InWideWindow(Spot.Top, 0, -16, margin: TopUI.FreeTopMargin)
                        .With(new HudPiece())
                        .Hidden()
                );
            }
        );

    private Node Display()
    {
        var rewards = Ui.Bar(out fillReward, Tone.Gold, 24).Width(440);
        for (var i = 1; i <= LevelsPerRound; i++)
            rewards.With(RewardProgressMF.Build().On(new Vector2((float)i / LevelsPerRound, 0.5f)));
        listRewardMF = rewards.GetAllInChildren<RewardProgressMF>();
        var bar = Ui.Bar(out HPBossFakeImg, height: 48)
            .With(Ui.Surface("Level", "Ui/BarFill", Color.White).As(out HPBossImg).Fill(6));
        return Ui.Plate(
                Ui.Row(
                        Ui.Chip(out currentLevelBossText),
                        Ui.Number(out nameBossText).Left(),
                        Ui.Amount(out timeLeftText, "Icons/Clock")
                    )
                    .Gap(12),
                bar,
                Ui.Row(Ui.Amount(out dmgText, "icon_DMG"), Ui.Spacer(), rewards, Ui.Spacer(16)).Gap(12).Height(76)
            )
            .Gap(6)
            .Pad(24, 12)
            .Set<Image>(plate => plate.BlocksPointer = false);
    }
}
