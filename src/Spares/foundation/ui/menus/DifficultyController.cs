/*
 * Keeps a difficulty between zero and the highest unlocked level, and writes it to Loadout as well
 * as to the labels. The arrows, steering and RefreshText all go through SetDifficulty, which
 * clamps and redraws. Init has to come first, because until then the highest level is zero and
 * every choice falls back to it.
 */
namespace kwb.UI;

/// <summary>
/// Chooses one of the unlocked difficulty levels, by its arrows or by steering while it has the focus.
/// </summary>
public sealed class DifficultyController : Component, IFocusListener
{
    private const float Tilt = 0.5f;

    public Label labelText = null!,
        descriptionText = null!,
        unlockText = null!;
    public DifficultyModList modList = new();
    public LocalizedString darknessLabel = new("darkness_label");

    private int _maxDiffictuly;
    private bool hasFocus;
    private int lastTilt;

    public int difficulty { get; private set; }

    public static Node Build(out DifficultyController built) =>
        Ui.Piece(
            out built,
            chooser =>
            {
                var arrows = Ui.Row(
                    Ui.IconButton(out var easier, "Icons/Left"),
                    Ui.Heading(out chooser.labelText).Wide(),
                    Ui.IconButton(out var harder, "Icons/Right")
                );
                easier.Clicked.Wire(chooser.DecreaseDifficulty);
                harder.Clicked.Wire(chooser.IncreaseDifficulty);
                return Ui.Card(
                        Ui.Column(arrows, Ui.Body(out chooser.descriptionText), Ui.Small(out chooser.unlockText))
                    )
                    .Clickable(out var card);
            }
        );

    public void Init(int maxDiff)
    {
        // The maximum is assigned before the call runs, so the clamp already uses it and the
        // highest unlocked level starts out chosen.
        SetDifficulty(_maxDiffictuly = maxDiff);
        // Level 0 is an entry of its own, so with 11 entries the highest level is 10.
        unlockText.Text = LOCHelper.Format("UI_UNLOCKED_OF", maxDiff, modList.mods.Length - 1);
    }

    public void SetDifficulty(int diff)
    {
        // Going past either end stays there: with a maximum of 3, asking for 4 gives 3 and asking
        // for -1 gives 0.
        difficulty = Loadout.difficultyLevel = Maths.Clamp(diff, 0, _maxDiffictuly);
        labelText.Text = $"{darknessLabel.Text} {difficulty}";
        descriptionText.Text = modList.mods[difficulty].description;
    }

    public void IncreaseDifficulty() => SetDifficulty(difficulty + 1);

    public void DecreaseDifficulty() => SetDifficulty(difficulty - 1);

    public void RefreshText() => SetDifficulty(difficulty);

    void IFocusListener.OnFocus() => hasFocus = true;

    void IFocusListener.OnBlur() => hasFocus = false;

    protected override void OnFrame()
    {
        var tilt = Input.Move.X switch
        {
            > Tilt => 1,
            < -Tilt => -1,
            _ => 0,
        };
        // Only a new direction counts, so holding the stick over moves one level; it must return
        // to the middle or swing across to move again.
        if (hasFocus && tilt != 0 && tilt != lastTilt)
            SetDifficulty(difficulty + tilt);
        // Recorded without focus too, so a stick already held when the focus arrives does not
        // change the level.
        lastTilt = tilt;
    }
}
