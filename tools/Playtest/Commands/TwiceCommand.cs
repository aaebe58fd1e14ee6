/*
 * Presses the controls of each sample twice at short gaps and reports the faults that DoublePress
 * finds. Without --share, Run starts several processes of this command through SharedWork and
 * merges their reports; with it, Run does a share of the work itself. Such a process takes samples
 * that no other has, and Try goes through the controls of each, once for each device.
 */
using System.Globalization;

namespace Duskmere.Playtest;

/// <summary>Presses every control of every sample twice in a row.</summary>
internal sealed class TwiceCommand : ICommand
{
    private const string Failures = "failures",
        Presses = "presses";

    /// <summary>
    /// Used when --device is missing. With "enter" Try names no control and makes its presses once
    /// for each sample, while the others go from control to control.
    /// </summary>
    private static readonly string[] Devices = ["mouse", "enter", "tab", "pad"];

    /// <summary>Seconds from one press to the next. The quick ones take turns, and a hand on the mouse may be slow, too.</summary>
    private static readonly string[] Quick = ["0.12", "0.18", "0.25"],
        Slow = ["0.35", "0.5"];

    public string Usage =>
        "twice [--only TEXT[,TEXT]] [--device mouse|enter|tab|pad[,...]] [--gap SECONDS[,...]] [--share DIR]";
    public string Summary =>
        "Presses each control of the samples twice in a row, and fails where the second press undoes the first, or chooses, closes or buys "
        + "what that has brought. The gaps take turns unless one is given; --share is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        var samples = Sample.Matching(arguments.Texts("--only")).ToList();
        if (SharedWork.Of(arguments) is { } work)
        {
            // The starting process reads this entry and Presses from each report by the same
            // names, so both must be set in this branch.
            report[Failures] = report.Failures;
            int presses = 0;
            // Samples are claimed by their index, which works because each process gets the same
            // --only and so builds the same list.
            foreach (var sample in work.Untaken(samples, "sample"))
            foreach (string device in arguments.Has("--device") ? arguments.Texts("--device") : Devices)
                presses += Try(sample, device, work, arguments, report);
            report[Presses] = presses;
            return;
        }
        var answers = SharedWork.Do("twice", arguments, samples.Count);
        // A fault that several processes report fails only once, as Texts drops duplicates.
        SharedWork.Texts(answers, Failures).ForEach(report.Fail);
        report[Presses] = answers.Sum(answer => answer.GetProperty(Presses).GetInt32());
    }

    /// <returns>How many controls were pressed.</returns>
    private static int Try(Sample sample, string device, SharedWork work, Arguments arguments, Report report)
    {
        int presses = 0;
        var (game, sight) = Open();
        try
        {
            // Holds keys and not controls, since a game that is opened again has other objects.
            // The empty path stands for no control.
            string[] paths = device == "enter" ? [""] : [.. sight.Controls.Where(IsPressed).Select(KeyOf).Distinct()];
            // The claim leaves out the sample's name, so a control with the same key in several
            // samples is tried in one of them only. For "enter" the sample's name is the key. The
            // filter is lazy, so a path is claimed just when its turn comes.
            foreach (string path in paths.Where(path => work.TryTake($"{device} {(path == "" ? sample.Name : path)}")))
            foreach (string gap in GapsFor(path))
            {
                string before = Sum(sight);
                var control = sight.Controls.FirstOrDefault(control => KeyOf(control) == path);
                // A control that is no longer there is passed over and not counted, but the empty
                // path goes on with null.
                if (control is null && path != "")
                    continue;
                presses++;
                if (
                    new DoublePress(game, sight, device, float.Parse(gap, CultureInfo.InvariantCulture)).FaultOn(
                        control
                    ) is
                    { } fault
                )
                    report.Fail($"{sample.Name}: {fault}");
                sight.Look();
                // An unchanged screen serves for the next press. Otherwise a fresh game is opened,
                // since the keys were gathered from the sample's first sight.
                if (Sum(sight) == before)
                    continue;
                game.Dispose();
                (game, sight) = Open();
            }
        }
        finally
        {
            // The variable is reassigned on each reopening, so this ends the latest game; earlier
            // ones are already disposed of.
            game.Dispose();
        }
        return presses;

        string[] GapsFor(string path)
        {
            bool isGiven = arguments.Has("--gap");
            string[] turns = isGiven ? arguments.Texts("--gap") : Quick;
            // The sum of the character codes gives a control the same gap in every run: 100 % 3 is
            // 1, which picks "0.18".
            string turn = turns[(sample.Name + path).Sum(letter => letter) % turns.Length];
            // Only the mouse without --gap gets three gaps, one quick and both slow ones.
            return device == "mouse" && !isGiven ? [turn, .. Slow] : [turn];
        }

        (PlaytestGame, Sight) Open()
        {
            var game = new PlaytestGame(arguments);
            sample.Show(game);
            Focus.Habits ??= new ScreenDefaults();
            if (device == "pad")
                game.TakeUpGamepad();
            var sight = new Sight();
            sight.Look();
            return (game, sight);
        }
    }

    private static bool IsPressed(Selectable control) => control is not Slider;

    /// <summary>
    /// Only letters of the caption count, so "Buy 50" and "Buy 60" at one path are the same
    /// control.
    /// </summary>
    private static string KeyOf(Selectable control) =>
        $"{control.Node.Path} {string.Concat(DrivenGame.CaptionOf(control.Node).Where(char.IsLetter))}";

    /// <summary>All that there is to press and to read, so that a screen which has stayed the same serves again.</summary>
    private static string Sum(Sight sight) =>
        string.Join('\n', sight.Controls.Select(control => control.Node.Path + sight.WordsOn(control)).Order());
}
