/*
 * Runs a visit to the skill menu as a loop: Open starts ShowMenu, a confirmed card leads through
 * OnConfirm to EndMenu, and CloseMenu either opens the menu again or returns to battle. The count
 * of choices taken lives for one visit and is reset by Enter. Enter also schedules the hold on the
 * game that Exit releases, so the waits and the closing tween here run in real time.
 */
namespace kwb.Core;

/// <summary>Offers skills in the card menu, as many times in a row as a level-up is worth, with a reroll.</summary>
public sealed class PowerupMenuState : GameState
{
    /// <summary>Choices already taken in this visit.</summary>
    private int taken;

    /// <summary>A video refresh was asked for.</summary>
    private bool checkClick;

    public List<SkillData> powerupChoices { get; private set; } = [];

    private static SkillGenerator Skills => SkillGenerator.Instance;
    private Button rerollButton => owner.powerupRerollButton;
    private PowerupMenu Menu => owner.powerupMenu;
    private Panel MenuPanel => owner.powerupMenuPanel;

    public override void Enter()
    {
        taken = 0;
        this.StartDelayMethodRealTime(0.1f, () => Pauser.Hold(this));
        Open();
    }

    public override void Exit()
    {
        Pauser.Release(this);
        Audio.SetLowPassFilter(false);
    }

    public void GeneratePowerups(bool ClickRefesh)
    {
        // There may be fewer choices than toggles; the toggles left over are hidden and get no
        // data.
        powerupChoices = Skills.GetRandom(owner.numPowerupChoices, ClickRefesh);
        for (var i = 0; i < Menu.toggles.Length; i++)
        {
            Menu.SetActive(i, i < powerupChoices.Count);
            if (i >= powerupChoices.Count)
                continue;
            Menu.SetData(i, powerupChoices[i]);
            Menu.ShowNormalButton(i);
            Menu.SetUIBestSkill(i, false);
        }
        Menu.SetUIDescription(0);
    }

    public void OnReroll()
    {
        // GeneratePowerups replaces the list, so the old one is kept for the tracking call.
        var old = powerupChoices;
        GeneratePowerups(false);
        rerollButton.Node.Hide();
        MenuPanel.SelectDefault();
        SkillGenerator.CanReroll = false;
        HalvoTracking.Instance.Track_Client_Refresh_Skill("reroll_free", "free", old, powerupChoices);
    }

    public void RefreshSkill()
    {
        // Lowered before the new choices are drawn, so the draw already works with the smaller
        // count.
        Skills.numActiveSelect--;
        GeneratePowerups(true);
        SkillGenerator.CanReroll = false;
    }

    public void RefeshAdsSkill()
    {
        // One request at a time: the flag stays set until CheckShowRefeshAds clears it.
        if (checkClick)
            return;
        checkClick = true;
        AdsManager.Instance.ShowRewardAds(RefreshSkill, "Refesh_Ads_Skill_Video");
    }

    /// <summary>The video refresh is never offered.</summary>
    public bool CheckShowRefeshAds() => checkClick = false;

    public void OnConfirm(object? sender, SkillData e)
    {
        Audio.PlaySound(SoundName.Button_Click);
        Run(EndMenu());
        // Reward skills are levelled, applied and granted here; every other type is left to the
        // generator's Raise.
        if (e.powerupType != PowerupType.RewardSkill)
        {
            Skills.Raise(e);
            return;
        }
        // Raised first, so the skill is applied at its new level.
        e.currentLevel++;
        e.ApplyAndNotify(owner.player);
        StatSkill.GrantReward(this, e.id);
    }

    protected override void OnCreate() => rerollButton.AddListener(OnReroll);

    private void Open()
    {
        Run(ShowMenu());
        Audio.SetLowPassFilter(true);
        owner.hero.IsShowTutorialBox = false;
    }

    private IEnumerator<Wait> ShowMenu()
    {
        yield return Wait.Frame;
        Audio.PlaySound(SoundName.Popup_Show);
        Menu.ServeHero(true);
        Menu.SetTitle(LOCHelper.GetLOCText("INGAME_CHOOSE_SKILL"), null);
        // Drawn before the wait below, so the cards are filled by the time the panel shows.
        GeneratePowerups(false);
        // A roll that is playing goes first.
        while (LuckyTrainUI.IsAnyOpen)
            yield return Wait.Frame;
        owner.checkPanel = true;
        MenuPanel.Show();
        // The menu is the buildings' too, and would charge the last price that it showed.
        Menu.ResetCallback();
        Menu.SetUIPrice(0, use_ads: false);
        Menu.UpdatePositionCanvas(owner.hero.Position);
        // Each opening subscribes and EndMenu unsubscribes, so a card confirmed once the menu is
        // closing is not taken twice.
        Menu.ConfirmEvent.AddOnce(OnConfirm);
        rerollButton.Node.SetActive(SkillGenerator.CanReroll);
    }

    private IEnumerator<Wait> EndMenu()
    {
        Menu.ConfirmEvent.Remove(OnConfirm);
        rerollButton.Node.Hide();
        yield return Wait.RealSeconds(0.5f);
        MenuPanel.Node.ScaleTo(0, 0.25f).InRealTime().OnComplete(CloseMenu);
        owner.ShowNextPanel();
    }

    private void CloseMenu()
    {
        MenuPanel.Hide();
        Menu.ServeHero(false);
        // The closing tween shrank the panel to nothing; without this the next opening would show
        // it at zero size.
        MenuPanel.Node.LocalScale = Vector2.One;
        // With 2 picks, the first close counts 1 and opens again, the second counts 2 and leaves.
        // A setting of 0 or 1 still gives one menu.
        if (++taken < owner.numberSkillPickOnLevelUp)
        {
            Open();
            return;
        }
        ReturnToBattle();
    }
}
