namespace KWB.Building;

// The day's controls, the banners and the music.
public sealed partial class LevelManager
{
    /// <summary>Seconds that a banner stays, and that it takes to leave.</summary>
    private const float BannerTime = 2f;

    /// <summary>Seconds for which a notice stays at least: in a fight one looks up late.</summary>
    private const float NoticeTime = 5;

    /// <summary>Seconds from a huge wave's warning, or from nightfall, to a boss's.</summary>
    public const float BossWarningDelay = 5;

    /// <summary>Each pair of tunes plays from its chapter up to the next pair's.</summary>
    private static readonly (int Chapter, SoundName Day, SoundName Night)[] StageMusic =
    [
        (18, SoundName.Chapter_17_Prepare, SoundName.Chapter_17_Battle),
        (14, SoundName.Chapter_14_Prepare, SoundName.Chapter_14_Battle),
        (11, SoundName.Chapter_11_Prepare, SoundName.Chapter_11_Battle),
        (10, SoundName.Chapter_10_Prepare, SoundName.Chapter_10_Battle),
        (7, SoundName.Chapter_7_Prepare, SoundName.Chapter_7_Battle),
        (4, SoundName.Chapter_4_Prepare, SoundName.Chapter_4_Battle),
        (int.MinValue, SoundName.Chapter_1_Prepare, SoundName.Chapter_1_Battle),
    ];

    /// <summary>What effects will pay in the morning besides the wave. See <see cref="BattleEffect.PromiseWood"/>.</summary>
    public readonly List<Func<float>> morningWood = [];

    /// <summary>The night has begun and its warnings are still to be shown.</summary>
    private bool isStartGame;
    private bool hasShownMeteorDay;
    private Routine? bannerRoutine;
    private Routine? fanfare;

    private static IG_NotiUI Banner => Game.WaveNotiUI;

    private static bool IsBossHere =>
        AIController.aiComponents.Exists(static unit =>
            unit is { enemyType: EnemyType.Boss, isPartOfBoss: false, enemyHealth.isDead: false }
        );

    private (int Chapter, SoundName Day, SoundName Night) Music =>
        Array.Find(StageMusic, music => currentStageID - StageIds.First + 1 >= music.Chapter);

    /// <summary>Opens the day: the lobby, the start and trader buttons, the plots and the signs of the coming wave.</summary>
    public void ShowStartUI()
    {
        if (Phase == RunPhase.Victory)
            return;
        var hasBase = mainBuilding.current_buildding_level >= 1;
        Lobby.Show();
        Game.startWaveButton.Node.SetActive(hasBase);
        Game.btn_trader.Node.SetActive(hasBase && LevelHelper.IsTraderIntroduced);
        mainBuilding.tradingGroup.ActiveTraderZone(LevelHelper.IsTraderIntroduced);
        foreach (var building in listBuilding.Prepend(mainBuilding))
        {
            building.ActiveDemolitionZone(true, false);
            building.ActiveUpgradeZone(true);
            building.upgradeZone.isLockedbyTutorial = false;
            building.demolitionZone?.isLockedbyTutorial = false;
        }
        LevelHelper.HideIndicators(this);
        if (GameDataManager.IsMeteorFall)
            ShowMeteorDay();
        else
        {
            ShowIndicatorEnemy(currentWave);
            SetupWaveStatus();
        }
        Game.iapInGameOffer.Show();
    }

    public void HideStartUI()
    {
        Game.startWaveButton.Hide();
        Game.btn_trader.Hide();
        mainBuilding.tradingGroup.ActiveTraderZone(false);
    }

    /// <summary>Shows at each spawn zone who will come from it, and how many.</summary>
    public void ShowIndicatorEnemy(int wave)
    {
        if (nightMode)
            return;
        var packs = levelData
            .listDataSpawn.Where(row => row.wave == wave && EnemyOf(row) != NoEnemy)
            .GroupBy(row => (Zone: ZoneOf(row), Enemy: EnemyOf(row)), row => Darkened(row.totalSpawn));
        foreach (var pack in packs)
            pack.Key.Zone.ShowIndicator(pack.Key.Enemy, pack.Sum());
    }

    /// <summary>The final wave is announced by day; hard waves and bosses when they set out.</summary>
    public void SetupWaveStatus()
    {
        if (!isStartGame)
        {
            if (IsLastWave)
                Game.ActiveWaveStatus(hard_wave: false, final_wave: true, isBoss: false, 0);
            return;
        }
        var hardRow = currentWaveDataSpawn.Find(row => row.hard_wave);
        var hasBoss = currentWaveDataSpawn.Exists(row => row.bossID != NoEnemy);
        var delay = hardRow?.delaySpawnTime ?? 0;
        isStartGame = hardRow is null && !hasBoss;
        Game.ActiveWaveStatus(hard_wave: hardRow is not null, final_wave: false, isBoss: false, delay);
        Game.ActiveWaveStatus(hard_wave: false, final_wave: false, isBoss: hasBoss, delay + BossWarningDelay);
    }

    /// <summary>Shows the banner for a moment; with a wave other than 0, also the wave counter.</summary>
    public void ShowState(string title, int wave)
    {
        if (GameDataManager.IsMeteorFall)
            OpenBanner(LOCHelper.GetLOCText("INGAME_METEOR_COMING"));
        else
            OpenBanner(title, wave == 0 ? null : $"{wave}/{totalWave}");
        bannerRoutine = Run(CloseBanner(after: BannerTime));
    }

    /// <summary>Shows a sentence on the banner for long enough to read it, with another line below.</summary>
    public void ShowNotice(string text, string? detail = null)
    {
        OpenBanner(text, detail);
        bannerRoutine = Run(CloseBanner(after: MathF.Max(NoticeTime, ReadingTime.Of($"{text} {detail}"))));
    }

    /// <summary>Shows a tutorial's instruction until <see cref="HideTut"/>.</summary>
    public void ShowTextTut(string content, bool isLow = false) =>
        OpenBanner(LOCHelper.GetLOCText("INGAME_" + content.ToUpperInvariant().Replace(' ', '_')), isLow: isLow);

    public void HideTut(bool allowHideNoti)
    {
        Game.battleTutorial.HideTut(true);
        bannerRoutine?.Stop();
        if (allowHideNoti)
            bannerRoutine = Run(CloseBanner(after: 0));
        else
            Banner.PlayFinishAnim();
        Hero.PosMove = Vector2.Zero;
        Game.EndTutInStartBtn();
        Game.EndTutInTraderBtn();
    }

    /// <summary>Brings the lobby's wave counter, the promised wood and what is worth building for it up to date.</summary>
    public void UpdateWoodsNextWave()
    {
        if (!nightMode)
            Lobby.mainGameUI.SetWaveContent(currentWave, totalWave);
        Game.topUI.UpdateNextWaveWoodText(LevelHelper.GetWoodAtDawn(this));
        listBuilding.ForEach(building => building.RefreshOffer());
    }

    public void UpgradePriceValue()
    {
        foreach (var building in listBuilding.Prepend(mainBuilding))
            building.RefreshOffer();
        Game.powerupMenu.RefreshPrice();
    }

    public void PlaySoundPrepare()
    {
        Audio.PrepareMusic(Music.Night);
        if (fanfare is not { IsRunning: true })
            PlayDayMusic();
    }

    /// <summary>
    /// The music makes way for it, and then goes on with what belongs to the moment: at once, if the effects are off.
    /// </summary>
    public void PlayFanfare(SoundName sound)
    {
        const float FadeTime = 0.4f;
        Audio.FadeOutMusic(FadeTime);
        Audio.PlaySound(sound);
        fanfare?.Stop();
        fanfare = Tonight.StartDelayMethodRealTime(
            Audio.SFXVolume > 0 ? Audio.GetLengthSound(sound) : FadeTime,
            () =>
            {
                // A roll brings its own tune, and the day's after it. A night that is about to end has its last fanfare to come.
                if (!LuckyTrainUI.IsAnyOpen && !(Phase == RunPhase.Night && IsFieldClear))
                    ResumeMusic();
            }
        );
    }

    /// <summary>The last boss on the field takes his tune with him.</summary>
    public void SoundBossDeath()
    {
        if (Phase != RunPhase.Night || IsBossHere)
            Audio.PlaySound(SoundName.Boss_Death);
        else
            PlayFanfare(SoundName.Boss_Death);
    }

    public void PlaySoundBattle()
    {
        Audio.PrepareMusic(SoundName.Boss_BGM);
        Audio.SetLowPassFilter(false);
        PlayMusic(Music.Night);
    }

    /// <summary>Plays what belongs to the moment, such as after a screen that played its own.</summary>
    public void ResumeMusic()
    {
        if (Phase == RunPhase.Night)
            PlayMusic(IsBossHere ? SoundName.Boss_BGM : Music.Night);
        else
            PlayDayMusic();
    }

    /// <summary>The town's, or under a screen of the lobby that screen's.</summary>
    private void PlayDayMusic()
    {
        var isHome = Lobby.bottomTabGroup.GetCunrrentIndexTab() == BottomTabGroup.Home;
        Audio.SetLowPassFilter(isHome);
        PlayMusic(isHome ? Music.Day : SoundName.Lobby_BGM);
    }

    private static void PlayMusic(SoundName music)
    {
        if (Audio.MusicSound == music && Audio.musicSource.IsPlaying)
            return;
        Audio.PlayMusic(music);
        Audio.FadeInMusic(0.5f);
    }

    /// <summary>In real time, or it would stay behind whatever stops the game.</summary>
    private IEnumerator<Wait> CloseBanner(float after)
    {
        if (after > 0)
            yield return Wait.RealSeconds(after);
        if (reviveRoutine is { IsRunning: true })
        {
            OpenCountdown();
            yield break;
        }
        Banner.PlayFinishAnim();
        yield return Wait.RealSeconds(BannerTime);
        Banner.Hide();
    }

    /// <summary>Takes the banner over, so that an earlier message's timer cannot hide the new one.</summary>
    private void OpenBanner(string title, string? detail = null, bool isLow = false)
    {
        HideBanner();
        Banner.Show();
        Banner.SetTitle(title);
        Banner.SetContent(detail ?? "");
        Banner.txt_content.Node.Parent!.SetActive(detail is not null);
        Banner.Place(isLow);
        Banner.PlayStartAnim();
    }

    public void HideBanner()
    {
        bannerRoutine?.Stop();
        bannerRoutine = null;
        Banner.Hide();
    }

    private void AnnounceDay()
    {
        UpdateWoodsNextWave();
        Game.topUI.SetWaveContent(currentWave, totalWave, LevelHelper.GetWoodAtDawn(this));
        if (currentWave > 1)
            ShowState(LOCHelper.Format("INGAME_WAVE", currentWave), 0);
    }

    private void ShowMeteorDay()
    {
        Game.meteorFallController.infoBar.Hide();
        Game.meteorFallController.gemUI.Hide();
        // The meteor gives no experience, and its own bar takes that place.
        Game.levelUpUI.bar.Parent!.Hide();
        Game.btn_trader.Hide();
        hasShownMeteorDay = true;
        if (
            redCircleMeteorFall is null
            || !GameDataManager.enemy.GetEnemySkill(EnemySkillIds.MeteorLanding, out var meteor)
        )
            return;
        redCircleMeteorFall.Position = spawn_zones[0].Position;
        redCircleMeteorFall.LocalScale = new Vector2(meteor.size);
        redCircleMeteorFall.Show();
    }

    private void StartGameNoti(object? sender, object? args)
    {
        isStartGame = true;
        SetupWaveStatus();
    }
}
