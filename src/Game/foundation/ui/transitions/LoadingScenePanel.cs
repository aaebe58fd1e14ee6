/*
 * Covers the screen during loading with one of three pictures and a line of advice. The look
 * travels through a saved preference: OnSetLoadingPanel writes it and calls Show, which reads it,
 * switches the three nodes and then puts the usual look back for next time. Only the second look
 * has a changing tip, which ShowNextTip takes in turn from a saved counter; the other two keep the
 * text that Build gave them.
 */
namespace kwb;

/// <summary>The loading screen. It has three looks, and shows the second unless another was chosen just before.</summary>
public sealed class LoadingScenePanel : Panel
{
    private const string LookPreference = "Type_Loading_Panel";
    private const string TipPreference = "LoadingTip";
    private const int UsualLook = 1;

    /// <summary>The last one speaks of what a newcomer has yet to meet.</summary>
    private const int Tips = 8;

    public Node Loading1 = null!,
        Loading2 = null!,
        Loading3 = null!;
    public Label usualTip = null!;

    public int typeLoading
    {
        get => Prefs.GetInt(LookPreference);
        set => Prefs.SetInt(LookPreference, value);
    }

    public void OnSetLoadingPanel(int type)
    {
        typeLoading = type;
        Show();
    }

    public override void Show()
    {
        Loading1.SetActive(typeLoading == 0);
        Loading2.SetActive(typeLoading == 1);
        Loading3.SetActive(typeLoading == 2);
        // Must follow the three switches above, which read the same preference; resetting it
        // earlier would lose the chosen look.
        typeLoading = UsualLook;
        ShowNextTip();
        base.Show();
    }

    private void ShowNextTip()
    {
        // The remainder makes the counter wrap, and leaves out the last tip until endStage is
        // true. A saved 7 gives 7 % 7 = 0 before that and 7 % 8 = 7 after it. The counter moves on
        // even when a look without usualTip is showing.
        var tip =
            Prefs.GetInt(TipPreference) % (GameDataManager.LoginData is { dataStage.endStage: true } ? Tips : Tips - 1);
        usualTip.Node.Says($"UI_LOADING_TIP_{tip}");
        Prefs.SetInt(TipPreference, tip + 1);
    }

    [Template("Popups/LoadingScenePanel")]
    private static Node Build() =>
        Ui.Panel<LoadingScenePanel>(panel =>
            Ui.Layer(
                panel.Loading1 = Look(Ui.Backdrop("Transitions/Day"), "UI_LOADING_TIP_0", out _),
                panel.Loading2 = Look(
                    Ui.Layer(Lakeside.Sky(), Lakeside.Land()),
                    "UI_LOADING_TIP_1",
                    out panel.usualTip
                ),
                panel.Loading3 = Look(Ui.Backdrop("Transitions/Night"), "UI_LOADING_TIP_2", out _),
                Ui.Row(Ui.Icon("Icons/Spinner", 72).Spinning(), Ui.Title("UI_LOADING")).At(Spot.Bottom, 0, 340)
            )
        );

    private static Node Look(Node picture, string tipKey, out Label tip)
    {
        var text = Ui.Body(tipKey).Light();
        tip = text.Require<Label>();
        return Ui.Layer(picture, Ui.Plate(text).Width(900).At(Spot.Bottom, 0, 150));
    }
}
