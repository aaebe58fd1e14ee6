using sideKick.UI;

namespace kwb;

/// <summary>
/// The camp: three slots, the spare side-kicks strolling behind them, and below either the chests or the list. A wide
/// window shows both.
/// </summary>
public sealed class SideKickMainScreen : SideKickView
{
    public SideKickListManager listSideKickManager = null!;
    public SideKickChestHolder gachaChestArea = null!;
    public List<SideKickSlotSelection> sideKickSlotSelections = [];
    public SideKickUiPreviewController sideKickUiPreviewController = null!;
    public SideKickTutorial tutorial = null!;
    public Label keySideKickTxt = null!;
    public Button keyInfoBtn = null!;

    /// <summary>The slot being filled, from 0.</summary>
    public int currentSlotSelect { get; private set; }

    public void ReloadData()
    {
        keySideKickTxt.Text = $"{GameDataManager.LoginData.sidekick_key}";
        foreach (var slot in sideKickSlotSelections)
            slot.InitlizerData(OwnedSideKicks.Slots[slot.idSlot], slot.idSlot < OwnedSideKicks.OpenSlots);
        sideKickUiPreviewController.CheckSideKick();
        SetupGachaChest(open: Camp.bottomBar.currentScreen != SideKickTypeScreen.SideKickList);
        listSideKickManager.Redraw();
        gachaChestArea.InitDataChestHolder();
        tutorial.InitData();
    }

    public void SelectSideKick(int slot)
    {
        currentSlotSelect = slot;
        Camp.bottomBar.Turn(SideKickTypeScreen.SideKickList);
    }

    public void SetupGachaChest(bool open)
    {
        // Whoever has tapped no slot means an empty one.
        if (open && Array.IndexOf(OwnedSideKicks.Slots, 0, 0, OwnedSideKicks.OpenSlots) is >= 0 and var empty)
            currentSlotSelect = empty;
        // Before there is anybody to choose from, the chests have the place beside the scene.
        var showsList = Camp.IsWide ? OwnedSideKicks.State.SideKicks is not [] : !open;
        gachaChestArea.Node.SetActive(open || Camp.IsWide);
        gachaChestArea.Node.FillPage(showsList || !Camp.IsWide);
        listSideKickManager.Node.SetActive(showsList);
        sideKickSlotSelections.ForEach(slot => slot.lightShow.SetActive(showsList && slot.idSlot == currentSlotSelect));
    }

    /// <summary>Puts a side-kick into the chosen slot, or takes it out. One that is in another slot stays there.</summary>
    public void SetDataSlot(int id)
    {
        // A copy: what is shown changes only with the server's answer.
        var slots = OwnedSideKicks.Slots;
        var isNew = !slots.Contains(id);
        // The list stays open there, and a second click must not undo the first: he only shows where he stands.
        if (Camp.IsWide && !isNew)
        {
            sideKickSlotSelections[Array.IndexOf(slots, id)].Node.Swell(1.15f);
            return;
        }
        if (isNew || slots[currentSlotSelect] == id)
            slots[currentSlotSelect] = isNew ? id : 0;
        Equip(slots, isNew ? id : 0);
    }

    /// <summary>Empties a slot.</summary>
    public void SendHome(int slot)
    {
        var slots = OwnedSideKicks.Slots;
        slots[slot] = 0;
        Equip(slots);
    }

    protected override void OnCreate() =>
        keyInfoBtn.AddListener(() =>
            Lobby.blockInfo.OnShow(
                new() { type = ResourceType.SidekickKey, itemId = ItemIds.SideKickKey },
                keyInfoBtn.Position
            )
        );

    /// <param name="newcomer">Who was in no slot before, if anybody.</param>
    private void Equip(int[] slots, int newcomer = 0)
    {
        var wanted = new SideKickSlots
        {
            slot1 = slots[0],
            slot2 = slots[1],
            slot3 = slots[2],
        };
        this.SendChange<SideKickDataRespone>(
            (done, failed) => Protocol_Set.Protocol_EquipSideKick(wanted, done, failed),
            answer =>
            {
                OwnedSideKicks.Take(answer.data.SideKickData);
                if (newcomer != 0)
                {
                    SideKickTutorial.Reach(SideKickTutorial.Equipped, TutorialStep.TutorialSidekick3);
                    SideKickReports.Equipped(newcomer);
                }
                Camp.bottomBar.Turn(SideKickTypeScreen.SideKickMain);
            },
            Camp.Reload
        );
    }

    public static Node Build(out SideKickMainScreen built) =>
        Ui.Piece(
            out built,
            main =>
            {
                var slots = Ui.Row([.. Enumerable.Range(0, 3).Select(SideKickSlotSelection.Build)]).Gap(40);
                main.sideKickSlotSelections = slots.GetAllInChildren<SideKickSlotSelection>();
                var column = Ui.Column(
                    Ui.Stack(
                        1040,
                        760,
                        Ui.Surface("Camp", "SideKick/Camp", Color.White).Size(1040, 700).At(Spot.Bottom),
                        SideKickUiPreviewController.Build(out main.sideKickUiPreviewController).At(Spot.Centre, 0, -20),
                        slots.At(Spot.Bottom, 0, 24),
                        Ui.Ribbon("SIDEKICK_TITLE", Tone.Teal).At(Spot.Top),
                        Ui.Pill(out main.keySideKickTxt, Theme.IconOf(ResourceType.SidekickKey), 170)
                            .At(Spot.TopRight, -24, -160)
                            .Clickable(out main.keyInfoBtn)
                    ),
                    SideKickListManager.Build(out main.listSideKickManager).Hidden(),
                    SideKickChestHolder.Build(out main.gachaChestArea)
                );
                main.tutorial = SideKickTutorial.Over(
                    column,
                    main.gachaChestArea.sideKickChest1.openChest.Node,
                    main.sideKickSlotSelections[0].Node,
                    main.listSideKickManager.handRoom
                );
                return column.Gap(16).InLanes().Tall();
            }
        );
}
