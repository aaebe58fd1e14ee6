/*
 * Builds a framed icon with a number at its corner and a button, and fills it from either a skill
 * or a powerup. Build wires the parts into the fields; the Show overloads then set sprites and
 * text and remember what they were given.
 */
namespace kwb.UI;

/// <summary>One of the hero's skills with its level, or the place for one.</summary>
public sealed class SkillIcon : Component
{
    public Image frame = null!,
        icon = null!;
    public Label level = null!;
    public Button button = null!;

    public SkillData? skill { get; private set; }

    /// <summary>In place of a skill.</summary>
    public Powerup? powerup { get; private set; }

    public static Node Build(float size) =>
        Ui.Piece<SkillIcon>(place =>
            Ui.IconFrame(out place.frame, out place.icon, size: size)
                .With(Ui.Number(out place.level).TextScale(size / 100).On(Spot.BottomRight, -size / 8, size / 8))
                .Clickable(out place.button)
        );

    public static Tone ToneOf(SkillData skill) =>
        skill switch
        {
            EvoSkill => Tone.Epic,
            RewardSkill => Tone.Gold,
            PassiveEffects => Tone.Confirm,
            _ => Tone.Primary,
        };

    public void Show(Powerup held)
    {
        powerup = held;
        (frame.Sprite, icon.Sprite, level.Text) = (Theme.Frame(Tone.Gold), held.icon, "");
        Node.Show();
    }

    public void Show(SkillData? held, bool isLocked)
    {
        skill = held;
        button.Enabled = held is not null;
        frame.Sprite = Theme.Frame(held is null ? Tone.Muted : ToneOf(held));
        // A held skill's own sprite wins; an empty place gets the lock if it is locked, and
        // otherwise null, for which the next line hides the icon node.
        icon.Sprite = held?.GetSprite() ?? (isLocked ? Art.Get("Icons/Lock") : null);
        icon.Node.SetActive(icon.Sprite is not null);
        // An EvoSkill shows no number, whatever its level.
        level.Text = held is null or EvoSkill ? "" : $"{held.currentLevel}";
    }
}
