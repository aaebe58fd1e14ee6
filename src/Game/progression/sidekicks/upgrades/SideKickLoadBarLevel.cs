/*
 * Draws the progress as pages of 60 levels, with a star at every LevelsToAPassive levels. Build
 * places the stars and collects their labels; InitDataLevel then finds the page of the current
 * level and rewrites the labels and the fill. It also keeps the id, by which the preview button
 * opens the passives.
 */
using static kwb.SideKickReports;

namespace kwb;

/// <summary>The way to the next passives, a page of levels at a time.</summary>
public sealed class SideKickLoadBarLevel : Component
{
    /// <summary>The levels on a page.</summary>
    private const int ratioMile = 60;

    public Button passiveEffectPreviewBtn = null!;
    public Image levelLoadBar = null!;
    public List<Label> milestones = [];

    /// <summary>Keeps the last star on the paper where no button follows it.</summary>
    public Node margin = null!;
    public SideKickSkillMileStone sideKickSkillMileStone = null!;

    private int id;

    public void InitDataLevel(int levelCurrent, int id)
    {
        this.id = id;
        // Whole-number division finds the start of the page: level 75 gives 60, and a fill of 15 /
        // 60 = 0.25. The cap at MaxLevel - 1 keeps the last level from opening a page of its own
        // beyond the end.
        var first = Math.Min(levelCurrent, SideKickRules.MaxLevel - 1) / ratioMile * ratioMile;
        foreach (var (index, label) in milestones.Index())
            label.Text = $"{first + LevelsToAPassive * (index + 1)}";
        levelLoadBar.Fill = (float)(levelCurrent - first) / ratioMile;
    }

    public void OfferPreview(bool isOffered)
    {
        passiveEffectPreviewBtn.Node.SetActive(isOffered);
        margin.SetActive(!isOffered);
    }

    protected override void OnCreate() => passiveEffectPreviewBtn.AddListener(() => sideKickSkillMileStone.ShowFor(id));

    public static Node Build(out SideKickLoadBarLevel built) =>
        Ui.Piece(
            out built,
            bar =>
            {
                var track = Ui.Bar(out bar.levelLoadBar, Tone.Gold);
                for (var level = LevelsToAPassive; level <= ratioMile; level += LevelsToAPassive)
                {
                    var mark = Ui.Icon("Icons/Star", 100).With(Ui.Number(out var label).TextScale(0.75f).Nudged(0, -4));
                    // Without the cast, each star before the page's end would land at 0.
                    track.With(mark.On(new((float)level / ratioMile, 0.5f), -10));
                    // Added in rising order, since InitDataLevel works out each number from the
                    // label's index.
                    bar.milestones.Add(label);
                }
                return Ui.Row(
                        track,
                        Ui.Button(out bar.passiveEffectPreviewBtn, "SIDEKICK_PASSIVES").Compact(),
                        bar.margin = Ui.Spacer(0).Hidden()
                    )
                    .Gap(64);
            }
        );
}
