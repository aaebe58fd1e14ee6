namespace kwb.UI;

/// <summary>One of a trial's modifiers, named and explained.</summary>
public sealed class TrialRule : Component
{
    public Image icon = null!;
    public Label title = null!,
        text = null!;

    public void Set(DifficultType rule)
    {
        icon.Sprite = Art.Find($"Modes/Rule/{rule:D}");
        title.Text = LOCHelper.GetLOCText($"TRIAL_RULE_{rule}");
        text.Text = LoadResourcesController.Instance.LoadDifficultyModifier((int)rule)?.description ?? "";
    }

    public static Node Build() =>
        Ui.Piece<TrialRule>(line =>
            Ui.Row(
                Ui.IconFrame(out line.icon, Tone.Danger, 136),
                Ui.Column(Ui.Heading(out line.title).TextScale(0.85f).Left(), Ui.Small(out line.text).Left()).Gap(0)
            )
        );
}
