/*
 * Turns the command line into the data folder and server that the start-up code uses, or into one
 * sentence saying why it can't. An option left out stays null, which the caller takes as the
 * default folder or the built-in server. Nothing is opened or contacted here, and the folder's
 * name is not checked.
 */
using Duskmere.Engine;

namespace Duskmere;

/// <summary>What the command line asks for.</summary>
internal sealed record Options(string? DataFolder = null, Uri? Server = null)
{
    /// <summary>
    /// TryParse does not know --help and would refuse it, so the caller must look for it first.
    /// </summary>
    public const string Help = """
        Duskmere: build a town by day, and hold it through the night.

          --data DIR     keep saves and the log in DIR instead of your application-data folder;
                         two games on one computer need one each
          --server URL   play on this server instead of the one built in: you begin anew there,
                         and find your own town again when you start without it
          --help         show this text

        Move with WASD, the arrow keys or a gamepad's stick, or drag with the mouse. Escape goes back or pauses, and F11 fills the screen.
        """;

    public static bool TryParse(string[] words, out Options options, out string problem)
    {
        (options, problem) = (new Options(), "");
        // Words go in pairs, so a name at the very end gets a null value and is told that it needs
        // one. The first problem ends the loop; of a repeated option, the last value wins.
        for (int i = 0; i < words.Length && problem == ""; i += 2)
        {
            string name = words[i];
            string? value = words.ElementAtOrDefault(i + 1);
            if (name is not ("--data" or "--server"))
                problem = $"There is no option \"{name}\".";
            else if (string.IsNullOrEmpty(value))
                problem = $"{name} needs a value.";
            else if (name == "--data")
                options = options with { DataFolder = value };
            else if (Http.IsAllowed(value, out var address))
            {
                options = options with { Server = address };
                if (address.PathAndQuery + address.Fragment != "/")
                    problem = $"{value} is more than a server's address, which ends with its host or port.";
            }
            else if (Complete(value) is { } meant)
                problem = $"{value} lacks the beginning of an address: it should be {meant}.";
            else
                problem =
                    $"The game cannot play against {value}: a server's address begins with https://, unless it runs on this machine.";
        }
        // On false, options may still hold what was read before the problem.
        return problem == "";
    }

    /// <summary>The address that was meant, if only its beginning is missing.</summary>
    private static string? Complete(string value) =>
        value.Contains("://")
            ? null
            : Array.Find(["http://" + value, "https://" + value], url => Http.IsAllowed(url, out _));
}
