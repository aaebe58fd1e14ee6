/*
 * Opens each sample in fresh games and tests what blind presses, presses at a person's pace and
 * the direction pad do there. Run plays one of two parts. Without a share of the work it has
 * SharedWork start the processes, then prints their lines and repeats their failures. With one, it
 * works through the samples that are not yet taken and leaves its lines and failures in the
 * report. Try does the testing for one sample: it yields at most one line, while the faults go
 * straight to the report through Check.
 */
namespace Duskmere.Playtest;

/// <summary>Says of every sample what the keys and a gamepad would do on it.</summary>
internal sealed class FocusCommand : ICommand
{
    private const string Lines = "lines",
        Failures = "failures";

    /// <summary>Only where the arrows walk is it one that a player holds as a screen opens.</summary>
    private const Key WalkingKey = Key.S;

    public string Usage => "focus [--only TEXT[,TEXT]] [--share DIR]";
    public string Summary =>
        "Lists each sample's default control and way back, and fails where the direction pad cannot get to a control, where "
        + "pressing on without a look buys something, where a control takes what it does not say, or where it says "
        + "something outside the window, also in a wide one. --share is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        var samples = Sample.Matching(arguments.Texts("--only")).ToList();
        if (SharedWork.Of(arguments) is { } work)
        {
            List<string> lines = [];
            // Now, so that the answer is whole even if this breaks off.
            (report[Lines], report[Failures]) = (lines, report.Failures);
            // Try is an iterator, so its checks run only because AddRange enumerates it to the
            // end.
            foreach (var sample in work.Untaken(samples, "sample"))
                lines.AddRange(Try(sample, work, arguments, report));
            return;
        }
        var answers = SharedWork.Do("focus", arguments, samples.Count);
        SharedWork.Texts(answers, Lines).ForEach(Console.WriteLine);
        SharedWork.Texts(answers, Failures).ForEach(report.Fail);
    }

    /// <returns>What the sample begins with, if anything.</returns>
    private static IEnumerable<string> Try(Sample sample, SharedWork work, Arguments arguments, Report report)
    {
        foreach (var press in (Key[])[Key.Enter, Key.PadSouth])
            using (var game = Open())
                Check(BlindPresses.TooFastToSee(game, press));
        using (var game = Open())
            Check(BlindPresses.AtAPersonsPace(game, Key.Enter));
        // The key is already down when the sample opens, and is passed on so that the check knows
        // of it.
        using (var game = Open(WalkingKey))
            Check(BlindPresses.AtAPersonsPace(game, Key.Enter, WalkingKey));
        List<string> pressed;
        using (var game = Open())
        {
            game.TakeUpGamepad();
            var controls = Reach.Controls();
            // Filled only in the battle scene; elsewhere the last loop of this method has nothing
            // to do. Paths are kept rather than controls because each is pressed in a later game,
            // after this one is disposed.
            pressed = Scene.Name == BattleScene.Name ? controls.ConvertAll(control => control.Node.Path) : [];
            if (Focus.Habits!.DefaultAmong(controls) is { } first)
            {
                yield return $"{sample.Name}: {Describe(first)}; back: {Describe(Focus.Habits.BackAmong(controls))}";
                Check(
                    Missed(game, first, controls)
                        .Select(missed => $"the direction pad does not get to {missed.Node.Path}")
                );
                // Missed has been stepping through the controls, so its focus is dropped before
                // the gamepad press below is tried.
                Focus.Forget();
            }
            Check(BlindPresses.AtAPersonsPace(game, Key.PadSouth));
        }
        // Where is lazy: a path is claimed just before its game opens, and one that TryTake
        // refuses costs no game.
        foreach (string path in pressed.Where(work.TryTake))
            using (var game = Open())
                Check(BlindPresses.On(game, path));

        // The order matters: the held key is fed before the sample is shown, so the screen opens
        // with it down. Habits are filled in only if showing the sample has left them null.
        PlaytestGame Open(Key held = Key.None)
        {
            var game = new PlaytestGame(arguments);
            Input.Feed(Input.Latest with { Keys = held });
            sample.Show(game);
            Focus.Habits ??= new ScreenDefaults();
            return game;
        }

        void Check(IEnumerable<string> faults)
        {
            foreach (string fault in faults)
                report.Fail($"{sample.Name}: {fault}");
        }
    }

    /// <summary>
    /// Cheap tests come first. Controls without a place and those among the keys of FirstSteps drop
    /// out, and ToList settles the candidates before any step changes the game. Only the rest are
    /// walked to, and those inside a scroll view are passed over without a walk.
    /// </summary>
    private static List<Selectable> Missed(DrivenGame game, Selectable first, List<Selectable> controls) =>
        controls
            .Where(control => Reach.PlaceOf(control) is not null)
            .Except(DrivenGame.FirstSteps(first).Keys)
            .ToList()
            .FindAll(missed => missed.Node.GetInParents<ScrollView>() is null && !CanStepTo(game, missed));

    /// <summary>What lies beyond a list is reached only by scrolling through it.</summary>
    private static bool CanStepTo(DrivenGame game, Selectable goal)
    {
        try
        {
            game.StepTo(goal);
            return true;
        }
        catch (InvalidOperationException)
        {
            // This one exception is taken to mean that there is no way to the goal; others go up
            // to the caller.
            return false;
        }
    }

    private static string Describe(Selectable? control) =>
        control is null ? "none" : $"{control.Node.Name} \"{DrivenGame.CaptionOf(control.Node)}\"";
}
