/*
 * Previews what a downgrade would return and carries it out on the button. LoadDownGrade runs at
 * each reload of SideKickUpgradeManager as well as from Show, and asks the server for the refund
 * when the id or level differs from previewed and the level is above 1. OnClickDowngrade sends the
 * order; the answer closes the popup, goes to Camp and shows the refund.
 */
namespace kwb;

/// <summary>Offers to take a side-kick back to level 1, and shows what that gives back.</summary>
public sealed class SideKickDownGrade : Panel
{
    public Button downgrade = null!;
    public SideKickElement sideKick = null!;
    public RewardTiles listEquipment = null!;

    /// <summary>Whose refund is shown or on its way.</summary>
    private (int Id, int Level) previewed;

    public int id { get; private set; }

    private static SideKickPanel Camp => Lobby.sideKickPanel;

    public override void Show()
    {
        // Its preview may have failed.
        LoadDownGrade(id);
        base.Show();
    }

    public void LoadDownGrade(int sideKickId)
    {
        // The assignment inside the tuple also sets the id that OnClickDowngrade sends, even where
        // the return below skips the request.
        var wanted = (Id: id = sideKickId, Level: OwnedSideKicks.LevelOf(sideKickId));
        if (wanted == previewed)
            return;
        // Marked before the request goes out, so that a repeated call does not ask twice. A
        // failure clears the mark, and the next call asks again.
        previewed = wanted;
        listEquipment.Set([]);
        sideKick.InitilizerData(id, wanted.Level);
        // A downgrade whose answer was lost leaves nothing to confirm.
        if (wanted.Level <= 1)
        {
            Hide();
            return;
        }
        Protocol_Set.Protocol_PreDownGradeSideKick(
            new() { id = id },
            answer =>
            {
                // Drops a late answer: the refund of side-kick 7 is ignored once the selection has
                // moved to 9.
                if (this.IsAlive() && previewed == wanted)
                    listEquipment.Set(answer.data?.item_list);
            },
            () => previewed = default
        );
    }

    public void OnClickDowngrade()
    {
        // Copied before sending, since the selection may change during the wait and the report
        // needs the level from before the downgrade.
        var (order, level) = (new SideKickDataId { id = id }, OwnedSideKicks.LevelOf(id));
        this.SendChange<SideKickDataResponeDownGrade>(
            (done, failed) => Protocol_Set.Protocol_DownGradeSideKick(order, done, failed),
            answer =>
            {
                Hide();
                SideKickReports.Downgraded(order.id, level, answer.data.item_list);
                Camp.Take(answer.data.SideKickData);
                // An empty or missing refund opens no reward panel.
                if (answer.data.item_list is [_, ..] refund)
                    Lobby.showRewardItemsPanel.SetData(refund, "SideKick downgrade");
            },
            Camp.Reload
        );
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        downgrade.AddListener(OnClickDowngrade);
    }

    public static Node Build() =>
        Ui.Popup<SideKickDownGrade>(
            "SIDEKICK_DOWNGRADE",
            popup =>
                Ui.Column(
                    SideKickElement.Build(out popup.sideKick),
                    Ui.Body("SIDEKICK_DOWNGRADE_NOTE"),
                    Ui.Well(RewardTiles.Build(out popup.listEquipment, 168)),
                    Ui.Button(out popup.downgrade, "SIDEKICK_DOWNGRADE", Tone.Danger)
                ),
            tone: Tone.Teal
        );
}
