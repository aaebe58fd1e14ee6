/*
 * Matches the first argument to a command, runs it with a shared Report, and ends with one line of
 * JSON on standard output and an exit code. Warnings and failures go to standard error, so a
 * script can read the result from the last output line. The code is 0 for a pass or --help, 1 for
 * a run with errors, and 2 when no command matches.
 */
using System.Text.Json;
using Duskmere.Playtest;

const string CommonOptions =
    "[--seed N] [--data DIR] [--date YYYY-MM-DD[THH:MM]] [--size WxH] [--language ID] [--verbose]";

ICommand[] commands =
[
    new PlayCommand(),
    new ModesCommand(),
    new NightsCommand(),
    new GaitsCommand(),
    new MonkeyCommand(),
    new WalksCommand(),
    new ScriptCommand(),
    new GalleryCommand(),
    new FilmCommand(),
    new MapsCommand(),
    new CheckCommand(),
    new TextsCommand(),
    new ReleaseCommand(),
    new FocusCommand(),
    new PersonCommand(),
    new TwiceCommand(),
    new ArtCommand(),
    new SoundsCommand(),
    new IconCommand(),
    new WindowCommand(),
    new LabCommand(),
    new BenchCommand(),
];

var command = commands.FirstOrDefault(candidate => candidate.Usage.Split(' ')[0] == args.FirstOrDefault());
var wantsHelp = args.Contains("--help");
if (command == null || wantsHelp)
{
    Console.WriteLine($"Drives the game without a person. Every command takes {CommonOptions}.\n");
    foreach (var known in command == null ? commands : [command])
        Console.WriteLine($"  {known.Usage}\n      {known.Summary}");
    return wantsHelp ? 0 : 2;
}

// Listening starts before the first game does, so the listener outlives the reset of statics between games.
var report = new Report();

// Each game of a command would repeat the same ones.
HashSet<string> warnings = [];
Log.Written += (level, message) =>
{
    // Since && binds before ||, --verbose lets through whatever is not an error, repeated warnings
    // included; without it a warning shows once.
    if (level == LogLevel.Error)
        report.Fail(message);
    else if (level == LogLevel.Warning && warnings.Add(message) || args.Contains("--verbose"))
        Console.Error.WriteLine($"{level}: {message}");
};
try
{
    // A matched command means args has a first element, so the slice cannot fail; with nothing
    // after it the slice is empty.
    var arguments = new Arguments(args[1..]);
    arguments.Check($"{command.Usage} {CommonOptions}");
    command.Run(arguments, report);
}
catch (PlaytestException failure)
{
    report.Fail(failure.Message);
}
catch (Exception error)
{
    report.Fail(error.ToString());
}
Console.WriteLine(JsonSerializer.Serialize(report.Summary()));
return report.Passed ? 0 : 1;
