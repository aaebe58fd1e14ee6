namespace kwb.UI;

/// <summary>A challenge mode's own screen: a place that fills the window, drawn from the stored state of the mode.</summary>
public abstract class ModeScreen : Panel, IBrowsingPopup
{
    /// <summary>Canvas units.</summary>
    private const float HeaderRoom = 130,
        Margin = 48;
    private const float SpringSeconds = 0.2f;

    /// <summary>Canvas units between its margins.</summary>
    protected static readonly float Width = Viewport.Canvas.X - 2 * Margin;

    protected override Node Layer => UIUtils.SharedInstance.below_header_transform;

    /// <summary>Draws the stored state.</summary>
    public abstract void Fill();

    /// <summary>Shows a screen once its state has come.</summary>
    protected static void Open<T>(Action<Action?, Action?> fetch, Action? shown = null)
        where T : ModeScreen
    {
        Lobby.OpenWithAnswer(fetch, Show);

        void Show()
        {
            if (UIUtils.SharedInstance.GetPopup<T>().active)
                return;
            UIUtils.SharedInstance.ShowPopup<T>();
            shown?.Invoke();
        }
    }

    /// <summary>Announces a feature that has opened while the player was here.</summary>
    protected static void AnnounceFeatures()
    {
        if (
            GameDataManager.LoginData.gameFeatureList?.Exists(gate => gate.featureStatus == GameFeatureStatus.UNLOCK)
            == true
        )
            TutorialManager.Instance.OnCheckUnlockFeature();
    }

    protected static Tween Spring(Node piece) => piece.ScaleTo(1, SpringSeconds).Eased(Ease.InOutBack);

    /// <summary>"Left today: 2", red when none is.</summary>
    protected static string VideosLeftText(int count) =>
        LOCHelper.Format(
            "METEOR_FALL_ADS_PLAY",
            count < 1 ? $"<color=red>{count}</color>" : $"<color=white>{count}</color>"
        );

    /// <param name="place">Names its backdrop.</param>
    /// <param name="overlays">Its own small popups.</param>
    protected Node Compose(string place, Node title, Node body, params ReadOnlySpan<Node?> overlays) =>
        Ui.Layer(
                Ui.Backdrop($"Modes/Place/{place}"),
                Ui.Row(title).At(Spot.Top, 0, -HeaderRoom),
                body.Fill(new Padding(Margin, HeaderRoom + 160, Margin, 190)),
                Ui.WindowLayer(Ui.BackButton(out closeButton, 128).At(Spot.BottomLeft, 40, 36))
            )
            .With(overlays);

    /// <summary>A small window over the screen, hidden. Its owner wires the cross.</summary>
    protected static Node Sheet(out Node sheet, out Button close, string titleKey, params ReadOnlySpan<Node?> body) =>
        sheet = Ui.Shaded(
                Ui.Window(body).Width(920).Headed(Ui.Ribbon(titleKey)).With(Ui.CloseButton(out close, "closeSheetBtn"))
            )
            .Hidden();
}
