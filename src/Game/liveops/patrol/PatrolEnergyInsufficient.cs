/*
 * Tells the player how much energy is missing for a quick patrol and leads on to the refills.
 * PopupQuickPatrol.GetReward hides its own popup and opens this one, Show works out the shortfall,
 * and the button calls GoNow, which closes the patrol panel too.
 */
namespace kwb;

/// <summary>Says how much energy a quick patrol lacks.</summary>
public sealed class PatrolEnergyInsufficient : Panel, IBrowsingPopup
{
    public Label descriptionText = null!;
    public Button goNowBtn = null!;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        // Worked out once per opening: 9 energy against a cost of 15 reads 6. GetReward comes here
        // only below the cost, so the number is then at least 1.
        descriptionText.Text = LOCHelper.Format(
            "MENU_DESCRIPTION_INSUFFICENT",
            PopupQuickPatrol.EnergyCost - GameDataManager.LoginData.energy
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        goNowBtn.AddListener(GoNow);
    }

    private void GoNow()
    {
        Hide();
        UIUtils.SharedInstance.HidePopup<PatrolPanel>();
        // The town has no energy button in view, so the refills open from here.
        UIUtils.SharedInstance.ShowPopup<EnergyPanel>();
    }

    [Template("Popups/PatrolEnergyInsufficient")]
    private static Node Build() =>
        Ui.Popup<PatrolEnergyInsufficient>(
            "PATROL_TIRED",
            popup =>
                Ui.Column(
                    Ui.Stack(240, 220, Ui.Glow(300), Ui.Icon("Energy/Flask", 200)),
                    Ui.Body(out popup.descriptionText),
                    Ui.Button(out popup.goNowBtn, "PATROL_GO_NOW", Tone.Confirm)
                ),
            width: 820
        );
}
