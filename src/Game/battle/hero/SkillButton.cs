/*
 * Shows a skill's icon under a shade that displays the cool-down. Build makes the node and fills
 * the component's fields; afterwards ShowCooldown, ShowHeld and ResetUI switch the shade between
 * its states.
 */
namespace kwb;

/// <summary>The button of a skill, with a shade for the cool-down.</summary>
public class SkillButton : Component
{
    protected const float Size = 176;

    /// <summary>From one to the next above it.</summary>
    public const float Spacing = Size + 40;

    public Button btn_active = null!;
    public Image img_preview = null!;
    public Image img_skill_cooldown = null!;
    public Label txt_skill_cooldown = null!;

    /// <summary>Hidden.</summary>
    public static Node Build<T>(out T built, string picture, Key key)
        where T : SkillButton, new()
    {
        // Created first because the calls below fill its fields through out arguments. Overlay
        // runs after the icon, button and shade are made, so an override can use them.
        var view = built = new T();
        var node = Ui.Icon(out view.img_preview, picture, Size)
            .Clickable(out view.btn_active)
            .With(view)
            .With(
                Ui.Icon(out view.img_skill_cooldown, "Ultimate/Shade", Size)
                    .With(Ui.Title(out view.txt_skill_cooldown))
                    .Gradual()
                    .Hidden(),
                view.Overlay(),
                KeySign.Build(key)
            );
        view.img_skill_cooldown.Radial = true;
        return node.Hidden();
    }

    /// <summary>
    /// With 2.5 of 10 seconds left, the label reads 3 and the shade is a quarter full. The full
    /// length must be above zero, as it divides.
    /// </summary>
    public virtual void ShowCooldown(float secondsLeft, float seconds)
    {
        img_skill_cooldown.Node.Show();
        (txt_skill_cooldown.Text, img_skill_cooldown.Fill) = (
            NumberText.Of(Maths.Ceiling(secondsLeft)),
            secondsLeft / seconds
        );
    }

    /// <summary>Ready, but something else holds the hero.</summary>
    public void ShowHeld()
    {
        img_skill_cooldown.Node.Show();
        (txt_skill_cooldown.Text, img_skill_cooldown.Fill) = ("", 1);
    }

    /// <summary>
    /// The label is a child of the shade and vanishes with it.
    /// </summary>
    public virtual void ResetUI() => img_skill_cooldown.Node.Hide();

    /// <summary>What lies over the shade.</summary>
    protected virtual Node? Overlay() => null;
}
