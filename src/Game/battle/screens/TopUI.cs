/*
 * Shows the wave counter and switches the battle's pause button on and off.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class TopUI : Component
{
    public Button btn_pause = null!;
    public Label txt_wood = null!;
    public Label txt_current_wave = null!;

    public void HideBtnPause() => btn_pause.Hide();

    public void ShowBtnInteractiveNight(bool isActive) => btn_pause.Node.SetActive(isActive);

    /// <summary>
    /// Wave 3 of 10 reads as the localized label followed directly by 3/10. The wood amount does
    /// not enter the text.
    /// </summary>
    public void SetWaveContent(int current_wave, int total_wave, float wood) =>
        txt_current_wave.Text = $"{LOCHelper.GetLOCText("INGAME_WAVE")}{current_wave}/{total_wave}";

    public void UpdateGemText() { }

    public void UpdateGoldText() { }

    public void SetWaveContentActive(bool active) { }
}
