/*
 * Tests the records kept on the device: the checkpoint file, the player record and the daily
 * flags. Each test writes a stored state by hand, loads it through the game's code and looks at
 * both the result and what is stored afterwards. The checkpoint object is reached through a static
 * member, so tests load it from their own temporary folder before relying on its contents.
 */
namespace Duskmere.Game.Tests;

public class LocalRecordTests : EngineTest
{
    private const string FileName = CheckPointChapterData.FileName;

    private readonly TemporaryFolder folder = new();
    private readonly CheckPointChapterData checkPoints = SaveLoadLocalDataSystem.CheckPointChapterData;

    public LocalRecordTests()
    {
        Assert.True(DataFolder.TryOpen(folder.Location));
        // Stage 1000003 is what a checkpoint without a readable file falls back to; the files
        // below use 1000001 to tell the two apart.
        GameDataManager.LoginData.dataStage = WireJson.Blank<DataStage>(it => it.idStageCurrent = 1000003);
    }

    public override void Dispose()
    {
        // The data folder is closed before the directory beneath it is removed.
        DataFolder.Close();
        folder.Dispose();
        base.Dispose();
    }

    [Fact]
    public void ADamagedCheckPointFileGivesDefaultsAndIsKept()
    {
        File.WriteAllText(folder[FileName], """{"idStage":1000001,"listCh""");

        checkPoints.LoadFromLocal();
        // Saving after a failed load must not lose the damaged text, which has to remain under the
        // .damaged name.
        checkPoints.SaveToLocal();

        Assert.Equal(1000003, checkPoints.idStage);
        Assert.Contains(Logged, line => line.Contains(FileName));
        Assert.Equal("""{"idStage":1000001,"listCh""", File.ReadAllText(folder[FileName + ".damaged"]));
    }

    [Fact]
    public void ACheckPointFileThatCouldNotBeReadIsNotSavedOver()
    {
        File.WriteAllText(folder[FileName], """{"idStage":1000001}""");
        // The exclusive handle makes only the load fail. It is released before the save, so what
        // protects the file is the memory of the failed read, not the lock.
        using (File.Open(folder[FileName], FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            checkPoints.LoadFromLocal();
        Assert.Equal(1000003, checkPoints.idStage);

        checkPoints.SaveToLocal();
        checkPoints.LoadFromLocal();

        Assert.Equal(1000001, checkPoints.idStage);
    }

    [Fact]
    public void ANewGunReplacesTheOldOneAtItsLevelAlsoAfterAnEntryWithoutAGun()
    {
        // Gun 2 evolves into 20, as the stored gun 1 evolves into 10.
        GameDataManager.skill = new()
        {
            activeSkills = [new() { id = 2, evoId = 20 }],
            evoSkills = [new() { id = 20 }],
        };
        File.WriteAllText(
            folder[FileName],
            """
            {"listCheckPoint":[{"milestone":120},
              {"skillWeapon":{"id":1,"evoId":10},"skillData":[{"id":7},{"id":1,"currentLevel":3}]},
              {"skillWeapon":{"id":1,"evoId":10},"skillData":[{"id":10,"currentLevel":6}]}]}
            """
        );
        checkPoints.LoadFromLocal();

        // Skill 1 becomes 2 and keeps level 3, and its evolved form 10 becomes 20 and keeps level
        // 6. Skill 7 is no gun and stays, and the entry without a gun gets none. Loading again
        // proves that the change was saved.
        checkPoints.UpdateWeaponSkill(2);
        checkPoints.LoadFromLocal();

        Assert.Equal([0, 2, 2], checkPoints.listCheckPoint.Select(point => point.skillWeapon?.id ?? 0));
        Assert.Equal(
            [(7, 0), (2, 3), (20, 6)],
            checkPoints
                .listCheckPoint.SelectMany(point => point.skillData)
                .Select(skill => (skill.id, skill.currentLevel))
        );
    }

    [Fact]
    public void ADamagedPlayerRecordGivesANewOneAndNoPasswordIsEverStored()
    {
        Prefs.Player.SetString("dataCreatePlayer", "{broken");

        var record = UtilityGame.LoadDataCreatePlayer();
        Assert.Equal(-1, record.testSegment);
        Assert.NotEmpty(Logged);
        (record.password, record.numberAds) = ("hunter2", 4);
        // Saving blanks the password but keeps the other fields, and the unreadable text stays
        // under its own key.
        UtilityGame.SaveUserData(record);

        Assert.Contains("\"password\":\"\"", Prefs.Player.GetString("dataCreatePlayer"));
        Assert.Equal(4, UtilityGame.LoadDataCreatePlayer().numberAds);
        Assert.Equal("{broken", Prefs.Player.GetString("dataCreatePlayer_damaged"));
    }

    /// <summary>
    /// The number is the last reset in days from today. Only 0 keeps the flag; a date in the future
    /// clears it just as a past one does, and null stores a text that is no date.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    [InlineData(null, 0)]
    public void DailyFlagsClearOnAnotherDayOrWhenTheLastDayIsUnreadable(int? lastResetInDays, int flagAfter)
    {
        Prefs.Player.SetString(
            "LastResetDate",
            lastResetInDays is { } days ? $"{Clock.LocalNow.Date.AddDays(days).Ticks}" : "yesterday"
        );
        Prefs.Player.SetInt("FIRST_OPEN_DC", 1);

        Place(new DailyResetPrefs());
        Assert.Equal(flagAfter, Prefs.Player.GetInt("FIRST_OPEN_DC"));

        // A second start on the same day must leave the flag alone, which shows that the first one
        // stored today's date.
        Prefs.Player.SetInt("FIRST_OPEN_DC", 1);
        Place(new DailyResetPrefs());
        Assert.Equal(1, Prefs.Player.GetInt("FIRST_OPEN_DC"));
    }
}
