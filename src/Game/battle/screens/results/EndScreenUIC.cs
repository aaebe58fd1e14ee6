namespace kwb.UI;

/// <summary>The end of a battle: a cover, and over it the popup of the victory or of the defeat.</summary>
public sealed class EndScreenUIC : Panel
{
    public Panel youDiedPanel = null!,
        youSurvivedPanel = null!,
        screenCoverPanel = null!;

    protected override Node Layer => GameUI.SharedInstance.EndGameTransform;

    /// <summary>Reports the battle's end as it is decided: who quits before this screen comes is paid, too.</summary>
    public void Settle(bool survived) =>
        PanelOf(survived).Node.GetInChildren<ResultPopup>(includeInactive: true)!.Settle();

    public void Show(bool survived)
    {
        screenCoverPanel.Show();
        Clock.Scale = 1;
        BattleGemController.Instance.UseGemOnWinWave(null);
        // The town has fought on until now, and the screen tells of that, too.
        BattleDeeds.Report();
        PanelOf(survived).Show();
    }

    /// <summary>The cover stays: callers hide the screen's layer, or leave the scene.</summary>
    public override void Hide()
    {
        youSurvivedPanel.Hide();
        youDiedPanel.Hide();
        var closed = closeCallback;
        closeCallback = null;
        closed?.Invoke();
    }

    private Panel PanelOf(bool survived) => survived ? youSurvivedPanel : youDiedPanel;

    [Template("Popups/EndScreenUIC")]
    private static Node Build() =>
        Ui.Panel<EndScreenUIC>(screen =>
                Ui.Layer(
                    Ui.Panel<Panel>(_ => Ui.Shade()).As(out screen.screenCoverPanel),
                    Ui.Panel<Panel>(_ => VictoryPopup.Build().With(new Covered()))
                        .As(out screen.youSurvivedPanel)
                        .Hidden(),
                    Ui.Panel<Panel>(_ => DefeatPopup.Build().With(new Covered())).As(out screen.youDiedPanel).Hidden()
                )
            )
            .Hidden();
}
