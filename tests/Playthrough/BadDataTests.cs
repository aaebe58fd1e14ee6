/*
 * Starts the built game over a saved game, a content copy or a file system that a test has
 * spoiled, and checks how it ends. The constructor makes a fresh saved game in a temporary folder
 * for every test case. A test then does its damage and hands AssertRefused a delegate that starts
 * the program and must see it fail. Content that is read only once the game runs is checked
 * through the log instead, on a virtual display.
 */
using Duskmere.Server;

namespace Duskmere.Playthrough;

/// <summary>The real executable over data that it cannot use: it says why, in one line, and the saved game stays as it was.</summary>
public sealed class BadDataTests : IDisposable
{
    /// <summary>
    /// Holds both the data folder and the copied game, so that one delete in Dispose clears up
    /// after either.
    /// </summary>
    private readonly string root = Directory.CreateTempSubdirectory("duskmere-test-").FullName;

    /// <summary>
    /// Starting the server once creates server.db, which AssertRefused must be able to read before
    /// the game starts.
    /// </summary>
    public BadDataTests() => GameServer.Start(new() { DataFolder = Folder }).Dispose();

    private string Folder => Path.Combine(root, "data");
    private string SavedGame => Path.Combine(Folder, "server.db");
    private string Play => $"dotnet '{Path.Combine(AppContext.BaseDirectory, "Duskmere.dll")}' --data '{Folder}'";

    public void Dispose() => Directory.Delete(root, recursive: true);

    [SkippableTheory]
    [InlineData("header", 0)]
    [InlineData("page", 2 * 4096)]
    [InlineData("length", 5000)]
    [InlineData("length", 0)]
    public void ADamagedDatabaseIsNamedAndLeftAlone(string damage, int at)
    {
        // Skips before anything is damaged.
        Launched.RequireLinux();
        byte[] bytes = File.ReadAllBytes(SavedGame);
        // For "length" the cut at the same offset drops these filled bytes again: 5000 leaves the
        // first 5000 bytes as they were, and 0 leaves an empty file.
        bytes.AsSpan(at, 64).Fill(0x55);
        File.WriteAllBytes(SavedGame, damage == "length" ? bytes[..at] : bytes);

        // An empty DISPLAY, unlike null, hides the tester's own screen, so a game that wrongly
        // accepts the data cannot open a window there.
        AssertRefused($"{SavedGame} is damaged", () => Launched.Ours("Duskmere", ["--data", Folder], display: ""));
    }

    /// <summary>
    /// A null text deletes the file, while "" leaves it there with nothing in it; the two must be
    /// reported differently.
    /// </summary>
    [SkippableTheory]
    [InlineData("data/enemy.json", "{\n\"enemies\": [{", "enemy.json is damaged at line 2")]
    [InlineData("text/en/boot.json", "", "boot.json is damaged at line 1")]
    [InlineData("server/economy.json", """{"waveGold":"plenty"}""", "economy.json holds a value of the wrong kind")]
    [InlineData("server/economy.json", "{}", "economy.json must have")]
    [InlineData("server/shop.json", null, "shop.json is missing")]
    [InlineData("data/item_info.json", "{}", "item_info.json holds nothing")]
    [InlineData(
        "server/feature_gifts.json",
        """{"UNLOCK_SHOP":[{"content":"Fragment","item_id":7}]}""",
        "feature_gifts.json must have rewards that a player can hold. Look at row 1: {\"Key\":\"UNLOCK_SHOP\",\"Value\":[{\"level_re…, row 1: {\"level_required\":0,\"content\":\"Fragment\",\"item_id\":7"
    )]
    [InlineData("files.txt", "content/audio/music.txt\ncontent/art/lost.svg\n", "content/art/lost.svg is missing")]
    [InlineData("text/en/boot.json", "[1]", "boot.json holds a value of the wrong kind")]
    public void ADamagedTableIsNamed(string table, string? text, string message) =>
        AssertRefused(message, () => Spoiled(table, text).Start(Folder, display: ""));

    [SkippableTheory]
    [InlineData("maps/stages/Stage_01.json", null, "is missing")]
    [InlineData(
        "maps/stages/Stage_01.json",
        """{"landscape":"moon","boundary":"0,0 9,0 9,9","zones":"1,1"}""",
        "is damaged (content/maps/landscapes.json has no \"moon\")"
    )]
    [InlineData("art/maps/trees.svg", "<svg>\n<symbol", "is damaged at line 2")]
    [InlineData("audio/battle.txt", "Nonsense 1: sine 440 0.1", "is damaged (the game has no sound called")]
    [InlineData("data/building_tier_up_rule.json", "{}", "holds nothing")]
    [InlineData("fonts/DuskmereDisplay.ttf.br", "torn", "is damaged")]
    public void AFileThatIsReadLaterStopsTheGameWithItsName(string file, string? text, string fault)
    {
        VirtualDisplay.Require();
        using var display = new VirtualDisplay();
        // Declared after the display, so it is ended first and never outlives its screen.
        using var game = Spoiled(file, text).Start(Folder, display.Name);
        string log = Path.Combine(Folder, "duskmere.log");

        // The pixels are ignored: WaitFor only lends its polling and its limit of 90 seconds. The
        // log is not there until the game opens it, hence the check before reading.
        display.WaitFor("the message", _ => File.Exists(log) && File.ReadLines(log).Any(IsTheMessage));

        bool IsTheMessage(string line) => line.Contains($"Warning The file content/{file} {fault}");
    }

    [SkippableFact]
    public void ADatabaseOfANewerVersionIsLeftAlone()
    {
        Launched.RequireLinux();
        const int VersionsLastByte = 63;
        byte[] bytes = File.ReadAllBytes(SavedGame);
        // A SQLite header keeps the user version in bytes 60 to 63, high byte first, so 99 in the
        // last one makes it at least 99.
        bytes[VersionsLastByte] = 99;
        File.WriteAllBytes(SavedGame, bytes);

        AssertRefused("newer version", () => Launched.Ours("Duskmere", ["--data", Folder], display: ""));
    }

    /// <summary>Needs no mounts, and stops an administrator too: a folder stands where a file is to be written.</summary>
    [SkippableTheory]
    [InlineData("game.lock")]
    [InlineData("server.db-wal")]
    public void AFileThatCannotBeWrittenIsNamed(string file)
    {
        Launched.RequireLinux();
        // A directory cannot be created where a file has the name; deleting a file that is not
        // there does nothing.
        File.Delete(Path.Combine(Folder, file));
        Directory.CreateDirectory(Path.Combine(Folder, file));
        AssertRefused("the folder is read-only", () => Launched.Ours("Duskmere", ["--data", Folder], display: ""));
    }

    /// <summary>A full disk without mounts: no file may grow beyond two blocks.</summary>
    [SkippableFact]
    public void AWriteThatBreaksOffIsNamed()
    {
        Launched.RequireLinux();
        // The runtime would otherwise keep its compiled code in a file.
        string script = $"trap '' XFSZ; ulimit -f 2; DOTNET_EnableWriteXorExecute=0 {Play}";
        // A write beyond the limit raises XFSZ, which would kill the program. The script ignores
        // that signal, the program inherits this, and the write fails with an error that it can
        // report.
        AssertRefused("the disk is full", () => new("sh", ["-c", script], display: ""));
    }

    /// <summary>
    /// The folder is mounted over itself, read-only. The lock file cannot be written there either,
    /// and that must not be reported as a running game.
    /// </summary>
    [SkippableFact]
    public void AReadOnlyFolderIsNotTakenForASecondCopy() =>
        AssertRefused("the folder is read-only", () => WithMounts("mount --bind -o ro \"$PWD\" \"$PWD\"; play"));

    /// <summary>
    /// The small tmpfs hides the saved game, so the script copies it in from "." and fills the
    /// rest. cat must fail for that, so its message and its exit code are dropped. The trap copies
    /// the database back at the end; otherwise AssertRefused would compare a file that the game
    /// never touched.
    /// </summary>
    [SkippableFact]
    public void AFullDiskIsNamed() =>
        AssertRefused(
            "the disk is full",
            () =>
                WithMounts(
                    """
                    mount -t tmpfs -o size=256k none "$PWD"; cp ./* "$PWD"
                    cat /dev/zero >"$PWD/filler" 2>/dev/null || true
                    trap 'cp "$PWD/server.db" .' EXIT; play
                    """
                )
        );

    /// <summary>
    /// Call it once in a test: copying over an existing file throws.
    /// </summary>
    private InstalledGame Spoiled(string file, string? text)
    {
        Launched.RequireLinux();
        var game = new InstalledGame(Path.Combine(root, "game"));
        game.Spoil(file, text);
        return game;
    }

    /// <summary>Runs a script in the data folder, with mounts that no other process sees. "." stays the real folder.</summary>
    private Launched WithMounts(string script)
    {
        Skip.IfNot(Launched.IsInstalled("unshare"), "It needs unshare, which is not installed.");
        // unshare may be installed and still be forbidden, so a harmless command tries it first.
        using (var probe = new Launched("unshare", ["-rm", "true"]))
            Skip.If(probe.Finish().Code != 0, "Mounts of its own are not allowed here.");
        // With -e a failed mount ends the script, so the game never runs over the ordinary folder
        // by mistake.
        return new("unshare", ["-rm", "sh", "-ec", $"play() {{ {Play}; }}; cd '{Folder}'; {script}"], display: "");
    }

    /// <summary>
    /// Damage to the saved game must be done before this is called, as the first read sets what has
    /// to remain. Empty errors split into one empty line, which passes Single but fails Contains.
    /// </summary>
    private void AssertRefused(string message, Func<Launched> start)
    {
        byte[] before = File.ReadAllBytes(SavedGame);
        using var game = start();
        var (code, _, errors) = game.Finish();
        Assert.Contains(message, Assert.Single(errors.TrimEnd().Split('\n')));
        Assert.Equal(1, code);
        Assert.Equal(before, File.ReadAllBytes(SavedGame));
    }
}
