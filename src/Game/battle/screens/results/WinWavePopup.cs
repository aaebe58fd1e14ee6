namespace kwb.UI;

/// <summary>The rewards of a won wave. The next day waits until it is closed.</summary>
public sealed class WinWavePopup : Panel
{
    public Button confirmBtn = null!,
        BackgroundBtn = null!;
    public RewardRow waveRewards = null!,
        enemyDrops = null!;

    /// <summary>They lie at the mine's pit, where the hero fetches them.</summary>
    public RewardRow mineFinds = null!;

    public void SetDataWinWave(List<BaseRewardData> ItemsWaveEnd) => waveRewards.Show(ItemsWaveEnd);

    public void SetDataEnemyDrop(List<BaseRewardData> ItemsEnemyEnd) => enemyDrops.Show(ItemsEnemyEnd);

    public void ClosePopup()
    {
        HalvoTracking.Instance.Track_ClaimWave(false);
        foreach (var row in new[] { waveRewards, enemyDrops })
        {
            row.Lines.ForEach(RewardRow.ReportIncome);
            // Low, so that they pass under the dialog or the choice that opens the morning.
            row.Claim(UIUtils.SharedInstance.below_header_transform);
        }
        Hide();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        confirmBtn.AddListener(ClosePopup);
        BackgroundBtn.AddListener(ClosePopup);
        // The mine pays its finds only as it ends.
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            confirmBtn.Node.Says("INGAME_CONTINUE");
    }

    [Template("Popups/WinWavePopup")]
    private static Node Build()
    {
        var node = Ui.Popup<WinWavePopup>(
            "INGAME_WAVE_WON",
            popup =>
                Ui.Column(
                    Ui.Stack(220, 200, Ui.Rays(380), Ui.Icon("Icons/Sun", 200)),
                    RewardRow.Build(out popup.waveRewards, "INGAME_WAVE_REWARDS"),
                    RewardRow.Build(out popup.enemyDrops, "INGAME_WAVE_DROPS"),
                    RewardRow.Build(out popup.mineFinds, "INGAME_WAVE_MINED"),
                    Ui.Button(out popup.confirmBtn, "INGAME_COLLECT", Tone.Confirm).Means(Role.Onward)
                ),
            closable: false,
            width: 820
        );
        node.Require<WinWavePopup>().BackgroundBtn = Ui.Outside(node.Find("Layer/Shade")!);
        return node;
    }

    // Nothing in the game calls what follows.

    public void CloseReward()
    {
        enemyDrops.Show(null);
        waveRewards.Show(null);
    }
}
