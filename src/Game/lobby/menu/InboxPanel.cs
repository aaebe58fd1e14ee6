/*
 * Lists the player's letters from a list cached in GameDataManager. Fetch replaces that cache and
 * updates the menu's badge, and LoadUI draws the rows from it and lets the open letter follow.
 * Show needs the cache to be filled: it draws what is there at once, then fetches afresh and
 * redraws when the answer comes.
 */
namespace kwb.UI;

/// <summary>The list of the player's letters.</summary>
public sealed class InboxPanel : Panel, IBrowsingPopup
{
    public DetailMessagePanel detailMessagePanel = null!;
    public Node _messagesHolder = null!,
        emptyNote = null!;

    /// <summary>Null until they have been fetched.</summary>
    public static List<MessageData>? Messages => GameDataManager.Instance.inAppMessageRespone?.data;

    /// <summary>Fetches the letters for the menu's badge; <paramref name="then"/> runs if they came.</summary>
    public static void Fetch(Action? then = null, Action? failed = null)
    {
        Protocol_Set.Protocol_Get_In_App_Message(
            answer =>
            {
                // The lobby may be gone by the time the answer arrives. An answer without data
                // keeps the earlier list, and then is not run.
                if (!Lobby.IsAlive() || answer?.data is null)
                    return;
                // Stored before the badge check and the callback, as both read the letters through
                // Messages.
                GameDataManager.Instance.inAppMessageRespone = answer;
                Lobby.menuPanel.CheckNotiInbox();
                then?.Invoke();
            },
            failed
        );
    }

    /// <summary>A letter holds text keys, or words that the server has written out itself.</summary>
    public static string Worded(string? text) => LOCHelper.Has(text ?? "") ? LOCHelper.GetLOCText(text!) : text ?? "";

    public override void Show()
    {
        // Before the first successful fetch the panel does not open at all; MenuPanel therefore
        // fetches first when Messages is null.
        if (Messages is null)
            return;
        base.Show();
        // The inbox opens on its list, even if a letter was left open last time.
        detailMessagePanel.Hide();
        LoadUI();
        // One may have expired since.
        ReloadData();
    }

    public void LoadUI()
    {
        // No letters yet and an empty list look the same here: no rows, and the empty note.
        var rows = _messagesHolder.ShowEach(Messages ?? [], (MessageItem row, MessageData letter) => row.Show(letter));
        emptyNote.SetActive(rows.Count == 0);
        // Must come with each redraw, or an open letter would keep showing a gift already claimed
        // or a letter no longer listed.
        detailMessagePanel.Follow(Messages ?? []);
    }

    /// <summary>
    /// The list on screen stays as it is unless the fetch succeeds.
    /// </summary>
    public void ReloadData() => Fetch(LoadUI);

    /// <summary>
    /// Registers a fetch that renews the cache and the badge without redrawing the list.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) => lobby.KeepFresh(() => Fetch());

    [Template("Popups/InboxPanel")]
    private static Node Build()
    {
        var list = Ui.BannerPopup<InboxPanel>(
            "INBOX_TITLE",
            _ => Ui.Banner("Banner/Day", "Account/Mailbox", "INBOX_SLOGAN"),
            inbox =>
                Ui.Well(
                        Ui.List(out inbox._messagesHolder, 760, MessageItem.Build().Hidden()),
                        inbox.emptyNote = Ui.Body("INBOX_EMPTY").At(Spot.Centre)
                    )
                    .Pad(10),
            Tone.Primary
        );
        // The letter's panel is built as a child of the inbox, and Require finds the inbox
        // component on the finished node to hand it the reference.
        return list.With(DetailMessagePanel.Build().As(out list.Require<InboxPanel>().detailMessagePanel)).Hidden();
    }
}
