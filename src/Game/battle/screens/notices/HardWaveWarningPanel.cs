namespace kwb.UI;

/// <summary>Warns of a huge wave, a boss or the final wave, and hides by itself. It never takes the pointer.</summary>
public sealed class HardWaveWarningPanel : Panel
{
    public Label txt_description = null!;

    public Group notice = null!;

    private Routine? hiding;

    public override void Show()
    {
        base.Show();
        interactable = false;
        AudioManager.Instance.PlaySound(SoundName.Warning_Sign);
    }

    public void SetupHardWave() => Warn("INGAME_HUGE_WAVE", SoundName.Warning_Hard_Wave, 5);

    public void SetupFinalWave() => Warn("INGAME_FINAL_WAVE", SoundName.Warning_Last_Wave, 3);

    public void SetupBossWave() => Warn("INGAME_BOSS_WAVE", SoundName.Warning_Boss, 3);

    /// <summary>The final wave is announced by day, when the player may already be building.</summary>
    protected override void OnLateFrame() =>
        notice.Alpha = GameController.instance.powerupMenuPanel.Node.IsActive ? 0 : 1;

    [Template("Popups/HardWaveWarningPanel")]
    private static Node Build() =>
        Ui.Panel<HardWaveWarningPanel>(panel =>
            Ui.Column(Ui.Icon("Battle/Warning", 170).Pulsing(), Ui.Ribbon(out panel.txt_description, Tone.Danger))
                .Gap(0)
                .At(Spot.Centre, 0, -300)
                .PopsIn()
                .Grouped(out panel.notice)
        );

    private void Warn(string key, SoundName sound, float seconds)
    {
        AudioManager.Instance.PlaySound(sound);
        LOCHelper.SetLOCTextAndFontByKey(txt_description, key);
        // A wave that is both huge and a boss's has a second warning as the first one runs out.
        hiding?.Stop();
        hiding = this.StartDelayMethod(seconds, UIUtils.SharedInstance.HidePopup<HardWaveWarningPanel>);
    }
}
