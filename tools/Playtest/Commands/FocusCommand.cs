namespace Duskmere.Playtest;

/// <summary>Says of every sample what a gamepad would do on it.</summary>
internal sealed class FocusCommand : ICommand
{
    public string Usage => "focus [--only TEXT[,TEXT]]";
    public string Summary =>
        "Lists each sample's default control and way back, and fails where the direction pad cannot get to a control.";

    public void Run(Arguments arguments, Report report)
    {
        foreach (var sample in Sample.Matching(arguments.Texts("--only")))
        {
            using var game = new PlaytestGame(arguments);
            sample.Show(game);
            var habits = Focus.Habits ??= new ScreenDefaults();
            game.TakeUpGamepad();
            var controls = Reach.Controls();
            var first = habits.DefaultAmong(controls);
            if (first is null)
                continue;
            Console.WriteLine($"{sample.Name}: {Describe(first)}; back: {Describe(habits.BackAmong(controls))}");
            var shown = controls.Where(control => Reach.PlaceOf(control) is not null);
            foreach (var missed in shown.Except(DrivenGame.FirstSteps(first).Keys).ToList())
                if (missed.Node.GetInParents<ScrollView>() is null && !CanStepTo(game, missed))
                    report.Fail($"{sample.Name}: the direction pad does not get to {missed.Node.Path}");
        }
    }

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
            return false;
        }
    }

    private static string Describe(Selectable? control) =>
        control is null ? "none" : $"{control.Node.Name} \"{DrivenGame.CaptionOf(control.Node)}\"";
}
