/*
 * Runs two checks whose strings are complaints: one subtracts the files that LiveCode reaches from
 * those of the game, the other has UnusedMethods compare where methods stand with who calls them.
 */
namespace Duskmere.Playtest;

/// <summary>Keeps out of the game what it never runs.</summary>
internal static class LayoutChecks
{
    [Check]
    private static IEnumerable<string> WhatTheGameNeverRunsIsASpare()
    {
        var files = SourceFile.OfTheGame;
        return from file in files.Except(LiveCode.Find(files, Dependencies.Among(files)))
            select $"Move {file} to src/Spares: nothing in the game leads to it";
    }

    /// <summary>
    /// The second list only adds callers; its own methods aren't judged.
    /// </summary>
    [Check]
    private static IEnumerable<string> WhatNothingCallsStandsApart() =>
        UnusedMethods.FindMisplaced(
            [typeof(Ui).Assembly, typeof(Ulmo).Assembly, typeof(GameApp).Assembly],
            [typeof(DrivenGame).Assembly, typeof(LayoutChecks).Assembly]
        );
}
