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
        get => Prefs.Machine.GetInt(LookPreference);
        set => Prefs.Machine.SetInt(LookPreference, value);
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
        ShowTip();
        base.Show();
    }

    /// <summary>One load passes through several scenes, each with a panel of its own, so the tip stays until the last one hides.</summary>
    public override void Hide()
    {
        if (Node.IsActive)
            Prefs.Machine.SetInt(TipPreference, Prefs.Machine.GetInt(TipPreference) + 1);
        base.Hide();
    }

    private void ShowTip()
    {
        var tips = GameDataManager.LoginData is { dataStage.endStage: true } ? Tips : Tips - 1;
        usualTip.Node.Says($"UI_LOADING_TIP_{Prefs.Machine.GetInt(TipPreference) % tips}");
    }

    [Template("Popups/LoadingScenePanel")]
    private static Node Build() =>
        Ui.Panel<LoadingScenePanel>(panel =>
            Ui.Layer(
                Lakeside.Sky(),
                Lakeside.Land(),
                panel.Loading1 = Ui.Layer(Tip("UI_LOADING_TIP_0", out _)),
                panel.Loading2 = Ui.Layer(Tip("UI_LOADING_TIP_1", out panel.usualTip)),
                panel.Loading3 = Ui.Layer(Ui.Backdrop("Transitions/Night"), Tip("UI_LOADING_TIP_2", out _)),
                Ui.Row(Ui.Icon("Icons/Spinner", 72).Spinning(), Ui.Title("UI_LOADING")).At(Spot.Bottom, 0, 340)
            )
        );

    private static Node Tip(string key, out Label tip)
    {
        var text = Ui.Body(key).Light();
        tip = text.Require<Label>();
        return Ui.Plate(text).Width(900).At(Spot.Bottom, 0, 150);
    }
}
