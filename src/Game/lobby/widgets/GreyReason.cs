namespace kwb.UI;

/// <summary>A grey button answers a tap with what it lacks, unless its face says so already.</summary>
public static class GreyReason
{
    /// <param name="reason">The text's key.</param>
    public static void SetUsable(this Button button, bool isUsable, string reason, params object[] values)
    {
        button.Interactable = isUsable;
        button.Refusal = () => button.Explain(reason, values);
    }

    public static void Explain(this Button button, string reason, params object[] values)
    {
        AudioManager.Instance.PlaySound(SoundName.Refusal);
        Lobby.blockInfo.OnShowReason(LOCHelper.Format(reason, values), button.Position);
    }
}
