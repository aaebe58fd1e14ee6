/*
 * Drives a game by a list of text steps and stops at the first that fails. Run opens the game on a
 * sample or by its normal start and hands it to Follow, which gives each line to Perform and
 * counts those that succeed. Perform picks the action by the shape of the line. When it throws one
 * of the expected exceptions, Follow prints the screen and throws a PlaytestException that names
 * the line.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Starts the game and follows a file of steps, one to a line. Lines that start with # are remarks.</summary>
internal sealed partial class ScriptCommand : ICommand
{
    /// <summary>
    /// Characters left of a body after masking and joining its lines. The ellipsis comes on top, so
    /// a cut body has 301.
    /// </summary>
    private const int LongestBody = 300;

    public string Usage => "script FILE [--size WxH] [--sample NAME]";
    public string Summary =>
        "Steps (FILE - reads them from the input): wait SECONDS, skip HOURS, until TEXT, tap NAME_OR_TEXT, drag X Y X Y, hold KEY[+KEY] SECONDS, expect TEXT, tree, requests, shot FILE.";

    public void Run(Arguments arguments, Report report)
    {
        string file = arguments.Value(0, "FILE");
        using var game = new PlaytestGame(arguments, keepsSave: true);
        if (arguments.Text("--sample") is { } name)
            Sample.Named(name).Show(game);
        else
            game.Start();
        report["steps"] = Follow(game, file);
    }

    /// <returns>The number of steps.</returns>
    public static int Follow(PlaytestGame game, string file)
    {
        // Trimming also takes the carriage return of Windows line ends and any indentation. Empty
        // lines stay in the array, so that indexes still match the file.
        string[] lines = (file == "-" ? Console.In.ReadToEnd() : File.ReadAllText(file)).Split(
            '\n',
            StringSplitOptions.TrimEntries
        );
        int steps = 0;
        foreach (var (index, line) in lines.Index().Where(entry => entry.Item != "" && entry.Item[0] != '#'))
        {
            try
            {
                Perform(game, line);
                steps++;
            }
            catch (Exception error)
                when (error is InvalidOperationException or TimeoutException or FormatException or ArgumentException)
            {
                // The tree has to be printed before the throw, because Run disposes of the game as
                // the exception passes through.
                PrintTree(game);
                throw new PlaytestException($"Line {index + 1}, \"{line}\": {error.Message}");
            }
        }
        return steps;
    }

    private static void Perform(PlaytestGame game, string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Unlike words, this keeps the spaces inside a text, and it drops quotes around it. Follow
        // passes no empty line, so words[0] exists.
        string rest = line[words[0].Length..].Trim().Trim('"');
        // A pattern without .. matches an exact number of words, so "wait 5 s" ends in the default
        // case.
        switch (words)
        {
            case ["wait", var seconds]:
                game.RunFor(float.Parse(seconds));
                break;
            case ["skip", var hours]:
                game.SkipTime(TimeSpan.FromHours(double.Parse(hours)));
                break;
            case ["until", _, ..]:
                game.RunUntil(() => game.Shows(rest), 120, "the text is shown");
                break;
            case ["tap", _, ..]:
                game.Tap(rest);
                break;
            case ["drag", var x1, var y1, var x2, var y2]:
                game.Drag(new(float.Parse(x1), float.Parse(y1)), new(float.Parse(x2), float.Parse(y2)), 0.3f);
                break;
            case ["hold", var keys, var seconds]:
                // Enum.Parse combines names that are parted by commas, so "W+D" becomes "W,D" and
                // then one Key value with both.
                game.Hold(Enum.Parse<Key>(keys.Replace('+', ','), ignoreCase: true), float.Parse(seconds));
                break;
            case ["expect", _, ..]:
                if (!game.Shows(rest))
                    throw new InvalidOperationException("The text is not shown.");
                break;
            case ["tree"]:
                PrintTree(game);
                break;
            case ["requests"]:
                game.Requests.ForEach(PrintRequest);
                break;
            case ["shot", _, ..]:
                game.Shot(rest);
                break;
            default:
                throw new FormatException("There is no such step.");
        }
    }

    private static void PrintTree(DrivenGame game)
    {
        Console.WriteLine($"scene {Scene.Name} at {Clock.RealTime:0.0} s");
        foreach (var control in game.Controls)
        {
            var centre = control.Box().ScreenBounds.Center;
            // Covered is tested first, so a control that is both covered and locked is shown as
            // covered only.
            string state =
                !DrivenGame.IsUncovered(control) ? " covered"
                : control.Get<Selectable>() is { IsUsable: false } ? " locked"
                : "";
            Console.WriteLine(
                $"  control {control.Path} \"{DrivenGame.CaptionOf(control)}\" ({centre.X:0}, {centre.Y:0}){state}"
            );
        }
        foreach (string text in game.Texts)
            Console.WriteLine($"  text \"{text.ReplaceLineEndings("\\n")}\"");
    }

    private static void PrintRequest(HttpCall call)
    {
        // AbsolutePath leaves out the host and the query.
        Console.WriteLine($"{call.Method} {new Uri(call.Url).AbsolutePath} {Masked(call.BodyText)}");
        Console.WriteLine($"  {call.Answer?.Status.ToString() ?? call.Error} {Masked(call.Answer?.Text)}");
    }

    private static string Masked(string? body)
    {
        // The name and its separator stay, so "token=abc&x=1" becomes "token=***&x=1". A null body
        // counts as empty.
        string masked = Secret().Replace(body ?? "", "$1***").ReplaceLineEndings("");
        return masked.Length > LongestBody ? masked[..LongestBody] + "…" : masked;
    }

    /// <summary>The value of a JSON or form field whose name speaks of a token or a secret.</summary>
    [GeneratedRegex("""((?:token|secret)\w*(?:"\s*:\s*"|=))[^"&]+""", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
