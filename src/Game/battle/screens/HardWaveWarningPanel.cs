/*
 * Every setup call hides the panel at once, so no kind of wave leaves it on screen.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class HardWaveWarningPanel : Panel
{
    public void SetupHardWave() => Hide();

    public void SetupFinalWave() => Hide();

    public void SetupBossWave() => Hide();

    [Template("Popups/HardWaveWarningPanel")]
    private static Node Build() => Ui.Panel<HardWaveWarningPanel>(_ => Ui.Layer());
}
