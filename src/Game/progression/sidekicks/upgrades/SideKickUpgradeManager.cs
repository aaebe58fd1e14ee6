/*
 * Runs the upgrade screen around one selected id. ReloadData is its centre: it settles the
 * selection, refills the list from OwnedSideKicks, and then redraws the stats, the price and the
 * refund preview; Select and the arrows go through it. An upgrade is sent to the server, and its
 * answer goes to Camp before the gains pop up, while a failure reloads the panel. popping holds
 * the running animation, which a new selection or another upgrade stops.
 */
using sideKick.UI;

namespace kwb;

/// <summary>Shows one side-kick with the price of its next level, over the list of all that the player owns.</summary>
public sealed partial class SideKickUpgradeManager : SideKickView
{
    private const float PopInterval = 0.15f,
        PopStay = 0.8f;

    public Label levelTxt = null!,
        HpTxt = null!,
        AtkTxt = null!,
        nameTxt = null!,
        levelBonusTxt = null!,
        hpBonusTxt = null!,
        atkBonusTxt = null!,
        skillTxt = null!;
    public Button upgradeBtn = null!,
        leftBtn = null!,
        rightBtn = null!,
        downGradeBtn = null!,
        openSkillInfor = null!;
    public SideKickPriceUpgrade duplicatePrice = null!,
        tokenPrice = null!;
    public Image figure = null!,
        stand = null!;
    public Node listHolder = null!,
        prices = null!,
        maxPanel = null!,
        details = null!;
    public SideKickPassives passives = null!;
    public SideKickLoadBarLevel loadBar = null!;
    public SideKickDownGrade sideKickDownGrade = null!;
    public SideKickSkillDescription sideKickSkillDescription = null!;

    private Routine? popping;

    /// <summary>The selected side-kick, which stays so between showings.</summary>
    public int id { get; private set; }
    public int level => OwnedSideKicks.LevelOf(id);
    public List<SideKickElement> listElement { get; private set; } = [];

    /// <summary>
    /// Gives -1 when the id is not in the list. It searches listElement, so after a change of
    /// ownership it is right only once ReloadData has refilled that.
    /// </summary>
    private int index => listElement.FindIndex(row => row.id == id);
    private Label[] Pops => [levelBonusTxt, hpBonusTxt, atkBonusTxt];

    public void Select(int sideKickId)
    {
        // They are another's.
        popping?.Stop();
        id = sideKickId;
        ReloadData();
    }

    public void ReloadData()
    {
        // The newest comes first.
        var owned = Enumerable.Reverse(OwnedSideKicks.State.SideKicks).ToList();
        // Level 0 means that the selection is not owned, as on first use. The first filled slot is
        // taken, else the newest side-kick, else 0: slots of 0, 7 and 3 give 7.
        if (level == 0)
            id = OwnedSideKicks.Slots.Append(owned.FirstOrDefault()?.SideKickid ?? 0).FirstOrDefault(slot => slot != 0);
        // Runs after the id is settled, since FillRow marks the selected row by it, and before the
        // arrows, which depend on the new list.
        listElement = listHolder.ShowEach<SideKickElement, SideKickDataLevel>(owned, FillRow);
        leftBtn.Node.SetActive(index > 0);
        rightBtn.Node.SetActive(index < listElement.Count - 1);
        InitilizerDataSideKick();
        InitDataUpgradeBtn();
        // Keeps the refund in step with the selection before the popup is opened; nothing is
        // requested if id and level are unchanged.
        sideKickDownGrade.LoadDownGrade(id);
    }

    /// <summary>Scrolls the list to the selected side-kick.</summary>
    public void BringIntoView()
    {
        // With nothing selected in the list the index is -1, and the scroll stays where it is.
        if (index >= 0)
            listHolder.GetInParents<ScrollView>()!.FocusOnItem(listElement[index].Node.Box());
    }

    public void OnClickUpgrade()
    {
        if (!OwnedSideKicks.CanUpgrade(id))
        {
            // Doubles are checked first, so a player who lacks both is told of the doubles. A
            // missing cost compares as false and leads to the other text.
            var lacksDoubles = OwnedSideKicks.NextCostOf(id)?.duplicate > OwnedSideKicks.DuplicatesOf(id);
            upgradeBtn.Explain(lacksDoubles ? "SIDEKICK_LACKS_DOUBLES" : "SIDEKICK_LACKS_TREATS");
            return;
        }
        // The id is fixed here, as the player may select another side-kick before the answer
        // comes.
        var order = new SideKickDataId { id = id };
        this.SendChange<SideKickDataRespone>(
            (done, failed) => Protocol_Set.Protocol_UpgradeSideKick(order, done, failed),
            answer =>
            {
                // Goes first, because the report and PopGains read the level afterwards and count
                // on the raised one.
                Camp.Take(answer.data.SideKickData);
                SideKickReports.Upgraded(order.id, OwnedSideKicks.LevelOf(order.id));
                popping?.Stop();
                // The player may have left the screen meanwhile, and then no gains are played.
                if (Node.IsActive)
                    popping = Run(PopGains());
            },
            Camp.Reload
        );
    }

    protected override void OnCreate()
    {
        HeldAction.Add(upgradeBtn, OnClickUpgrade);
        leftBtn.AddListener(() => Step(-1));
        rightBtn.AddListener(() => Step(1));
        downGradeBtn.AddListener(sideKickDownGrade.Show);
        openSkillInfor.AddListener(() => sideKickSkillDescription.ShowFor(id));
    }

    private void Step(int way)
    {
        // Beyond either end the lookup gives null and the current id is selected again. From index
        // 2, a step of -1 selects the row at index 1.
        Select(listElement.ElementAtOrDefault(index + way)?.id ?? id);
        BringIntoView();
    }

    private void FillRow(SideKickElement row, SideKickDataLevel owned)
    {
        row.InitilizerData(owned.SideKickid, owned.level, Select);
        // Both marks are set on or off at each fill, so that a row shows none left from an earlier
        // selection or price.
        row.selected.SetActive(row.id == id);
        row.badge.SetActive(OwnedSideKicks.CanUpgrade(row.id));
    }

    private void InitilizerDataSideKick()
    {
        var (stats, rank) = (OwnedSideKicks.StatsOf(id, level), OwnedSideKicks.RankOf(id));
        (levelTxt.Text, HpTxt.Text) = ($"{level}", $"{stats.HP:0}");
        // Attack comes from AttackOf and not from stats, as it does in PopGains, so that the value
        // and its gain share one source.
        AtkTxt.Text = $"{OwnedSideKicks.AttackOf(id, level):0}";
        nameTxt.Text = OwnedSideKicks.KindOf(id) is { } kind ? LOCHelper.GetLOCText(kind.sideKickName) : "";
        (figure.Sprite, stand.Sprite) = (SideKickElement.PortraitOf(id), Art.Get($"SideKick/Stand/{rank}"));
        loadBar.InitDataLevel(level, id);
        LOCHelper.SetLOCTextAndFontByKey(skillTxt, SideKickSkillDescription.KeyOf(id));
        passives.SetFor(id);
        // A wide window shows the skill and the passives beside the stage; otherwise the two
        // buttons that open them as popups are offered.
        details.SetActive(Camp.IsWide);
        openSkillInfor.Node.SetActive(!Camp.IsWide);
        loadBar.OfferPreview(!Camp.IsWide);
        downGradeBtn.Node.SetActive(level > 1);
    }

    private void InitDataUpgradeBtn()
    {
        // A missing cost becomes a blank one, so that the labels can still be filled; at the last
        // level the prices are hidden below.
        var cost = OwnedSideKicks.NextCostOf(id) ?? new();
        duplicatePrice.InitilizerData(
            cost.duplicate,
            OwnedSideKicks.DuplicatesOf(id),
            LoadResourcesController.Instance.LoadIdSideKickImage(id)
        );
        duplicatePrice.Node.SetActive(cost.duplicate > 0);
        tokenPrice.InitilizerData(
            cost.token,
            OwnedSideKicks.State.token,
            Art.Get(Theme.IconOf(ResourceType.Sidekick_Currency))
        );
        var isLast = level >= SideKickRules.MaxLevel;
        maxPanel.SetActive(isLast);
        prices.SetActive(!isLast);
        upgradeBtn.Interactable = !isLast;
        upgradeBtn.ShowAffordable(OwnedSideKicks.CanUpgrade(id));
    }

    private IEnumerator<Wait> PopGains()
    {
        // The level has already risen here, so the gain is counted from the level before: on
        // reaching 5, the stats of 5 less those of 4.
        var (before, after) = (OwnedSideKicks.StatsOf(id, level - 1), OwnedSideKicks.StatsOf(id, level));
        levelBonusTxt.Text = LOCHelper.Format("SIDEKICK_GAIN_LEVEL", 1);
        hpBonusTxt.Text = LOCHelper.Format("SIDEKICK_GAIN_HP", after.HP - before.HP);
        var attackGain = OwnedSideKicks.AttackOf(id, level) - OwnedSideKicks.AttackOf(id, level - 1);
        // Some levels bring no whole point of attack.
        atkBonusTxt.Text = attackGain > 0 ? LOCHelper.Format("SIDEKICK_GAIN_ATK", attackGain) : "";
        try
        {
            // Shows the gains one after another, each with its value: 0.15 s pass after the level,
            // 0.15 s after the hit points and 0.8 s after the attack, so that all are hidden
            // together after 1.1 s.
            foreach (var (pop, value) in Pops.Zip([levelTxt, HpTxt, AtkTxt]))
            {
                AudioManager.Instance.PlaySound(SoundName.Sidekick_Upgrade_Popup);
                pop.Show();
                value.Node.Swell();
                yield return Wait.RealSeconds(pop == atkBonusTxt ? PopStay : PopInterval);
            }
        }
        finally
        {
            // In a finally block, so that the gains are also hidden when the iterator is disposed
            // before its end.
            Array.ForEach(Pops, pop => pop.Hide());
        }
    }
}
