namespace kwb.UI;

/// <summary>
/// The hero's experience bar, and the choices that he earns: with each level a town mod and then a skill, with each new day
/// a town mod.
/// </summary>
public sealed partial class LevelUpUI : Component
{
    // Real seconds, since the game is paused.
    private const float FlareTime = 1,
        CardGap = 0.2f,
        CloseDelay = 0.1f,
        LightTime = 0.2f,
        DayChoiceDelay = 0.5f,
        UncoverTime = 0.35f;

    public Node bar = null!,
        levelUpvfx = null!,
        flareWord = null!,
        arrowTut = null!;

    /// <summary>Round the bar, which comes and goes with the rest of the HUD.</summary>
    public Group barGroup = null!;
    public Image levelProgress = null!;
    public Label expText = null!,
        levelText = null!;

    public Panel menu = null!;

    /// <summary>Round the menu: keeps it out of sight and reach while something else has the player's attention.</summary>
    public Group curtain = null!;
    public Label titleText = null!;
    public Node rerolls = null!;
    public Image lightObject = null!;
    public List<UITownModEntry> listTownModEntry = [];
    public Button rerollAdsBtn = null!,
        rerollGemBtn = null!;
    public Label costGemText = null!,
        costAdsText = null!;

    /// <summary>The price of one reroll.</summary>
    public int GemCost = 30;

    /// <summary>Rerolls for a video in one battle.</summary>
    public int maxAdsReroll = 3;

    /// <summary>From the level-up until the choice closes.</summary>
    public bool isLevelUp;

    /// <summary>Run once, when the choice closes.</summary>
    [Transient]
    public Action? closeCallback;

    private List<TownModData> listEntry = [];
    private int currentAdsRerollCount;
    private bool lockSelectMod,
        isRerolling;

    // What he has yet to choose, the open choice included.
    private int owedMods,
        owedSkills;

    /// <summary>A newcomer sees the bar, and hears what it is for, once it begins to fill.</summary>
    private bool isKnown,
        isWordDue;

    private bool wasTownCovered;

    /// <summary>The cards that lay open when the battle was left, for the choice that opens it again.</summary>
    private List<int> cardsLeftOpen = [];

    /// <summary>The skills on the open cards; none while they show town mods.</summary>
    public List<SkillData> SkillsOnOffer { get; private set; } = [];

    public Node townModMenuPanel => menu.Node;

    private static TownModManager Mods => TownModManager.ShareInstance;
    private static PlayerXP playerXP => Town.Game.playerXP;
    private static SkillGenerator Skills => SkillGenerator.Instance;
    private bool IsAwaitingPick => townModMenuPanel.IsActive && !lockSelectMod && !isRerolling;
    private bool IsAnyOwed => owedMods + owedSkills > 0;

    /// <summary>The morning's cards are about to be offered.</summary>
    public bool IsDayChoiceComing { get; private set; }

    private static bool IsTownCovered => Lobby is { bottomTabGroup.IsTownCovered: true };

    /// <summary>The word of a new level lies there.</summary>
    /// <param name="bounds">In screen space.</param>
    public bool SpeaksOver(Rect bounds) => flareWord.IsActive && flareWord.Box().ScreenBounds.Overlaps(bounds);

    public void RefreshLevelInfo()
    {
        var xp = playerXP;
        levelProgress.Fill = xp.isMaxLevel ? 1 : Math.Clamp(xp.currentExpInLevel / xp.currentExpToNextLevel, 0, 1);
        expText.Text = xp.isMaxLevel
            ? LOCHelper.GetLOCText("INGAME_LEVEL_MAX")
            : $"{Maths.Ceiling(xp.currentExpInLevel)}/{Maths.Ceiling(xp.currentExpToNextLevel)}";
        levelText.Text = xp.isMaxLevel ? LOCHelper.GetLOCText("INGAME_LEVEL_MAX") : $"{xp.level}";
        var wasKnown = isKnown;
        isKnown = xp.totalXP > 0 || GameDataManager.LoginData.dataStage.idStageCurrent > StageIds.First;
        isWordDue |= isKnown && !wasKnown && LevelManager.Current is { nightMode: true };
        // The first elite may fill it at once, and then the cards come first.
        if (!isWordDue || isLevelUp || xp.currentExpInLevel >= xp.currentExpToNextLevel)
            return;
        isWordDue = false;
        LevelManager.Current.ShowNotice(
            LOCHelper.GetLOCText("INGAME_HERO_EXP"),
            LOCHelper.GetLOCText("TOWNMOD_BAR_HINT")
        );
    }

    public void OnLevelUp()
    {
        // What the last enemies of a stage leave behind has no night left to serve.
        if (LevelManager.Current.IsLastNightOver || Town.Game.endGame)
        {
            RefreshLevelInfo();
            return;
        }
        owedMods++;
        owedSkills += Town.Game.numberSkillPickOnLevelUp;
        // The fallen town sweeps in what lies about. The choice waits for the morning of the next try.
        if (isLevelUp || LevelManager.Current.isEnd)
            return;
        BeginChoice();
        levelProgress.Fill = 1;
        ShowFlare(true);
        OpenAfter(FlareTime, EnterSelectMod);
    }

    /// <summary>Each morning after the first brings a choice, also the one after a lost night, except in the first stage.</summary>
    public void DayMode()
    {
        var level = LevelManager.Current;
        var isFirst = level is { currentWave: 1, IsWaveNew: true };
        if (!level.IsDayContinued && !isFirst && level.levelData.stageID != StageIds.First)
            owedMods++;
        IsDayChoiceComing = IsAnyOwed;
        if (IsDayChoiceComing)
            OpenAfter(DayChoiceDelay, OfferDayChoice);
    }

    /// <summary>Opens the next choice. A level's town mod comes before its skill.</summary>
    public void EnterSelectMod()
    {
        PauseController.SharedInstance.Hold(this);
        ShowFlare(false);
        bar.Hide();
        // A skill left open comes first even so: the morning may have brought another town mod by now.
        var (skills, mods) = (LeftOpen(Skills.GetSkillById), LeftOpen(Mods.Find));
        cardsLeftOpen = [];
        if (skills is not null || owedSkills > owedMods)
            OfferSkills(skills ?? Skills.GetRandom(Town.Game.numPowerupChoices));
        else
            Offer(mods ?? Mods.GetRandomTownMod());
    }

    public void EnterSelectTownModRarity()
    {
        // A scripted offer may be of a rarity that the draw has nothing of.
        var offer = Mods.Redraw(listEntry);
        Offer(offer.Count > 0 ? offer : listEntry);
    }

    public void OnSelectMod(TownModData tmd)
    {
        if (!IsAwaitingPick)
            return;
        // The trader may have been open over the morning's choice, and have sold this very mod.
        if (Mods.pickedDict.ContainsKey(tmd))
        {
            EnterSelectMod();
            return;
        }
        lockSelectMod = true;
        owedMods--;
        AudioManager.Instance.PlaySound(SoundName.Town_Mod_Select);
        var wave = LevelManager.Current.currentWave;
        HalvoTracking.Instance.Track_client_select_mod(
            SelectedMap.Stage.stageID,
            wave,
            listEntry,
            tmd,
            playerXP.currentExpInLevel
        );
        Mods.PickTownMod(tmd, wave);
        CloseOn(listEntry.IndexOf(tmd));
        Mods.TrackMod();
    }

    public void OnSelectSkill(SkillData skill)
    {
        if (!IsAwaitingPick)
            return;
        lockSelectMod = true;
        owedSkills--;
        AudioManager.Instance.PlaySound(SoundName.Town_Mod_Select);
        CloseOn(SkillsOnOffer.IndexOf(skill));
        Skills.Take(skill);
    }

    public void ExitSelectMod()
    {
        lockSelectMod = false;
        menu.Hide();
        if (IsAnyOwed)
        {
            EnterSelectMod();
            return;
        }
        PauseController.SharedInstance.Release(this);
        AudioManager.Instance.SetLowPassFilter(false);
        bar.Show();
        isLevelUp = false;
        var callback = closeCallback;
        closeCallback = null;
        callback?.Invoke();
        RefreshLevelInfo();
        LevelManager.Current.SaveBattleData();
    }

    public void OnReroll(CostType costType)
    {
        if (!IsAwaitingPick)
            return;
        var lackingGems = GemCost - GameDataManager.LoginData.gem;
        if (costType == CostType.Gem && lackingGems > 0)
            rerollGemBtn.Explain("YOU_NEED_MORE_Gem", lackingGems);
        else if (costType == CostType.Gem)
        {
            SetRerolling(true);
            this.SendPayment<ConsumeResponse>(
                (success, fail) =>
                    Protocol_Set.Protocol_Consume_Request("Gem", GemCost, GEM_SOURCE.TOWN_MOD, success, fail),
                OnGemsPaid,
                () => SetRerolling(false)
            );
        }
        else if (costType == CostType.Ads && currentAdsRerollCount < maxAdsReroll)
            AdsManager.Instance.ShowRewardAds(OnVideoWatched);
        else if (costType == CostType.Ads)
            rerollAdsBtn.Explain("TOWNMOD_NO_VIDEO_REROLL");
    }

    public void EnableSetArrowTut() => PointAtBar(true);

    public void DisableSetArrowTut() => PointAtBar(false);

    protected override void OnCreate()
    {
        levelProgress.Fill = 0;
        rerollGemBtn.AddListener(() => OnReroll(CostType.Gem));
        rerollAdsBtn.AddListener(() => OnReroll(CostType.Ads));
    }

    protected override void OnLateFrame()
    {
        barGroup.Alpha = isKnown && Town.Game.hud.Node.IsActive ? 1 : 0;
        barGroup.BlocksPointer = isKnown;
        // The tabs' screens need the clock.
        if (isLevelUp && IsTownCovered != wasTownCovered)
        {
            if (IsTownCovered)
                PauseController.SharedInstance.Release(this);
            else
                PauseController.SharedInstance.Hold(this);
        }
        wasTownCovered = IsTownCovered;
        var wasSeen = curtain.Alpha > 0;
        if (!townModMenuPanel.IsActive)
            curtain.Alpha = 1;
        else if (
            Town.Game.pauseMenu.active
            || Town.Game.npcTutorialPanel.Node.IsActive
            || UIUtils.SharedInstance.isPopupActive<WinWavePopup>()
            || IsTownCovered
        )
            curtain.Alpha = 0;
        else
            curtain.Alpha = Maths.MoveTowards(curtain.Alpha, 1, Clock.RealDelta / UncoverTime);
        curtain.BlocksPointer = curtain.Alpha > 0;
        if (wasSeen != curtain.Alpha > 0)
            Covered.Reconsider();
    }

    private struct Choices
    {
        /// <summary>Town mods.</summary>
        public int owed;
        public int owedSkills,
            videoRerolls;

        /// <summary>Of whichever kind comes next.</summary>
        public List<int>? cards;
    }

    [RunShare("choices")]
    private static RunShare ShareChoices() =>
        RunShare.Of(() => Town.Game.levelUpUI.Describe(), choices => Town.Game.levelUpUI.TakeUp(choices));

    private Choices Describe() =>
        new()
        {
            owed = owedMods,
            owedSkills = owedSkills,
            videoRerolls = currentAdsRerollCount,
            cards =
                !townModMenuPanel.IsActive || lockSelectMod ? cardsLeftOpen
                : SkillsOnOffer.Count > 0 ? SkillsOnOffer.ConvertAll(skill => skill.id)
                : listEntry.ConvertAll(mod => mod.id),
        };

    private void TakeUp(Choices choices) =>
        (owedMods, owedSkills, currentAdsRerollCount, cardsLeftOpen) = (
            choices.owed,
            choices.owedSkills,
            choices.videoRerolls,
            choices.cards ?? []
        );

    private List<T>? LeftOpen<T>(Func<int, T?> find)
        where T : class
    {
        List<T> cards = [.. cardsLeftOpen.Select(find).OfType<T>()];
        return cards.Count > 0 ? cards : null;
    }

    private static Color LightOf(TownModRarity rarity) =>
        Color.Hex(
            rarity switch
            {
                TownModRarity.RARE => 0x00ff00,
                TownModRarity.SUPER_RARE => 0xffeb04,
                _ => 0xff0000,
            }
        );

    /// <summary>Opens a choice once its time has come and no tab lies over the town.</summary>
    private void OpenAfter(float seconds, Action open) =>
        Alarm.After(
            seconds,
            () =>
            {
                if (IsTownCovered)
                    OpenAfter(0, open);
                else
                    open();
            },
            realTime: true
        );

    private void OfferDayChoice()
    {
        IsDayChoiceComing = false;
        if (Town.Game.endGame || isLevelUp)
            return;
        // At once: whoever sees the open town starts to build, and would tap a card in passing.
        BeginChoice();
        EnterSelectMod();
    }

    private void BeginChoice()
    {
        isLevelUp = true;
        RefreshLevelInfo();
        if (!IsTownCovered)
            PauseController.SharedInstance.Hold(this);
        AudioManager.Instance.SetLowPassFilter(true);
    }

    /// <summary>Leaves the chosen card alone for a moment, and then closes. It makes way itself for the next choice.</summary>
    private void CloseOn(int chosen)
    {
        foreach (var (i, card) in listTownModEntry.Index())
            card.Shrink(CloseDelay, after: i == chosen ? CloseDelay : 0);
        rerolls.ScaleTo(0, CloseDelay).InRealTime();
        Alarm.After(IsAnyOwed ? 2 * CloseDelay : CloseDelay, ExitSelectMod, realTime: true);
    }

    private void ShowFlare(bool shown)
    {
        // A high banner lies there, and the choice says the same in a moment.
        if (shown)
            flareWord.SetActive(Town.Game.WaveNotiUI is not { IsSeen: true, Height: null });
        levelUpvfx.SetActive(shown);
        Town.Game.hero.ShowLevelUpVFX(shown);
    }

    private void Offer(List<TownModData> offer)
    {
        (listEntry, SkillsOnOffer) = (offer, []);
        if (offer.Count == 0)
        {
            owedMods = 0;
            ExitSelectMod();
            return;
        }
        costAdsText.Text = $"{maxAdsReroll - currentAdsRerollCount}/{maxAdsReroll}";
        rerollGemBtn.ShowAffordable(GameDataManager.LoginData.gem >= GemCost);
        costGemText.Text =
            $"{TolveriExtension.GetRichTextUserResources(GameDataManager.LoginData.gem, GemCost)}{UtilityGame.ConvertKMT(GemCost)}</color>";
        foreach (var button in (Button[])[rerollGemBtn, rerollAdsBtn])
            button.SetUsable(Mods.HasMoreLike(offer), "TOWNMOD_NO_OTHERS");
        Deal(
            "TOWNMOD_CHOOSE",
            LightOf(offer[0].rarity),
            offer,
            (card, mod) => card.SetTownModData(mod, () => OnSelectMod(mod))
        );
    }

    public void OfferSkills(List<SkillData> offer)
    {
        SkillsOnOffer = offer;
        if (offer.Count == 0)
        {
            owedSkills = 0;
            ExitSelectMod();
            return;
        }
        Deal(
            "INGAME_CHOOSE_SKILL",
            Theme.ColorOf(Tone.Accent),
            offer,
            (card, skill) => card.SetSkill(skill, () => OnSelectSkill(skill))
        );
    }

    private void Deal<T>(string title, Color light, List<T> offer, Action<UITownModEntry, T> fill)
    {
        LOCHelper.SetLOCTextAndFontByKey(titleText, title);
        rerolls.SetActive(SkillsOnOffer.Count == 0);
        lightObject.TintTo(light, LightTime).InRealTime();
        listTownModEntry.ForEach(card => card.Hide());
        if (!townModMenuPanel.IsActive)
            menu.Show();
        foreach (var (i, (card, choice)) in listTownModEntry.Zip(offer).Index())
        {
            fill(card, choice);
            card.SetDelayShowAndShow(i * CardGap);
        }
        if (!playerXP.isMaxLevel)
            levelProgress.Fill = 0;
        LevelManager.Current.SaveBattleData();
    }

    /// <summary>A card answers only one tap, so the cards are locked while a pick would be ignored.</summary>
    private void SetRerolling(bool waiting) => menu.canvasGroup.Interactable = !(isRerolling = waiting);

    private void OnGemsPaid()
    {
        SetRerolling(false);
        EnterSelectTownModRarity();
    }

    private void ExplainBar() =>
        Lobby.blockInfo.OnShowInfo(
            LOCHelper.GetLOCText("INGAME_HERO_EXP"),
            LOCHelper.GetLOCText("TOWNMOD_BAR_HINT"),
            bar.Position
        );

    /// <summary>Meanwhile the bar lies over the shade of whoever speaks of it.</summary>
    private void PointAtBar(bool isOn)
    {
        arrowTut.SetActive(isOn);
        arrowTut.GetInParents<Canvas>()!.Order = isOn ? CanvasOrder.Tutorial + 1 : CanvasOrder.Battle;
    }

    private void OnVideoWatched()
    {
        if (IsDestroyed || !IsAwaitingPick)
            return;
        currentAdsRerollCount++;
        EnterSelectTownModRarity();
    }

    // Nothing in the game calls what follows.

    /// <summary>Does nothing: the night's choices come with the hero's levels.</summary>
    public void NightMode() { }

    public void SetCloseCallback(Action? cb) => closeCallback = cb;
}
