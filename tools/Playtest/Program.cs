using System.Globalization;
using System.Text.Json;
using Duskmere.Playtest;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

ICommand[] commands = [new ArtCommand()];

var command = commands.FirstOrDefault(candidate => candidate.Usage.Split(' ')[0] == args.FirstOrDefault());
if (command == null)
{
    Console.WriteLine("Drives the game without a person. Every command takes --seed N and --data DIR.\n");
    foreach (var known in commands)
        Console.WriteLine($"  {known.Usage}\n      {known.Summary}");
    return args is ["--help"] ? 0 : 2;
}

var report = new Report();
Log.Written += (level, message) =>
{
    if (level == LogLevel.Error)
        report.Fail(message);
    else if (level == LogLevel.Warning || args.Contains("--verbose"))
        Console.Error.WriteLine($"{level}: {message}");
};
try
{
    command.Run(new Arguments(args[1..]), report);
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
