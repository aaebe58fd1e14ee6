using System.Diagnostics;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Duskmere.Playtest;

/// <summary>Finds by git's history the translations whose English has been worded anew since they were last touched.</summary>
internal static partial class AgedTranslations
{
    /// <summary>With the English that each was made from, where that can still be told.</summary>
    /// <param name="since">A commit whose translations were all in order.</param>
    public static IEnumerable<(string Key, string? Then)> Of(
        string language,
        IReadOnlyDictionary<string, (string File, string Text)> english,
        string? since
    )
    {
        HashSet<string> settled = since is null ? [] : [.. Git("rev-list", since)];
        return from file in Git("ls-files", $"text/{language}/*.json")
            where file != ""
            from line in Git("blame", "-l", "-s", file).Select(line => Line().Match(line))
            where line.Success && english.ContainsKey(line.Groups["key"].Value)
            let commit = line.Groups["commit"].Value
            group line.Groups["key"].Value by settled.Contains(commit) ? since! : commit into touched
            // Git gives a line that is not committed yet to a commit of zeros.
            where touched.Key.Trim('0') != ""
            let then = string.Join('\n', Git("grep", "-h", "\"", touched.Key, "--", "text/en", "data"))
            from key in touched
            where !then.Contains(JsonConvert.ToString(english[key].Text))
            let old = Regex.Match(then, $"^ *\"{Regex.Escape(key)}\": (\".*\"),?$", RegexOptions.Multiline)
            select (key, old.Success ? JsonConvert.DeserializeObject<string>(old.Groups[1].Value) : null);
    }

    private static string[] Git(params string[] words)
    {
        var start = new ProcessStartInfo("git", words)
        {
            RedirectStandardOutput = true,
            WorkingDirectory = Content.Folder,
        };
        using var git = Process.Start(start)!;
        string output = git.StandardOutput.ReadToEnd();
        git.WaitForExit();
        // A search that finds nothing ends with 1.
        return git.ExitCode <= 1
            ? output.Split('\n')
            : throw new PlaytestException($"\"git {string.Join(' ', words)}\" failed.");
    }

    [GeneratedRegex("""^\^?(?<commit>[0-9a-f]+) .*?\d+\) *"(?<key>[^"]+)": """)]
    private static partial Regex Line();
}
