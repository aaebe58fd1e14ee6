/*
 * Shows one letter with its writer's picture and its gift, and claims that gift. Show fills the
 * panel from the letter clicked in the inbox; Follow is called by the inbox whenever it redraws,
 * and refills or closes the panel to match the new list. OnClaimReward sends the claim and, on an
 * answer, updates the cached letter, the menu's badge and the inbox before closing.
 */
namespace kwb.UI;

/// <summary>An opened letter, with its gift.</summary>
public sealed class DetailMessagePanel : Panel
{
    public Label subject = null!,
        _tmpDescription = null!;
    public Image writer = null!;
    public RewardTiles _rewardsHolder = null!;
    public ClaimButton claim = null!;

    private MessageData? _currentData;

    public Button _btnClaim => claim.button;

    /// <summary>
    /// Null is ignored and leaves the panel as it is. The letter is filled in before the panel
    /// opens, so the former letter is not seen.
    /// </summary>
    public void Show(MessageData? message)
    {
        if (message is null)
            return;
        Fill(message);
        Show();
    }

    /// <summary>Keeps up with a list that was fetched afresh: the open letter may have been claimed, or have expired.</summary>
    public void Follow(List<MessageData> messages)
    {
        // Letters are matched by id because a fetch replaces the list and its objects. With no
        // letter opened so far nothing matches, and the panel hides.
        if (messages.Find(message => message.id == _currentData?.id) is { } current)
            Fill(current);
        else
            Hide();
    }

    public void OnClaimReward()
    {
        // Held in a local because Follow may replace _currentData while the claim is on its way;
        // the answer must mark the letter that was sent.
        var letter = _currentData!;
        this.SendChange<ClaimRewardMessageRespone>(
            (done, failed) => Protocol_Set.Protocol_Claim_Reward_Message(letter.id, done, failed),
            answer =>
            {
                Lobby.showRewardItemsPanel.SetData(answer.data.itemList, "In-app Message");
                // The cached status has to change first, since both the badge check and the list's
                // redraw below read it.
                InboxPanel.Messages?.Find(message => message.id == letter.id)?.status = MessageStatus.Claimed;
                Lobby.menuPanel.CheckNotiInbox();
                Lobby.inboxPanel.LoadUI();
                // Fetches the list again, so the server's own state replaces the local mark.
                Lobby.inboxPanel.ReloadData();
                Hide();
            },
            Lobby.inboxPanel.ReloadData
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _btnClaim.AddListener(OnClaimReward);
    }

    private void Fill(MessageData message)
    {
        _currentData = message;
        (subject.Text, _tmpDescription.Text) = (InboxPanel.Worded(message.title), InboxPanel.Worded(message.message));
        // The id of a letter from the town begins with its writer.
        writer.Sprite = Art.Find($"Townsfolk/{message.id.Split('-')[0]}") ?? Art.Get("Account/MailOpen");
        // Sets the tiles to this letter's gift, since the same panel serves one letter after
        // another.
        _rewardsHolder.Set(message.listReward);
        // Any status other than CanClaim is shown as claimed; a letter's gift has no waiting
        // state, so isReady is constant.
        claim.Set(isReady: true, isClaimed: message.status != MessageStatus.CanClaim);
    }

    /// <summary>The letter, hidden.</summary>
    public static Node Build() =>
        Ui.Popup<DetailMessagePanel>(
                null,
                letter =>
                    Ui.Column(
                        Ui.Row(
                            Ui.Stack(250, 300, Ui.Glow(300), Ui.Icon(out letter.writer, size: 290)),
                            Ui.Body(out letter._tmpDescription).TextScale(0.9f).Left()
                        ),
                        Ui.Well(RewardTiles.Build(out letter._rewardsHolder)),
                        ClaimButton.Build(out letter.claim, isMain: true)
                    ),
                heading: (letter, ribbon) => letter.subject = ribbon
            )
            .Hidden();
}
