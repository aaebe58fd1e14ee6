namespace kwb.UI;

public sealed partial class BasicItem
{
    public Node Claimed => claimed;

    /// <summary>Shows the line that the icon already holds, with another count.</summary>
    public void SetDataFakeWithValue(
        int value,
        bool activeOnSetData = false,
        Action? callback = null,
        int index = 0,
        TaskStatus status = TaskStatus.None
    )
    {
        if (Data is null)
            return;
        SetData(Data, activeOnSetData, callback, index, status);
        SetCount(value);
    }

    public void Claim()
    {
        claimed.Show();
        canClaim.Hide();
    }

    /// <summary>Greys the icon out and takes its frame and count away, until the next fill.</summary>
    public void DisableReward()
    {
        canvasGroup.Grey = true;
        valueTxt.Hide();
        bg.Hide();
    }
}
