/*
 * Offers the part types as a row of buttons and keeps the chosen one in Type. A tap or a caller's
 * Choose stores the type, updates the texts, folds the row and raises Chosen; the lists that
 * subscribe then read Type and fill themselves. Keys, choices and the type numbers share one
 * order, which Build and OnCreate rely on.
 */
namespace kwb;

/// <summary>A button that unfolds the choice between all parts, those for attack and those for defense.</summary>
public sealed class TechPartFilter : Component
{
    /// <summary>By the type that each lets through.</summary>
    private static readonly string[] Keys = ["PART_ALL", "PART_ATK", "PART_DEF"];

    public Button filterBtn = null!;
    public Label statusText = null!;
    public Node contentFilter = null!;
    public List<Button> choices = [];

    /// <summary>Raised by a tap and by <see cref="Choose"/>.</summary>
    public readonly Signal Chosen = new();

    public int Type { get; private set; }

    /// <summary>
    /// Takes 0 to 2, an index into Keys; another number throws after Type has already changed.
    /// Choosing the current type again still raises Chosen, which the panels use to reload on
    /// opening.
    /// </summary>
    public void Choose(int type)
    {
        Type = type;
        LOCHelper.SetLOCTextAndFontByKey(statusText, Keys[type]);
        Ui.ShowChosen(choices, type);
        Unfold(false);
        Chosen.Invoke();
    }

    protected override void OnCreate()
    {
        // Lights the starting choice without raising Chosen, so no list is filled until Choose is
        // called.
        Ui.ShowChosen(choices, Type);
        filterBtn.AddListener(() => Unfold(!contentFilter.ActiveSelf));
        foreach (var (type, choice) in choices.Index())
            choice.AddListener(() => Choose(type));
    }

    /// <summary>Unfolded, the lit choice says what the button says otherwise.</summary>
    private void Unfold(bool isUnfolded)
    {
        contentFilter.SetActive(isUnfolded);
        statusText.Node.SetActive(!isUnfolded);
    }

    public static Node Build(out TechPartFilter built) =>
        Ui.Piece(
            out built,
            filter =>
            {
                filter.contentFilter = Ui.Row().Gap(8).Hug().Hidden();
                foreach (var key in Keys)
                {
                    // Built in the order of Keys, so that a button's place in choices is the type
                    // it chooses.
                    filter.contentFilter.With(Ui.Button(out var choice, key, field: key).Compact().Width(190));
                    filter.choices.Add(choice);
                }
                return Ui.Row(
                        Ui.Button(
                                out filter.filterBtn,
                                Tone.Neutral,
                                Ui.Row(Ui.Icon("TechParts/Filter", 68), Ui.Number(out filter.statusText)).Gap(10)
                            )
                            .Compact(),
                        filter.contentFilter
                    )
                    .Gap(16)
                    .Align(Spot.Left);
            }
        );
}
