/*
 * Offers one building's demolition, and carries it out. Setup must come first: it stores the
 * building and its refund, and chooses between the free button and the two paid ones. All three
 * ways to pay end in Demolition, which takes the stored building, so each Setup allows one
 * demolition at most.
 */
namespace kwb;

/// <summary>The panel that tears a tower or dojo down and gives its wood back: free the first time, then for gems or a video.</summary>
public sealed class BuildingDemolition : Component
{
    public const int gem_for_demon = 30;
    private const int FreeDemolitions = 1;

    // Beside the upgrade cards, or in their place when the building cannot be raised.
    private static readonly Vector2 BesideUpgrade = new(4, 485),
        InPlaceOfUpgrade = new(356.8f, 295);

    public Node content = null!;
    public Button btn_free = null!,
        btn_ads = null!,
        btn_gem = null!,
        btn_show_content = null!;
    public Label txt_gem = null!,
        txt_description = null!;

    private BuildingBase? current_building;

    /// <summary>The wood to give back.</summary>
    private int exp_get;

    /// <summary>
    /// Exactly 30 gems are enough.
    /// </summary>
    private static bool HasGems => GameDataManager.LoginData.gem >= gem_for_demon;

    public void Setup(BuildingBase building)
    {
        // The count of used demolitions decides: at 0 only the free button shows, from 1 on only
        // the gem and video buttons.
        var isFree = PlayerDataPrefabs.BuildingDemolition_Used < FreeDemolitions;
        btn_free.Node.SetActive(isFree);
        btn_ads.Node.SetActive(!isFree);
        btn_gem.Node.SetActive(!isFree);
        current_building = building;
        // Adds up the costs of the levels reached so far. With costs of 10, 20 and 30, a building
        // at level 2 gives back 30, and one at level 0 gives back nothing.
        exp_get = building.buildingData.Take(building.current_buildding_level).Sum(row => row.buildingCost);
        txt_description.Text = LOCHelper.Format("INGAME_BUILD_DESTROY_CURRENT_BUILDING", exp_get);
        txt_gem.Text = $"{gem_for_demon}";
        txt_gem.Color = HasGems ? Color.White : Color.Red;
        // A capped building has its content opened at once, in the place of the upgrade cards.
        // Otherwise the content stays closed until btn_show_content is pressed.
        var isCapped = BuildingUtils.IsHigherMainBaseLevel(building);
        Node.Box().Offset = isCapped ? InPlaceOfUpgrade : BesideUpgrade;
        ShowContent(isCapped);
    }

    public void ShowContent(bool is_show) => content.SetActive(is_show);

    /// <summary>
    /// The content opens in the callback of HideUpgrade, not directly after the call.
    /// </summary>
    public void ShowContentByButton() => Town.Menu.HideUpgrade(() => ShowContent(true));

    /// <summary>
    /// Counting the use here makes the next Setup show the paid buttons.
    /// </summary>
    public void FreeDemolition()
    {
        PlayerDataPrefabs.BuildingDemolition_Used++;
        Demolition();
    }

    public void DemolitionByGem()
    {
        // Checked again at the press, because Setup only colours the price red and leaves the
        // button active.
        if (!HasGems)
            return;
        Demolition();
        BattleGemController.Instance.AddGemToWaitingList(
            gem_for_demon,
            static () => { },
            static () => { },
            GEM_SOURCE.DEMOLITION
        );
    }

    public void DemolitionByAds()
    {
        // Demolition does not undo this pause; only the last callback below does, and it also
        // switches to CombatState.
        PauseController.SharedInstance.Pause();
        AdsManager.instance.ShowRewardAds(
            Demolition,
            "building_demolition",
            static () =>
            {
                PauseController.SharedInstance.UnPause();
                Town.Game.ChangeState<CombatState>();
            }
        );
    }

    public void Demolition()
    {
        // Clearing the field makes a repeated call return here, so the wood is not paid twice. The
        // local variable keeps the building for the steps below.
        if (current_building is not { } building)
            return;
        current_building = null;
        Town.Play(SoundName.Building_Demolish);
        // Pays the sum worked out in Setup, not one taken from the building now.
        Battlefield.Hero.playerWood.GainWood(exp_get);
        building.DownHeavenTalent(building.current_buildding_level);
        building.DemolitionOnBuildingType();
        building.InitData();
        building.upgradeZone.isTrigger = true;
        PowerupHelper.ResetCallback(building);
        this.PostNotification(Notifications.AddDojo);
    }

    protected override void OnCreate()
    {
        btn_ads.AddListener(DemolitionByAds);
        btn_gem.AddListener(DemolitionByGem);
        btn_free.AddListener(FreeDemolition);
        btn_show_content.AddListener(ShowContentByButton);
    }

    [Template("Ui/BuildingDemolition")]
    private static Node Build() =>
        Ui.Piece<BuildingDemolition>(panel =>
            Ui.Column(
                Ui.Button(out panel.btn_show_content, "INGAME_BUILD_DEMOLISH", Tone.Danger),
                Ui.Card(
                        Ui.Column(
                            Ui.Body(out panel.txt_description),
                            Ui.Button(out panel.btn_free, "INGAME_BUILD_DEMOLISH_FREE"),
                            Ui.PriceButton(out panel.btn_gem, out panel.txt_gem, "Currency/1"),
                            Ui.Button(out panel.btn_ads, "INGAME_BUILD_DEMOLISH_VIDEO")
                        )
                    )
                    .Width(560)
                    .As(out panel.content)
            )
        );
}
