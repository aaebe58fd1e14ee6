namespace Duskmere.Playtest;

/// <summary>
/// Presses on at a sample as it opens, as who means something else does. That must take nothing: what is spent, the player
/// has to choose. At a pace at which he can see what he does, he may build on where the hero stands.
/// </summary>
internal static class BlindPresses
{
    private const int Count = 8;

    /// <summary>Real seconds from one to the next.</summary>
    private const float Hammering = 0.25f,
        AtLeisure = 0.8f;

    private const string Wood = Holdings.Balance + "wood";

    /// <param name="walking">A key that has been down since before the sample opened.</param>
    public static IEnumerable<string> AtAPersonsPace(PlaytestGame game, Key press, Key walking = Key.None) =>
        Faults(game, press, walking, AtLeisure);

    public static IEnumerable<string> TooFastToSee(PlaytestGame game, Key press) =>
        Faults(game, press, Key.None, Hammering);

    private static IEnumerable<string> Faults(PlaytestGame game, Key press, Key held, float pause)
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
                pause,
                () =>
                {
                    Input.Feed(Input.Latest with { Keys = held | press });
                    game.RunFrames();
                    control = Focus.Current;
                    game.RunFrames();
                    Input.Feed(Input.Latest with { Keys = held });
                }
            );
            if (spent == "" || (pause == AtLeisure && control?.Node.GetInParents<PowerupMenu>() is not null))
                continue;
            // Who walks to a plot, or is led to a purchase, means what it opens with, once.
            if (hasBought || !defaults.Contains(control))
                yield return $"{press} every {pause} s on {control?.Node.Path ?? "nothing"} took {spent}";
            hasBought = true;
        }
    }

    /// <summary>Taps a control. One that names no price must take nothing, and what any says must be seen.</summary>
    public static IEnumerable<string> On(PlaytestGame game, string path)
    {
        if (Reach.Controls().Find(control => control.Node.Path == path) is not { } control)
            yield break;
        bool isFree =
            control.Role is Role.Choice or Role.Action or Role.CallToAction && !Focus.Habits!.IsPrice(control);
        var known = LostWords.Now();
        string spent = SpentBy(game, AtLeisure, () => game.Tap(Reach.PointOn(control)!.Value));
        if (isFree && spent != "")
            yield return $"{path} took {spent}, and does not say what it Takes";
        foreach (string words in LostWords.Since(known, game))
            yield return $"{path} has {words} said outside the window";
    }

    private static string SpentBy(PlaytestGame game, float seconds, Action act)
    {
        var (before, level) = (HeldIn(game), LevelManager.Current);
        act();
        game.RunFor(seconds);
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
