namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class WinWavePopup : Panel
{
    public List<BaseRewardData> waveRewards = [];

    public void SetDataWinWave(List<BaseRewardData> rewards) => waveRewards = rewards;

    public void SetDataEnemyDrop(List<BaseRewardData> drops) { }

    [Template("Popups/WinWavePopup")]
    private static Node Build() => Ui.Popup<WinWavePopup>(null, _ => Ui.Icon("Icons/Sun"));
}
