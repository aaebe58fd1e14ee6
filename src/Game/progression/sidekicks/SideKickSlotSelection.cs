/*
 * Draws one battle slot as locked, empty or filled, and answers taps on it. The camp's ReloadData
 * fills it through InitlizerData with an id and whether the slot is open; the tap handler relies
 * on what that stored. An accepted tap goes to the camp, which opens the list for this slot, and a
 * refused one shows its reason in a bubble.
 */
namespace sideKick.UI;

/// <summary>One of the three stands whose side-kicks go into battle.</summary>
public sealed class SideKickSlotSelection : SideKickView
{
    /// <summary>
    /// Counts from 0 and indexes both the player's slots and the levels that open them, so it must
    /// match the slot's place in the row.
    /// </summary>
    public int idSlot;
    public Button selectionBtn = null!,
        homeBtn = null!;
    public Image figure = null!,
        baseIconRarerity = null!;
    public Node lockerIcon = null!,
        emptyIcon = null!,
        lightShow = null!;
    public SideKickToastUnlock openInLv = null!;

    /// <summary>0 while the slot is empty.</summary>
    public int idSideKick { get; private set; }
    /// <summary>
    /// Tells that the slot is open, not that it is empty; a filled one can be tapped too.
    /// </summary>
    public bool isReadyToChoose { get; private set; }

    /// <summary>
    /// A locked slot counts as empty whatever id is passed, so it shows the lock and neither plus
    /// nor figure.
    /// </summary>
    public void InitlizerData(int idPlay, bool isUnlocked)
    {
        (idSideKick, isReadyToChoose) = (isUnlocked ? idPlay : 0, isUnlocked);
        lockerIcon.SetActive(!isUnlocked);
        emptyIcon.SetActive(isUnlocked && idSideKick == 0);
        figure.Node.SetActive(idSideKick != 0);
        // In a tall window he is taken out of the list that opens with his slot.
        homeBtn.Node.SetActive(idSideKick != 0 && Camp.IsWide);
        if (idSideKick != 0)
            figure.Sprite = SideKickElement.PortraitOf(idSideKick);
        // Also done for an empty slot, or the stand would keep the colour of whoever left it.
        baseIconRarerity.Sprite = Art.Get($"SideKick/Stand/{OwnedSideKicks.RankOf(idSideKick)}");
    }

    /// <summary>
    /// The lock is checked first. With nobody owned, a wide window keeps the chests in the list's
    /// place, so the bubble says so; a tall one opens the list, which has its own hint.
    /// </summary>
    public void OnClickSelect()
    {
        if (!isReadyToChoose)
            Refuse(LOCHelper.Format("SIDEKICK_SLOT_OPENS", SideKickRules.SlotLevels[idSlot]));
        else if (Camp.IsWide && OwnedSideKicks.State.SideKicks is [])
            Refuse(LOCHelper.GetLOCText("SIDEKICK_NONE_OWNED"));
        else
        {
            // The step must be saved before the camp redraws, since the tutorial then picks its
            // hand by it.
            SideKickTutorial.Reach(SideKickTutorial.SlotTapped);
            Camp.sidekickMainScreen.SelectSideKick(idSlot);
        }
    }

    protected override void OnCreate()
    {
        selectionBtn.AddListener(OnClickSelect);
        // Empties the slot without opening the list.
        homeBtn.AddListener(() => Camp.sidekickMainScreen.SendHome(idSlot));
    }

    private void Refuse(string reason)
    {
        AudioManager.Instance.PlaySound(SoundName.Refusal);
        openInLv.text.Text = reason;
        openInLv.Show();
    }

    public static Node Build(int index) =>
        Ui.Piece<SideKickSlotSelection>(slot =>
            {
                // Set while building, before the camp first reads it. The node's name counts from
                // 1, so index 0 is Slot1.
                slot.idSlot = index;
                return Ui.Stack(
                        280,
                        300,
                        slot.lightShow = Ui.Rays(330).Hidden(),
                        Ui.Picture("SideKick/Stand/0").As(out slot.baseIconRarerity).At(Spot.Bottom),
                        Ui.Icon(out slot.figure, size: 230).At(Spot.Bottom, 0, 60).Bobbing(4),
                        slot.emptyIcon = Ui.Icon("Icons/Plus", 110).At(Spot.Bottom, 0, 80).Pulsing(),
                        slot.lockerIcon = Ui.Icon("Icons/Lock", 110).At(Spot.Bottom, 0, 66),
                        Ui.IconButton(out slot.homeBtn, "Icons/Close", size: 68).At(Spot.TopRight, 12, -12).Hidden(),
                        SideKickToastUnlock.Build(out slot.openInLv).At(Spot.Bottom, 0, 200)
                    )
                    .Clickable(out slot.selectionBtn);
            })
            .Named($"Slot{index + 1}");
}
