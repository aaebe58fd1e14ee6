namespace kwb.UI;

/// <summary>Asks before a super item, or the last building of its kind, is used up.</summary>
public sealed class ConfirmMergePopup : Panel
{
    public Button _confirmButton = null!;
    public Node words = null!;

    public void SetUp(UnifyPanel panel) =>
        _confirmButton.AddListener(() =>
        {
            Hide();
            panel.ConfirmMergeItem();
        });

    /// <param name="question">The key of its text.</param>
    public void Ask(string question)
    {
        words.Says(question);
        Show();
    }

    public static Node Build() =>
        Ui.Popup<ConfirmMergePopup>(
                "MERGE_CONFIRM_TITLE",
                popup =>
                    Ui.Column(
                        Ui.Icon("Icons/Star", 160),
                        popup.words = Ui.Body("MERGE_CONFIRM_TEXT"),
                        Ui.Button(out popup._confirmButton, "MENU_EQUIP_MERGE", Tone.Danger)
                    ),
                tone: Tone.Epic
            )
            .Hidden();
}
