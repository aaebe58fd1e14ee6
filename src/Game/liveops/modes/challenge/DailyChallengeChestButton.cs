/*
 * Draws a mode's chest by its Status. Each assignment to Status runs SetStatus, which sets the
 * picture, shine, badge, tick and button together, while SetUp only stores the data and draws
 * nothing, so a caller needs both.
 */
namespace kwb.UI.DailyChallenge;

/// <summary>A mode's chest: shut, shining while it waits to be claimed, or open.</summary>
public sealed class DailyChallengeChestButton : Component
{
    /// <summary>
    /// The numbers skip 1: a status cast from it would be drawn like a locked chest.
    /// </summary>
    public enum ChestStatus
    {
        Locked = 0,
        Unlocked = 2,
        Collected = 3,
    }

    public Button _button = null!;
    public Image _mainImg = null!;
    public Node _hightlight = null!,
        _claimed = null!,
        _noti = null!;
    public Label caption = null!;

    [Transient]
    public RewardChestMeteorFall? rewardChestMF;

    public Button Button => _button;
    public Data.MilestoneChest? Data { get; private set; }

    [Transient]
    public ChestStatus Status
    {
        get;
        // Redraws even if the value is unchanged.
        set => SetStatus(field = value);
    }

    public void SetUp(Data.MilestoneChest data) => Data = data;

    private void SetStatus(ChestStatus status)
    {
        var isOpen = status == ChestStatus.Collected;
        _mainImg.Sprite = Art.Get(isOpen ? "Icons/ChestOpen" : "Icons/Chest");
        _hightlight.SetActive(status == ChestStatus.Unlocked);
        _noti.SetActive(status == ChestStatus.Unlocked);
        _claimed.SetActive(isOpen);
        // Only a collected chest stops taking taps; a locked one still does.
        _button.Interactable = !isOpen;
    }

    public static Node Build() =>
        Ui.Piece<DailyChallengeChestButton>(chest =>
            Ui.Stack(
                    150,
                    150,
                    chest._hightlight = Ui.Rays(270).Hidden(),
                    Ui.Icon(out chest._mainImg, "Icons/Chest", 150),
                    chest._claimed = Ui.Icon("Icons/Tick", 64).On(Spot.BottomRight, -20, 30).Hidden(),
                    Ui.Number(out chest.caption).TextScale(0.75f).On(Spot.Bottom, 0, -12),
                    Ui.Badge(out chest._noti)
                )
                .Clickable(out chest._button, "modeChestBtn")
        );
}
