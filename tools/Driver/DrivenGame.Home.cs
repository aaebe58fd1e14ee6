namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>Taps one of the home screen's buttons, through the tray if it lies there.</summary>
    public void TapHome(Button button)
    {
        var buttons = Lobby.mainGameUI.buttons;
        RunUntil(() => button.Node.ActiveSelf, 2);
        RunFrames(2);
        if (!button.Node.IsActive)
        {
            Tap(buttons.trayBtn.Box.ScreenBounds.Center);
            RunFor(0.5f);
        }
        Tap(button.Box.ScreenBounds.Center);
    }
}
