using Duskmere.Server;

namespace Duskmere.Playthrough;

/// <summary>The real executable over data that it cannot use: it says why, in one line, and the saved game stays as it was.</summary>
public sealed class BadDataTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("duskmere-test-").FullName;

    public BadDataTests() => GameServer.Start(new() { DataFolder = Folder }).Dispose();

    private string Folder => Path.Combine(root, "data");
    private string SavedGame => Path.Combine(Folder, "server.db");

    public void Dispose() => Directory.Delete(root, recursive: true);

    [SkippableTheory]
    [InlineData("header", 0)]
    [InlineData("page", 2 * 4096)]
    [InlineData("length", 5000)]
    public void ADamagedDatabaseIsNamedAndLeftAlone(string damage, int at)
    {
        Skip.IfNot(OperatingSystem.IsLinux());
        byte[] bytes = File.ReadAllBytes(SavedGame);
        bytes.AsSpan(at, 64).Fill(0x55);
        File.WriteAllBytes(SavedGame, damage == "length" ? bytes[..at] : bytes);

        AssertRefused($"{SavedGame} is damaged", () => Launched.Ours("Duskmere", ["--data", Folder], display: ""));
    }

    [SkippableTheory]
    [InlineData("data/enemy.json", "{\n\"enemies\": [{", "enemy.json is damaged at line 2")]
    [InlineData("text/en/boot.json", "", "boot.json is damaged at line 1")]
    [InlineData("server/economy.json", """{"waveGold":"plenty"}""", "economy.json holds a value of the wrong kind")]
    public void ADamagedTableIsNamed(string table, string text, string message)
    {
        File.WriteAllText(Path.Combine(root, "table"), text);
        AssertRefused(message, () => WithMounts($"mount --bind ../table '{Engine.Content.Find(table)}'; play"));
    }

    [SkippableFact]
    public void AReadOnlyFolderIsNotTakenForASecondCopy() =>
        AssertRefused("the folder is read-only", () => WithMounts("mount --bind -o ro \"$PWD\" \"$PWD\"; play"));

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

    /// <summary>Runs a script in the data folder, with mounts that no other process sees. "." stays the real folder.</summary>
    private Launched WithMounts(string script)
    {
        Skip.IfNot(Launched.IsInstalled("unshare"));
        using (var probe = new Launched("unshare", ["-rm", "true"]))
            Skip.If(probe.Finish().Code != 0);
        string game = Path.Combine(AppContext.BaseDirectory, "Duskmere.dll");
        return new(
            "unshare",
            ["-rm", "sh", "-ec", $"play() {{ dotnet '{game}' --data '{Folder}'; }}; cd '{Folder}'; {script}"],
            display: ""
        );
    }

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
