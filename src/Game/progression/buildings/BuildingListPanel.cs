namespace kwb.UI;

/// <summary>The towers and dojos that the player's progress has unlocked for levelling up.</summary>
public sealed class BuildingListPanel : Panel
{
    /// <summary>From this wave of the first chapter, the second tower and dojo are listed.</summary>
    private const int LateWave = 4;

    /// <summary>The chapter from which each building is listed, or else the wave. Others are never listed.</summary>
    private static readonly Dictionary<int, (int Chapter, int Wave)> Unlocks = new()
    {
        [BuildingItemId.ArrowTower] = (0, 0),
        [BuildingItemId.RocketTower] = (2, LateWave),
        [BuildingItemId.PlasmaTower] = (2, int.MaxValue),
        [BuildingItemId.NanoShieldTower] = (3, int.MaxValue),
        [BuildingItemId.MacheteDojo] = (0, 0),
        [BuildingItemId.CrossbowDojo] = (2, LateWave),
        [BuildingItemId.HealingDroneDojo] = (2, int.MaxValue),
    };

    public List<ItemBuildingRow> listBuildingTower = [],
        listBuildingBarrack = [];

    /// <summary>The way to the building tab, and its badge.</summary>
    public Button loadoutBtn = null!;
    public Node loadoutNoti = null!;

    private List<EquipmentData> listTowerUnlock = [],
        listDojoUnlock = [];

    public override void Show()
    {
        base.Show();
        LoadDataUIBuildingRow();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var screen in Scene.FindAll<Panel>().FindAll(panel => panel is IBuildingTabScreen))
        {
            if (screen.active)
                screen.Hide();
        }
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Equipment);
    }

    public void LoadDataUIBuildingRow()
    {
        LoadBuildingUnlock();
        loadoutNoti.SetActive(active && BuildingPanel.HasNews);
        foreach (var row in listBuildingTower.Concat(listBuildingBarrack))
            row.Clear();
        foreach (
            var (row, item) in listBuildingTower.Zip(listTowerUnlock).Concat(listBuildingBarrack.Zip(listDojoUnlock))
        )
            row.SetupItemBuildingRow(item);
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Equipment);
    }

    public void LoadBuildingUnlock()
    {
        var chapter = TitleScreenController.numericalOrder(GameDataManager.LoginData.dataStage?.idStageCurrent ?? 0);
        var wave = LevelManager.Current?.currentWave ?? 0;
        var unlocked = BuildingConfigs
            .OwnedItems()
            .ToList()
            .FindAll(item =>
                Unlocks.TryGetValue(item.equipmentId, out var from) && (chapter >= from.Chapter || wave >= from.Wave)
            );
        unlocked.ForEach(item => item.checkUnlockBuildingChapter = true);
        listTowerUnlock = unlocked.FindAll(item => item.equipmentType == EquipmentType.Addon_tower);
        listDojoUnlock = unlocked.FindAll(item => item.equipmentType == EquipmentType.Addon_dojo);
    }

    /// <summary>Shows a building's new level, and hands it to the town that stands behind the lobby.</summary>
    public void ReloadItemBuildingUpgrade(EquipmentData item)
    {
        BuildingConfigs.ShareInstance?.ReloadMetaData(item);
        LoadDataUIBuildingRow();
    }

    public Image? GetFirstBuildingItem() => listBuildingTower[0].itemBuildingBtn?.Image;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        loadoutBtn.AddListener(() => Lobby.buildingPanel.Show());
    }

    [Template("Popups/BuildingListPanel")]
    private static Node Build() =>
        TabScreen.Build<BuildingListPanel>(panel =>
            Ui.Column(
                    Ui.List(
                        out _,
                        0,
                        Ui.Ribbon("BUILDING_LIST_TOWERS"),
                        Rows(
                            0,
                            [
                                BuildingItemId.ArrowTower,
                                BuildingItemId.RocketTower,
                                BuildingItemId.PlasmaTower,
                                BuildingItemId.NanoShieldTower,
                            ],
                            out panel.listBuildingTower
                        ),
                        Ui.Ribbon("BUILDING_LIST_DOJOS", Tone.Teal),
                        Rows(
                            3,
                            [BuildingItemId.MacheteDojo, BuildingItemId.CrossbowDojo, BuildingItemId.HealingDroneDojo],
                            out panel.listBuildingBarrack
                        )
                    ),
                    Ui.Button(out panel.loadoutBtn, "BUILDING_TAB_DOOR", "Loadout/Gear", Tone.Accent)
                        .Width(720)
                        .With(Ui.Badge(out panel.loadoutNoti, News.Choice))
                )
                .Gap(8)
                .Fill()
                // A wide window has room for a fourth card beside the others.
                .Broad(2, ItemBuildingRow.Size)
        );

    /// <param name="columns">Cards to a row; 0 for as many as fit.</param>
    /// <param name="buildings">In the order in which they are unlocked, since the cards are filled from the first on.</param>
    private static Node Rows(int columns, int[] buildings, out List<ItemBuildingRow> rows)
    {
        var grid = Ui.Grid(
            columns,
            ItemBuildingRow.Size,
            ItemBuildingRow.Size,
            Array.ConvertAll(buildings, building => Card(Unlocks[building]))
        );
        rows = grid.GetAllInChildren<ItemBuildingRow>(includeInactive: true);
        return grid;

        static Node Card((int Chapter, int Wave) from) =>
            from.Wave == LateWave
                ? ItemBuildingRow.Build(itemLock: true, unlocksAt: LateWave)
                : ItemBuildingRow.Build(unlocksAt: from.Chapter);
    }
}
