/*
 * Draws the chest level and its progress from OwnedSideKicks.State, and has each chest redraw its
 * own offer. The chests send their requests through this component and hand the answers to
 * OnOpened. That stores the new offers, passes the side-kick data to Camp, reloads the panel and
 * starts the opening scene. InitDataChestHolder only repaints from data already held.
 */
namespace kwb;

/// <summary>The three chests, under the chest level and its progress.</summary>
public sealed class SideKickChestHolder : SideKickView
{
    public const int MaxLevel = 15;

    public Button informationBtn = null!;
    public Label levelTxt = null!,
        numberValue = null!;
    public Image processor = null!;
    public SideKickChestAdsReward sideKickChestAdsReward = null!;
    public SideKickChestController sideKickChest1 = null!,
        sideKickChest2 = null!;
    public SideKickChestPopup sideKickChestPopup = null!;
    public SideKickOpenChestController chestControllerl = null!;

    public void InitDataChestHolder()
    {
        var state = OwnedSideKicks.State;
        InitInforChest(state.levelGacha, state.totalOpen, state.next_opened);
        foreach (var chest in (SideKickChest[])[sideKickChestAdsReward, sideKickChest1, sideKickChest2])
            chest.Redraw();
    }

    public void InitInforChest(int level, int current, int max)
    {
        levelTxt.Text = LOCHelper.Format("SIDEKICK_CHEST_LEVEL", level);
        numberValue.Text = level >= MaxLevel ? LOCHelper.GetLOCText("Max_LEVEL_SideKick_CHEST") : $"{current} / {max}";
        // A max of 0 counts as 1, so 0 of 0 gives an empty bar and not NaN. The cast keeps the
        // fraction: 30 of 40 fills 0.75.
        processor.Fill = level >= MaxLevel ? 1 : (float)current / Math.Max(max, 1);
    }

    public void ClickInforChest()
    {
        // Filled before it is shown, so that it opens on the player's own chest level and not on
        // the one last leafed to.
        sideKickChestPopup.InitData(OwnedSideKicks.State.levelGacha);
        sideKickChestPopup.Show();
    }

    /// <summary>Takes over what an opening changed, and shows the chest spring open.</summary>
    public void OnOpened(ResponeChestData opened, bool isSuper)
    {
        // The chests draw from this list, so it is replaced before the reload below. If no chests
        // are held, the assignment is skipped.
        OwnedSideKicks.Chests?.chests = opened.chests;
        SideKickTutorial.Reach(
            SideKickTutorial.ChestOpened,
            isSuper ? TutorialStep.TutorialSidekick1 : TutorialStep.TutorialSidekick2
        );
        Camp.Take(opened.SideKickData);
        // What it held may change the odds.
        Camp.Reload();
        chestControllerl.SetInitData(opened.item_list, isSuper);
        // Any count other than 5 is reported as x12.
        EventTracking.Instance.TrackSideKickChest(
            !isSuper ? "Ads"
                : opened.isGem ? "Gem"
                : "Key",
            opened.item_list.Count == 5 ? "x5" : "x12"
        );
        EventTracking.Instance.TrackSideKickEarn(opened.item_list);
    }

    protected override void OnCreate() => informationBtn.AddListener(ClickInforChest);

    /// <summary>
    /// The ids 1, 2 and 3 are places in the server's list, and each chest finds its offer by them,
    /// so they must follow the server's order.
    /// </summary>
    public static Node Build(out SideKickChestHolder built) =>
        Ui.Piece(
            out built,
            area =>
                Ui.Card(
                        Ui.Row(
                            Ui.Heading("SIDEKICK_CHESTS"),
                            Ui.Chip(out area.levelTxt, Tone.Teal),
                            Ui.Bar(out area.processor, out area.numberValue, Tone.Teal, 56),
                            Ui.IconButton(out area.informationBtn, "Icons/Info", Tone.Primary, 88)
                        ),
                        Ui.Row(
                                SideKickChest.Build(out area.sideKickChestAdsReward, 1, "SideKick/Chest/Normal"),
                                SideKickChest.Build(out area.sideKickChest1, 2, "SideKick/Chest/Super"),
                                SideKickChest.Build(out area.sideKickChest2, 3, "SideKick/Chest/Heap")
                            )
                            .Gap(16)
                    )
                    .Gap(Theme.Gap)
                    .Tall()
        );
}
