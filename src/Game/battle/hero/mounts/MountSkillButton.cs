/*
 * Shows the seconds left of a running skill on a ring, then gives way to the cooldown display of
 * SkillButton. MountController sets it up and drives the cooldown, while MountActiveSkill reports
 * the start and each step.
 */
namespace kwb;

/// <summary>The button of the mount's skill, with a ring for the time left.</summary>
public sealed class MountSkillButton : SkillButton
{
    public Node go_duration = null!;
    public Image img_duration_cooldown = null!;
    public Label txt_duration_cooldown = null!;

    private float skill_duration = 6;

    public void SetupUI(MountConfig mount)
    {
        img_preview.Sprite = mount.skill_preview;
        ResetUI();
    }

    public void OnSkillStart(float duration)
    {
        // Set before the first update, which measures the ring against it: with 4.5 of 6 seconds
        // left, the text says 5 and the ring is three quarters full.
        skill_duration = duration;
        ResetUI();
        // Has to follow ResetUI, which hides the ring.
        go_duration.Show();
        OnSkillUpdate(duration);
    }

    /// <param name="timer">Seconds left.</param>
    public void OnSkillUpdate(float timer) =>
        (txt_duration_cooldown.Text, img_duration_cooldown.Fill) = (
            NumberText.Of(Maths.Ceiling(timer)),
            Maths.InverseLerp(0, skill_duration, timer)
        );

    public override void ShowCooldown(float secondsLeft, float seconds)
    {
        go_duration.Hide();
        base.ShowCooldown(secondsLeft, seconds);
    }

    public override void ResetUI()
    {
        base.ResetUI();
        go_duration.Hide();
    }

    protected override Node Overlay()
    {
        var ring = Ui.Icon("Ultimate/Track", Size + 32)
            .With(Ui.Icon(out img_duration_cooldown, "Ultimate/Ring", Size + 32), Ui.Title(out txt_duration_cooldown))
            .As(out go_duration);
        img_duration_cooldown.Radial = true;
        return ring.Hidden();
    }
}
