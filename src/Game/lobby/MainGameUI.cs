namespace kwb.UI;

// TODO(lobby): a stand-in.
public class MainGameUI : Component
{
    public void SetWaveContent(int current_wave, int total_wave) { }
}
