namespace kwb.UI;

/// <summary>One of a trial's modifiers, named and explained. Green helps the player, red the enemy.</summary>
public sealed class TrialRule : Component
{
    public Image frame = null!,
        icon = null!;
    public Label title = null!,
        text = null!;

    public void Set(DifficultType rule)
    {
        var modifier = LoadResourcesController.Instance.LoadDifficultyModifier((int)rule);
        frame.Sprite = Theme.Frame(modifier is { helps: true } ? Tone.Confirm : Tone.Danger);
        icon.Sprite = Art.Find($"Modes/Rule/{rule:D}");
        title.Text = LOCHelper.GetLOCText($"TRIAL_RULE_{rule}");
        text.Text = modifier?.description ?? "";
    }

    public static Node Build() =>
        Ui.Piece<TrialRule>(line =>
            Ui.Row(
                Ui.IconFrame(out line.frame, out line.icon, size: 136),
                Ui.Column(Ui.Heading(out line.title).TextScale(0.85f).Left(), Ui.Small(out line.text).Left()).Gap(0)
            )
        );
}
