namespace kwb.UI;

/// <summary>Warns of a huge wave, a boss or the final wave, and hides by itself. It never takes the pointer.</summary>
public sealed class HardWaveWarningPanel : Panel
{
    public Label txt_description = null!;

    public Group notice = null!;

    /// <summary>Seconds in which it fades at the end.</summary>
    private const float Fading = 0.3f;

    private Routine? hiding;
    private float endsAt;

    protected override Node Layer => UIUtils.SharedInstance.below_header_transform;

    /// <param name="bounds">In screen space.</param>
    public static bool LiesOver(Rect bounds) =>
        UIUtils.SharedInstance.isPopupActive<HardWaveWarningPanel>()
        && UIUtils.SharedInstance.GetPopup<HardWaveWarningPanel>().notice.Box.ScreenBounds.Overlaps(bounds);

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
        notice.Alpha = GameController.instance.powerupMenuPanel.Node.IsActive
            ? 0
            : Maths.Clamp01((endsAt - Clock.Time) / Fading);

    [Template("Popups/HardWaveWarningPanel")]
    private static Node Build() =>
        Ui.Panel<HardWaveWarningPanel>(panel =>
            Ui.Ribbon(out panel.txt_description, Tone.Danger)
                .With(Ui.Icon("Battle/Warning", 130).Pulsing().On(Spot.Left, 45, 20))
                .At(Spot.Bottom)
                .PopsIn()
                .Grouped(out panel.notice)
                .With(new HudPiece())
        );

    /// <summary>Near the window's lower edge, clear of the buttons there and of a low <see cref="Banner"/>.</summary>
    private void Place()
    {
        var (spot, x, y) = (Battlefield.IsNight, WindowLayer.IsWindowWide) switch
        {
            (true, true) => (Spot.Bottom, 0, 340),
            (true, false) => (Spot.BottomLeft, 30, 10),
            (false, _) => (Spot.Bottom, 0, 400),
        };
        notice.Node.At(spot, x, y);
    }

    private void Warn(string key, SoundName sound, float seconds)
    {
        AudioManager.Instance.PlaySound(sound);
        Place();
        LOCHelper.SetLOCTextAndFontByKey(txt_description, key);
        // A wave that is both huge and a boss's has a second warning as the first one runs out.
        hiding?.Stop();
        endsAt = Clock.Time + seconds;
        hiding = this.StartDelayMethod(seconds, UIUtils.SharedInstance.HidePopup<HardWaveWarningPanel>);
    }
}
