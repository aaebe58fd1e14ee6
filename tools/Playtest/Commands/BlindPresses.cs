namespace Duskmere.Playtest;

/// <summary>
/// Presses on at a sample without a look, as who means something else does when a screen opens by itself. That must take
/// nothing: what is spent, the player has to choose.
/// </summary>
internal static class BlindPresses
{
    private const int Count = 8;

    /// <summary>Real seconds from one to the next: long enough for each to be taken.</summary>
    private const float Pause = 0.8f;

    private const string Wood = Holdings.Balance + "wood";

    public static IEnumerable<string> WithKeyboard(PlaytestGame game) => Faults(game, Key.Enter, Key.None);

    public static IEnumerable<string> WithGamepad(PlaytestGame game) => Faults(game, Key.PadSouth, Key.None);

    /// <param name="walking">A key that has been down since before the sample opened.</param>
    public static IEnumerable<string> WhileWalking(PlaytestGame game, Key walking) => Faults(game, Key.Enter, walking);

    private static IEnumerable<string> Faults(PlaytestGame game, Key press, Key held)
    {
        // Before the town there is nothing to spend.
        if (Scene.Name != BattleScene.Name)
            yield break;
        bool hasBought = false;
        for (int i = 0; i < Count; i++)
        {
            Selectable? control = null;
            var defaults = Scene
                .FindAll<Panel>()
                .FindAll(panel => panel.active)
                .ConvertAll(panel => panel.gamepadDefaultSelectable);
            string spent = SpentBy(
                game,
                () =>
                {
                    Input.Feed(Input.Latest with { Keys = held | press });
                    game.RunFrames();
                    control = Focus.Current;
                    game.RunFrames();
                    Input.Feed(Input.Latest with { Keys = held });
                }
            );
            // Who walks to a plot, or is led to a purchase, means what it opens with, once.
            if (spent != "" && (hasBought || !defaults.Contains(control)))
                yield return $"{press} on {control?.Node.Path ?? "nothing"} took {spent}";
            hasBought |= spent != "";
        }
    }

    /// <summary>Taps a control that names no price, which must then take nothing.</summary>
    public static IEnumerable<string> On(PlaytestGame game, string path)
    {
        if (
            Reach.Controls().Find(control => control.Node.Path == path) is { } control
            && SpentBy(game, () => game.Tap(Reach.PointOn(control)!.Value)) is [_, ..] spent
        )
            yield return $"{path} took {spent}, and does not say what it Takes";
    }

    private static string SpentBy(PlaytestGame game, Action act)
    {
        var (before, level) = (HeldIn(game), LevelManager.Current);
        act();
        game.RunFor(Pause);
        var now = HeldIn(game);
        // Another battle has wood of its own.
        if (LevelManager.Current != level)
            now[Wood] = before[Wood];
        return now.SpentSince(before);
    }

    internal static Holdings HeldIn(PlaytestGame game)
    {
        var held = Holdings.Of(game.Server.ReadPlayer());
        held[Wood] = (long)(Scene.Sole<GameController>()?.hero?.playerWood.totalWood ?? 0);
        return held;
    }
}
