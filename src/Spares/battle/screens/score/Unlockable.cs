namespace kwb;

/// <summary>A menu item that is grey and locked until points are paid for it.</summary>
public sealed class Unlockable : Component
{
    public int unlockCost;
    public Selectable targetSelectable = null!;
    public Image targetSprite = null!,
        lockSprite = null!;
    public Button unlockButton = null!;
    public Label unlockCostText = null!;
    public Toggle toggle = null!;

    public bool IsLocked { get; private set; }

    public void Lock() => SetLocked(true);

    public void Unlock()
    {
        HideUnlockButton();
        SetLocked(false);
    }

    /// <summary>The points are not checked here: the button is usable only while they cover the cost.</summary>
    public void UnlockWithPoints()
    {
        PointsTracker.pts -= unlockCost;
        toggle.IsOn = true;
        Unlock();
    }

    public void ShowUnlockButton()
    {
        if (IsLocked)
            unlockButton.Show();
        unlockButton.Interactable = PointsTracker.pts >= unlockCost;
    }

    public void HideUnlockButton()
    {
        if (IsLocked)
            unlockButton.Hide();
    }

    protected override void OnCreate() => unlockCostText.Text = LOCHelper.Format("UI_UNLOCK_FOR", unlockCost);

    private void SetLocked(bool locked)
    {
        targetSelectable.Interactable = !locked;
        IsLocked = targetSprite.Grey = lockSprite.Enabled = locked;
    }
}
