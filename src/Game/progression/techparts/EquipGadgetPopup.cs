namespace kwb;

/// <summary>Lists the parts that fit a slot, the finest first and spare ones before worn, and puts the chosen one there.</summary>
public sealed class EquipGadgetPopup : Panel
{
    public Node techPartContent = null!,
        noneHint = null!;

    private int slotSelect;

    public List<TabTechPartInfo> Rows { get; private set; } = [];

    public void Show(int slot)
    {
        slotSelect = slot;
        Fill();
        Show();
    }

    private static void CountWearing(Gadget part)
    {
        if (CRMManager.tempGadgetData.Exists(counted => counted._id == part._id))
            return;
        CRMManager.tempGadgetData.Add(part);
        var counter = $"WEAR_TIMES_GADGET_{part.itemID}";
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.WEAR_GADGET_TYPE] = part.itemType;
        CRMManager.Count(CRMTriggerConditionEnum.WEAR_TIMES, counter);
    }

    private void Fill()
    {
        Rows = techPartContent.ShowEach(
            TechParts
                .OfType(TechPartRules.TypeOfSlot(slotSelect))
                .OrderByDescending(part => (part.current_rarity, !part.IsWorn)),
            (TabTechPartInfo row, Gadget part) => row.SetDataTabTechPartInfo(part, Equip)
        );
        noneHint.SetActive(Rows is []);
    }

    private void Equip(Gadget part)
    {
        var slot = TechPartRules.SlotKeys[slotSelect];
        this.SendChange<LoginDataResponse>(
            (done, failed) => Protocol_Set.Protocol_EquipGadget_Request(slot, part._id, done, failed),
            _ =>
            {
                CountWearing(part);
                Hide();
                TechPartPanel.Instance.LoadDataTechPart();
            },
            () =>
            {
                Fill();
                TechPartPanel.Instance.LoadDataTechPart();
            }
        );
    }

    public static Node Build() =>
        Ui.Popup<EquipGadgetPopup>(
            "PART_EQUIP_TITLE",
            popup =>
                Ui.List(
                    out popup.techPartContent,
                    1145,
                    TabTechPartInfo.Build(),
                    popup.noneHint = Ui.Body("PART_NONE")
                ),
            tone: Tone.Primary
        );
}
