namespace kwb;

/// <summary>The button of the mount's skill, with a ring for the time left and a shade for the cool-down.</summary>
public sealed class MountSkillButton : Component
{
    private const float Size = 176;

    public Button btn_active = null!;
    public Image img_preview = null!;
    public Image img_skill_cooldown = null!;
    public Label txt_skill_cooldown = null!;
    public Node go_duration = null!;
    public Image img_duration_cooldown = null!;
    public Label txt_duration_cooldown = null!;

    private float skill_duration = 6;

    /// <summary>Hidden, and placed above the ultimate's button.</summary>
    public static Node Build(out MountSkillButton built)
    {
        var view = built = new MountSkillButton();
        var node = Ui.Icon(out view.img_preview, $"skill_{MountId.Horse}", Size)
            .Clickable(out view.btn_active)
            .At(Spot.BottomRight, -86, 410)
            .With(view)
            .With(
                Ui.Icon(out view.img_skill_cooldown, "Ultimate/Shade", Size)
                    .With(Ui.Title(out view.txt_skill_cooldown)),
                Ui.Icon("Ultimate/Track", Size + 32)
                    .With(
                        Ui.Icon(out view.img_duration_cooldown, "Ultimate/Ring", Size + 32),
                        Ui.Title(out view.txt_duration_cooldown)
                    )
                    .As(out view.go_duration)
            );
        view.img_skill_cooldown.Radial = view.img_duration_cooldown.Radial = true;
        return node.Hidden();
    }

    public void SetupUI(MountConfig mount)
    {
        img_preview.Sprite = mount.skill_preview;
        ResetUI();
    }

    public void OnSkillStart(float duration)
    {
        skill_duration = duration;
        ResetUI();
        go_duration.Show();
        OnSkillUpdate(duration);
    }

    /// <param name="timer">Seconds left.</param>
    public void OnSkillUpdate(float timer) =>
        (txt_duration_cooldown.Text, img_duration_cooldown.Fill) = (
            NumberText.Of(Maths.Ceiling(timer)),
            Maths.InverseLerp(0, skill_duration, timer)
        );

    public void ShowCooldown(float secondsLeft, float seconds)
    {
        go_duration.Hide();
        img_skill_cooldown.Node.Show();
        (txt_skill_cooldown.Text, img_skill_cooldown.Fill) = (
            NumberText.Of(Maths.Ceiling(secondsLeft)),
            secondsLeft / seconds
        );
    }

    public void ResetUI()
    {
        img_skill_cooldown.Node.Hide();
        go_duration.Hide();
    }
}
