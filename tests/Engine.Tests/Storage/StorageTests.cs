/*
 * Checks how preferences, the device id and other small files survive kills, damage, locks and
 * failed writes. DataFolder and Prefs are static, so a test points them at its own temporary
 * folder with TryOpen, and Dispose closes them again. Between opening and closing, tests play the
 * outside world with plain file calls: they damage, delete or lock files, or put a directory where
 * a file has to go. Writes of preferences are driven by frames, so tests run frames and poll for
 * the outcome.
 */
using Newtonsoft.Json;

namespace Duskmere.Engine.Tests;

public sealed class StorageTests : EngineTest
{
    /// <summary>
    /// In milliseconds, as SpinUntil takes it. It bounds a wait that fails; a wait that succeeds
    /// ends as soon as its condition holds.
    /// </summary>
    private const int Patience = 10_000;

    private readonly TemporaryFolder folder = new();

    public override void Dispose()
    {
        // Closed before the folder is disposed of, since an open DataFolder still holds game.lock
        // in it.
        DataFolder.Close();
        folder.Dispose();
        base.Dispose();
    }

    [Fact]
    public void PreferencesSurviveAKillOneFrameAfterTheChange()
    {
        DataFolder.TryOpen(folder.Location);
        Prefs.Player.SetInt("wave", 3);
        Prefs.Player.SetFloat("volume", 1f);
        Prefs.Player.SetString("seen", "2031-04-05T06:07:08Z");
        Prefs.Player.SetInt("gone", 1);
        Prefs.Player.Delete("gone");
        RunFrames();
        // No frames run during this wait, so the one frame above must be enough to get the file
        // written.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(folder[Prefs.FileName]), Patience));

        // What a kill leaves: the file as it is now, with no orderly close.
        using var afterKill = new TemporaryFolder();
        File.Copy(folder[Prefs.FileName], afterKill[Prefs.FileName]);
        DataFolder.TryOpen(afterKill.Location);

        Assert.Equal(
            (3, 1f, "2031-04-05T06:07:08Z"),
            (Prefs.Player.GetInt("wave"), Prefs.Player.GetFloat("volume"), Prefs.Player.GetString("seen"))
        );
        Assert.False(Prefs.Player.Has("gone"));
        // The key exists but holds an int, so asking for a string gives the fallback.
        Assert.Equal("none", Prefs.Player.GetString("wave", "none"));
        DataFolder.Close();
    }

    [Fact]
    public void OneDamagedFileOfPreferencesCostsNothingAndTheDeviceIdOutlivesBoth()
    {
        DataFolder.TryOpen(folder.Location);
        var id = Device.Id;
        Prefs.Player.SetInt("wave", 3);
        // Text cut off in the middle, then an empty file. Both times the value must come back from
        // the spare copy, so nothing counts as lost.
        foreach (var damage in new[] { "{\"wave\": 3", "" })
        {
            DataFolder.Close();
            File.WriteAllText(folder[Prefs.FileName], damage);
            Assert.True(DataFolder.TryOpen(folder.Location));
            Assert.Equal((3, false), (Prefs.Player.GetInt("wave"), Prefs.Player.WasLost));
        }
        // The first damaged text is still there after the second round: the empty file was logged
        // as set aside too, but did not replace it.
        Assert.Equal("{\"wave\": 3", File.ReadAllText(folder["preferences.json.damaged"]));
        Assert.Equal(2, Logged.Count(line => line.Contains("set aside")));

        // As a crash leaves them between the two renames.
        DataFolder.Close();
        File.Delete(folder[Prefs.FileName]);
        DataFolder.TryOpen(folder.Location);
        Assert.Equal((3, false), (Prefs.Player.GetInt("wave"), Prefs.Player.WasLost));

        // Now the spare is torn as well, with the main file first torn and then missing. Nothing
        // is left to read, so WasLost turns true, while the device id, which has a file of its
        // own, stays the same.
        foreach (var last in new[] { "torn", null })
        {
            DataFolder.Close();
            File.Delete(folder[Prefs.FileName]);
            if (last != null)
                File.WriteAllText(folder[Prefs.FileName], last);
            File.WriteAllText(folder["preferences.json.spare"], "torn");
            DataFolder.TryOpen(folder.Location);
            Assert.Equal((false, true, id), (Prefs.Player.Has("wave"), Prefs.Player.WasLost, Device.Id));
        }
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsIsWaitedForAndNeverTakenForDamaged()
    {
        DataFolder.TryOpen(folder.Location);
        Prefs.Player.SetInt("wave", 3);
        var id = Device.Id;
        foreach (var name in new[] { Prefs.FileName, "device-id", "game.lock" })
        {
            DataFolder.Close();
            // FileMode.Open needs the file to exist, which the opening, the change and the reading
            // of the id above have seen to for all three names.
            var holder = File.Open(folder[name], FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            // Lets go after 50 ms from another thread, while TryOpen below is already waiting.
            using var release = new Timer(_ => holder.Dispose(), null, dueTime: 50, Timeout.Infinite);
            Assert.True(DataFolder.TryOpen(folder.Location));
            Assert.Equal((3, id), (Prefs.Player.GetInt("wave"), Device.Id));
        }

        DataFolder.Close();
        // Here nobody lets go, so TryOpen gives up with an exception that IsHeld recognises. It
        // must not fall back on the spare or set the file aside, as the next opening shows.
        using (File.Open(folder[Prefs.FileName], FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.True(DataFolder.IsHeld(Assert.Throws<IOException>(() => DataFolder.TryOpen(folder.Location))));
        DataFolder.TryOpen(folder.Location);
        Assert.Equal(3, Prefs.Player.GetInt("wave"));
        Assert.DoesNotContain(Logged, line => line.Contains("set aside"));
    }

    [Fact]
    public void AChangeThatCouldNotBeWrittenIsTriedAgainByItself()
    {
        var told = new List<bool>();
        Prefs.SavingChanged += () => told.Add(Prefs.AreSaved);
        DataFolder.TryOpen(folder.Location);
        // A directory under the name of the temporary file makes each write fail until it is
        // deleted.
        var inTheWay = Directory.CreateDirectory(folder["preferences.json.tmp"]);
        Prefs.Player.SetInt("wave", 3);
        RunUntilTold(1);
        inTheWay.Delete();
        RunUntilTold(2);
        Assert.Equal([false, true], told);
        Assert.Contains("wave", File.ReadAllText(folder[Prefs.FileName]));

        void RunUntilTold(int times) =>
            Assert.True(
                SpinWait.SpinUntil(
                    () =>
                    {
                        // Frames run inside the condition, because the retry and its notice need
                        // them. The count must match exactly: one notice too many would run out
                        // the wait.
                        RunFrames();
                        return told.Count == times;
                    },
                    Patience
                )
            );
    }

    [Fact]
    public void AWriteThatSucceedsAtItsSecondTryIsNotWorthAWord()
    {
        var told = 0;
        Prefs.SavingChanged += () => told++;
        DataFolder.TryOpen(folder.Location);
        var inTheWay = Directory.CreateDirectory(folder["preferences.json.tmp"]);
        Prefs.Player.SetInt("wave", 3);
        // The game itself may try again at once.
        Prefs.Save();
        // Both saves meet the directory, yet the failure is over before it is worth telling, so
        // SavingChanged must stay silent.
        Prefs.Save();
        inTheWay.Delete();
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    RunFrames();
                    return File.Exists(folder[Prefs.FileName]);
                },
                Patience
            )
        );
        // One more frame, so that a notice that comes just after the file would still be counted.
        RunFrames();
        Assert.Equal(0, told);
    }

    [Fact]
    public void EachServerHasAPlayerOfItsOwnAndTheMachineIsTheSame()
    {
        DataFolder.TryOpen(folder.Location);
        Prefs.Player.SetInt("wave", 3);
        Prefs.Machine.SetFloat("volume", 0.5f);

        // Each round leaves 7 behind for its server. The first two find 0, since neither has a
        // wave yet; the third differs from the first only in case and a trailing slash, so it
        // finds the 7.
        foreach (
            var (server, wave) in new[]
            {
                ("https://a.example", 0),
                ("https://b.example/town", 0),
                ("https://A.example/", 7),
            }
        )
        {
            Prefs.Visit(new Uri(server));
            Assert.Equal((wave, 0.5f), (Prefs.Player.GetInt("wave"), Prefs.Machine.GetFloat("volume")));
            Prefs.Player.SetInt("wave", 7);
        }

        DataFolder.Close();
        DataFolder.TryOpen(folder.Location);
        // Without a visit the player is again the one from before any server, whose wave is still
        // 3.
        Assert.Equal(3, Prefs.Player.GetInt("wave"));
    }

    [Fact]
    public void OnlyOneCopyHoldsAFolderAndAnotherReadsItsPreferencesAtMost()
    {
        File.WriteAllText(folder[Prefs.FileName], """{"language":"es"}""");
        using (File.Open(folder["game.lock"], FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(DataFolder.TryOpen(folder.Location));
            Assert.Equal("es", Prefs.Machine.GetString("language"));
            // The change may live in memory, but without the lock it must not reach the file.
            Prefs.Machine.SetString("language", "en");
            Prefs.Save();
        }
        Assert.Contains("es", File.ReadAllText(folder[Prefs.FileName]));

        Assert.True(DataFolder.TryOpen(folder.Location));
        // The lock has changed hands: now DataFolder holds it, and a second opening fails.
        Assert.Throws<IOException>(() =>
            File.Open(folder["game.lock"], FileMode.Open, FileAccess.ReadWrite, FileShare.None)
        );
    }

    [Fact]
    public void AFailedWriteLeavesTheOldFileWhole()
    {
        DataFolder.TryOpen(folder.Location);
        DataFolder.TryWriteText("stage.json", "old");
        Directory.CreateDirectory(folder["stage.json.tmp"]);

        Assert.False(DataFolder.TryWriteText("stage.json", "new"));
        Assert.Equal("old", DataFolder.ReadText("stage.json"));
    }

    /// <summary>
    /// A way up, a rooted path, a backslash and the bare parent. The backslash is refused on every
    /// system, also where it is no separator.
    /// </summary>
    [Theory]
    [InlineData("../stage.json")]
    [InlineData("/tmp/stage.json")]
    [InlineData("a\\b")]
    [InlineData("..")]
    public void ANameCannotLeaveTheFolder(string name) =>
        Assert.Throws<ArgumentException>(() => DataFolder.TryWriteText(name, ""));

    [Fact]
    public void LocalJsonUsesFieldNamesAndLeavesNothingNull()
    {
        // The attribute's name, the null fields and the Derived property must all stay out of the
        // text.
        Assert.Equal("""{"share":0.1}""", LocalJson.Write(new Saved { share = 0.1f }));

        // A null string turns into an empty one, and the levels missing from the row into an empty
        // array, so callers need no null checks inside. Only text that cannot be parsed gives null
        // as a whole.
        var read = LocalJson.Read<Saved>("""{"share":2.5,"name":null,"rows":[{}]}""")!;
        Assert.Equal((2.5f, "", 0), (read.share, read.name, read.rows![0].levels!.Length));
        Assert.Null(LocalJson.Read<Saved>("{\"share\":"));
    }

    private sealed class Saved
    {
        [JsonProperty("wire_share")]
        public float share;
        public string? name = null;
        public List<Row>? rows = null;

        public int Derived => 1;
    }

    private sealed class Row
    {
        public int[]? levels = null;
    }

    [Fact]
    public void OnlyItsOwnerCanReadTheDeviceIdAlsoOneFromAnEarlierVersion()
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        DataFolder.TryOpen(folder.Location);
        var id = Device.Id;
        Assert.Equal(owner, File.GetUnixFileMode(folder["device-id"]));

        File.SetUnixFileMode(folder["device-id"], owner | UnixFileMode.OtherRead);
        // The tuple is evaluated from left to right, so the id is read first, and that reading has
        // to take the extra right away before the mode is looked at.
        Assert.Equal((id, owner), (Device.Id, File.GetUnixFileMode(folder["device-id"])));
    }
}
