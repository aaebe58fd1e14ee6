namespace kwb.UI;

/// <summary>Asks before a super item is used up.</summary>
public sealed class ConfirmMergePopup : Panel
{
    public Button _confirmButton = null!;

    public void SetUp(UnifyPanel panel) =>
        _confirmButton.AddListener(() =>
        {
            Hide();
            panel.ConfirmMergeItem();
        });

    public static Node Build() =>
        Ui.Popup<ConfirmMergePopup>(
                "MERGE_CONFIRM_TITLE",
                popup =>
                    Ui.Column(
                        Ui.Icon("Icons/Star", 160),
                        Ui.Body("MERGE_CONFIRM_TEXT"),
                        Ui.Button(out popup._confirmButton, "MENU_EQUIP_MERGE", Tone.Danger)
                    ),
                tone: Tone.Epic
            )
            .Hidden();
}
