namespace kwb.UI;

/// <summary>The top bar: wood, gold and gems, the wave counter with the coming wave's wood, and the pause button.</summary>
public sealed class TopUI : Component
{
    /// <summary>Slim enough to hide no plot in the north, with the experience bar at its side or, in a wide window, below.</summary>
    private static readonly Vector2 WavePlate = new(530, 48);

    /// <summary>Canvas units beside the column from which the purses leave the middle of the top, and still hide no plot.</summary>
    public const float FreeTopMargin = 800;

    /// <summary>Canvas units that it takes up in the middle of the top.</summary>
    public static float Height => WindowLayer.HasBeside(FreeTopMargin) ? 0 : 146;

    public Label txt_gem = null!,
        txt_wood = null!,
        txt_gold = null!;
    public Label txt_current_wave = null!,
        txt_next_wave_wood = null!,
        txt_final_wave = null!;
    public Button btn_pause = null!;
    public Node inforBar = null!,
        wavePlate = null!;
    public Button moreGem = null!,
        moreGold = null!;
    public Node plusGem = null!,
        plusGold = null!;
    public WoodLoanFlight loanFlight = null!;

    /// <summary>How far a loan dips below its straight path, by seconds of flight.</summary>
    public Curve y_curve = Curve.Smooth((0, 0), (0.4f, 0.5f), (0.8f, 0));

    private float nextWaveWood;
    private bool isFinalWave;

    private static bool IsPastFirstStage => GameDataManager.LoginData.dataStage.idStageCurrent > StageIds.First;

    public static Node Build(out TopUI bar) =>
        Ui.Piece(
            out bar,
            top =>
                Ui.Layer(
                    top.inforBar = Ui.WindowLayer(
                        Purse(out top.txt_wood, "Icons/Wood", 0),
                        Purse(out top.txt_gold, Theme.IconOf(ResourceType.Gold), 1)
                            .With(Plus(out top.plusGold))
                            .Clickable(out top.moreGold),
                        Purse(out top.txt_gem, Theme.IconOf(ResourceType.Gem), 2)
                            .With(Plus(out top.plusGem))
                            .Clickable(out top.moreGem),
                        top.wavePlate = Ui.Plate(
                                Ui.Row(
                                        Ui.Title(out top.txt_current_wave).TextScale(0.6f),
                                        Ui.Number(out top.txt_next_wave_wood).TextScale(0.9f).Tinted(Theme.DeepPaper),
                                        Ui.Number(out top.txt_final_wave).TextScale(0.9f).Tinted(Tone.Accent)
                                    )
                                    .Gap(14)
                            )
                            .Pad(12, 0)
                            .Set<Image>(plate => plate.BlocksPointer = false)
                            .Size(WavePlate.X, WavePlate.Y)
                            .At(Spot.Top, -231, -94)
                            .InWideWindow(Spot.TopLeft, 16, -16)
                            .With(new HudPiece())
                            .Hidden()
                    ),
                    Ui.WindowLayer(
                        Ui.IconButton(out top.btn_pause, "Icons/Pause")
                            .At(Spot.TopRight, -24, -18)
                            .With(new HudPiece())
                            .Hidden()
                    ),
                    WoodLoanFlight.Build(out top.loanFlight, top, startBelowTop: 190)
                )
        );

    /// <summary>The figure includes what has been picked up and not yet claimed.</summary>
    public void UpdateGemText() =>
        txt_gem.Text = UtilityGame.ConvertKMT(GameDataManager.LoginData.gem + BattlePickups.Pending(ItemIds.Gem));

    public void UpdateWoodText(float wood) => txt_wood.Text = $"{Maths.Ceiling(wood)}";

    public void UpdateGoldText()
    {
        txt_gold.Text = UtilityGame.ConvertKMT(
            GameDataManager.LoginData.gold
                + BattlePickups.Pending(ItemIds.Gold)
                + (Scene.Sole<MinesController>()?.unpaidGold ?? 0)
        );
        TitleScreenController.Instance?.bottomTabGroup.UpdateNotificationEvolveBottom();
    }

    public void ShowBtnInteractiveNight(bool isActive)
    {
        // A mode has no tabs, so by day too its pause menu is the way out.
        btn_pause.Node.SetActive(isActive || !GameDataManager.IsCampaign);
        LeadToShop(!isActive && IsPastFirstStage && GameDataManager.IsCampaign);
    }

    public void SetWaveContent(int current_wave, int total_wave, float wood)
    {
        isFinalWave = current_wave == total_wave;
        LOCHelper.SetTextAndLOCFont(txt_current_wave, LOCHelper.Format("INGAME_WAVE", $"{current_wave}/{total_wave}"));
        wavePlate.Show();
        UpdateNextWaveWoodText(wood);
        ShowWaveLine();
    }

    public void SetWaveContentActive(bool active) => MapInitializer.instance.LoadPositionBuffButton(active);

    public void UpdateNextWaveWoodText(float text_wood) => WriteNextWaveWood(nextWaveWood = text_wood);

    public void HideInfor() => inforBar.Hide();

    public void ShowInfor() => inforBar.Show();

    public void HideBtnPause() => btn_pause.Hide();

    protected override void OnCreate()
    {
        moreGem.Clicked.Add(() => OpenShop(ScreenType.GemPackShop));
        moreGold.Clicked.Add(() => OpenShop(ScreenType.GoldPackShop));
        LeadToShop(false);
    }

    protected override void OnFirstFrame()
    {
        UpdateGemText();
        UpdateGoldText();
    }

    /// <summary>
    /// In a row at the top or, in a wide window, one below the other beside the buttons there, since enemies come from the
    /// north. Its ground stays, or a pad's price behind it would read like more digits.
    /// </summary>
    private static Node Purse(out Label amount, string icon, int place)
    {
        var pill = Ui.Pill(out amount, icon, 230)
            .At(Spot.Top, 261 * (place - 1), -16)
            .InWideWindow(Spot.TopRight, -184, -18 - 78 * place, margin: FreeTopMargin)
            .With(new HudPiece());
        // Clear of the plus.
        amount.Node.Fill(new Padding(62, 0, 48, 0));
        return pill;
    }

    private static Node Plus(out Node plus) =>
        plus = Ui.Surface("Plus", "Ui/Button/Confirm", Color.White)
            .Set<Image>(face => face.DetailScale = 0.5f)
            .Size(58, 58)
            .With(Ui.Icon("Icons/Plus", 42).At(Spot.Centre, 0, 2))
            .On(Spot.Right, -14)
            .Gradual()
            .Hidden();

    private static void OpenShop(ScreenType section)
    {
        if (
            LevelManager.Current is { nightMode: false }
            && IsPastFirstStage
            // The tabs are the only way out of the shop, and a mode has none.
            && TitleScreenController.Instance.bottomTabGroup.Node.IsActive
            && !GameController.instance.npcTutorialPanel.Node.IsActive
        )
        {
            TitleScreenController.Instance.ShowpanelByType(section);
        }
    }

    /// <summary>Gold and gems are buttons while they wear a plus.</summary>
    private void LeadToShop(bool leads)
    {
        plusGem.SetActive(leads);
        plusGold.SetActive(leads);
        (moreGem.Enabled, moreGold.Enabled) = (leads, leads);
    }

    private void WriteNextWaveWood(float wood) =>
        LOCHelper.SetTextAndLOCFont(txt_next_wave_wood, LOCHelper.Format("INGAME_NEXT_WAVE", wood));

    private void ShowWaveLine()
    {
        LOCHelper.SetLOCTextAndFontByKey(txt_final_wave, "INGAME_FINAL_WAVE");
        txt_final_wave.Node.SetActive(isFinalWave);
        txt_next_wave_wood.Node.SetActive(!isFinalWave);
        SetWaveContentActive(!isFinalWave);
    }

    // Nothing in the game calls what follows.

    /// <summary>Wood that a loan moves in one physics step.</summary>
    private const int LoanStep = 5;

    /// <summary>Pays some of the coming wave's wood in advance.</summary>
    public void ShowAnimWoodLoaning(int loaning) => Run(LendWood(loaning));

    private IEnumerator<Wait> LendWood(int loaning)
    {
        yield return Wait.EndOfFrame;
        var left = nextWaveWood;
        loanFlight.Fly(loaning, y_curve, linger: 0);
        ShowWaveLine();
        for (var counted = 0; !isFinalWave && counted < loaning; counted += LoanStep)
        {
            WriteNextWaveWood(left -= LoanStep);
            yield return Wait.Step;
        }
        yield return Wait.Seconds(0.3f);
        for (var paid = 0; paid < loaning; paid += LoanStep)
        {
            GameController.instance.playerWood.GainWood(LoanStep);
            yield return Wait.Step;
        }
    }
}
