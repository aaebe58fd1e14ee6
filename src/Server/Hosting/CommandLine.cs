/*
 * Reads the command line as pairs of an option and its value, and lays each pair over a set of
 * defaults. Every pair yields a changed copy of the options together with a problem text, and the
 * first text that is not empty ends the reading. The two address checks share one parser and
 * return an empty text for an address that will do.
 */
namespace Duskmere.Server;

/// <summary>The options of the server when it runs alone.</summary>
internal static class CommandLine
{
    /// <summary>
    /// The default address stands here and again in TryParse, so change both together.
    /// </summary>
    public const string Help = """
        Duskmere's server. It trusts its players' battles, so it is not for strangers.

          --urls URL         listen on this http address instead of http://127.0.0.1:7350
          --public-url URL   the https address of the proxy through which other machines come,
                             needed only if it changes the Host header
          --data DIR         keep the players in DIR instead of your application-data folder
          --content DIR      take the tables and texts from DIR
          --allowance N      give a player N dollars of play money a day for the store's packs, instead of 5
          --help             show this text
        """;

    /// <summary>
    /// No words at all give the defaults and true. When it returns false, the options may already
    /// hold the refused value, so use them only after true. An option given twice keeps its later
    /// value.
    /// </summary>
    public static bool TryParse(string[] words, out ServerOptions options, out string problem)
    {
        // Without DoNotVerify, a folder that does not exist yet comes back as an empty string, and
        // the data folder would become relative to the working directory.
        string appData = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        options = new ServerOptions
        {
            Url = "http://127.0.0.1:7350",
            DataFolder = Path.Combine(appData, "DuskmereServer"),
            StopsOnSignal = true,
        };
        problem = "";
        for (int i = 0; i < words.Length && problem == ""; i += 2)
        {
            // A missing last value counts as an empty one. Unknown names are sorted out first, so
            // the final arm can only be --content; a new option needs its own arm as well as a
            // place in that first list. The allowance is stored times 100: "5" becomes 500.
            string value = words.ElementAtOrDefault(i + 1) ?? "";
            (options, problem) = words[i] switch
            {
                not ("--urls" or "--public-url" or "--data" or "--content" or "--allowance") => (
                    options,
                    $"There is no option \"{words[i]}\"."
                ),
                _ when value == "" => (options, $"{words[i]} needs a value."),
                "--urls" => (options with { Url = value }, ProblemWithListening(value)),
                "--public-url" => (options with { PublicUrl = value }, ProblemWithPublic(value)),
                "--data" => (options with { DataFolder = value }, ""),
                "--allowance" => int.TryParse(value, out int dollars) && dollars is >= 0 and <= 100
                    ? (options with { AllowancePerDay = 100 * dollars }, "")
                    : (options, "--allowance needs a number from 0 to 100."),
                _ => (
                    options with
                    {
                        ContentFolder = value,
                    },
                    Directory.Exists(value) ? "" : $"There is no folder {value}."
                ),
            };
        }
        return problem == "";
    }

    private static string ProblemWithListening(string url) =>
        Parse(url) switch
        {
            { Scheme: "http", AbsolutePath: "/" } => "",
            { Scheme: "https" } => "The server speaks only http: for other machines, put a TLS proxy before it.",
            _ => "--urls needs an address such as http://127.0.0.1:7350.",
        };

    /// <summary>The game refuses any other.</summary>
    private static string ProblemWithPublic(string url) =>
        Parse(url) switch
        {
            { AbsolutePath: not "/" } =>
                "--public-url cannot have a path: give the server a host or a port of its own.",
            { Scheme: "https" } or { Scheme: "http", IsLoopback: true } => "",
            _ => "--public-url needs an https address, or an http address on this machine.",
        };

    /// <summary>
    /// Null matches no property pattern, so an address with a query, such as "?a=1", falls to the
    /// last arm of either check.
    /// </summary>
    private static Uri? Parse(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address is { Query: "", Fragment: "", UserInfo: "" }
            ? address
            : null;
}
