/*
 * Builds a popup whose grid has one neutral button for each entry of Cheats, in the order of the
 * array. Build discards the handles of the buttons and labels that it creates, so nothing here can
 * reach them afterwards.
 */
namespace kwb.UI;

/// <summary>The debug panel. No scene opens it, and its buttons are bound to nothing.</summary>
public sealed class CheatPanel : Panel
{
    /// <summary>
    /// Each text is both the label shown and the last argument of its button, so a new entry is
    /// enough to add a button.
    /// </summary>
    private static readonly string[] Cheats =
    [
        "Add skill",
        "Add mob",
        "Add town mod",
        "Side-kick level",
        "Experience",
        "+50 experience",
        "+100 experience",
        "God mode",
        "Win wave",
        "Lose wave",
        "Win battle",
        "Lose battle",
        "Choose stage",
        "Choose challenge",
        "Time scale",
        "Camera zoom",
        "Show ranges",
        "Debug",
        "Redraw screens",
        "Segment",
    ];

    [Template("Popups/CheatPanel")]
    private static Node Build() =>
        Ui.Popup<CheatPanel>(
            "INGAME_CHEATS",
            _ =>
                Ui.Grid(
                    2,
                    410,
                    100,
                    Array.ConvertAll(
                        Cheats,
                        cheat => Ui.Button(out var _, Tone.Neutral, Ui.Number(out var _).Shows(cheat), cheat)
                    )
                )
        );
}
