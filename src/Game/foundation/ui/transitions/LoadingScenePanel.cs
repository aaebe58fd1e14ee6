namespace kwb;

/// <summary>The loading screen. It has three looks, and shows the second unless another was chosen just before.</summary>
public sealed class LoadingScenePanel : Panel
{
    private const string LookPreference = "Type_Loading_Panel";
    private const int UsualLook = 1;

    public Node Loading1 = null!,
        Loading2 = null!,
        Loading3 = null!;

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
        typeLoading = UsualLook;
        base.Show();
    }

    [Template("Popups/LoadingScenePanel")]
    private static Node Build() =>
        Ui.Panel<LoadingScenePanel>(panel =>
            Ui.Layer(
                panel.Loading1 = Look("Transitions/Day", "UI_LOADING_TIP_0"),
                panel.Loading2 = Look("Transitions/Dusk", "UI_LOADING_TIP_1"),
                panel.Loading3 = Look("Transitions/Night", "UI_LOADING_TIP_2"),
                Ui.Row(Ui.Icon("Icons/Spinner", 72).Spinning(), Ui.Title("UI_LOADING")).At(Spot.Bottom, 0, 340)
            )
        );

    private static Node Look(string picture, string tipKey) =>
        Ui.Layer(Ui.Backdrop(picture), Ui.Plate(Ui.Body(tipKey).Light()).Width(900).At(Spot.Bottom, 0, 150));
}
