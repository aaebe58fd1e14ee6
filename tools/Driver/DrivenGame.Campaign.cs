using Duskmere.Server;

namespace Duskmere.Testing;

// Starting in the middle of the campaign.
public partial class DrivenGame
{
    /// <summary>The chapter that brings a feature.</summary>
    public static int ChapterOf(GameFeatureUnlock feature) => PackagedTables.FeatureChapters[feature];

    /// <summary>
    /// Before <see cref="Start"/>: makes the new player one who has just reached a chapter, having spent what the earlier
    /// ones paid. The levels are those that the bot has there when it plays from the start (play --belongings). A chapter
    /// beyond the last one stands for a campaign that is won.
    /// </summary>
    public void SkipToChapter(int chapter)
    {
        int won = chapter - 1;
        if (won == 0)
            return;
        Server.EditNewPlayers(player =>
        {
            PlaceAt(player, StageIds.OfChapter(Math.Min(chapter, Server.Tables.Stages.Count)));
            for (int stageId = StageIds.First; stageId < StageIds.First + won; stageId++)
                player.Campaign.Records[stageId] = new StageRecord
                {
                    Wins = 1,
                    BestWave = Server.Tables.Waves(stageId).listDataSpawn.Max(row => row.wave),
                };
            player.Campaign.ChestsOpened = won * Server.Tables.ChapterChests.Count;
            player.TalentLevel = TalentsAfter(won);
            player.Inventory.Items.ForEach(item => item.Level = BuildingLevelAfter(won));
            // The crates have brought about one more each chapter, which he has raised half as far.
            foreach (
                var building in Server
                    .Tables.Buildings.ExceptBy(Server.Tables.Economy.StartBuildings, building => building.Id)
                    .Take(won)
            )
                player.Inventory.Add(building.Id, building.Rarity).Level = 1 + won / 2;
            player.Wallet[Currency.Gold] = 0;
            foreach (var (addShare, _) in Marked.Calls<ChapterSkipAttribute, Action<DrivenGame, Player, int>>())
                addShare(this, player, chapter);
        });
        // Each chapter's lessons begin at ten times its number.
        PlayerDataPrefabs.NumberTutBattle = 10 * chapter;
        if (chapter >= StageIds.ChapterOf(SkillGenerator.LateSkillsStage))
            MarkSkillsAnnounced();
        MarkRookieGiftsSeen();
    }

    /// <summary>Keeps them from opening by themselves today; the date keeps the boot from clearing the flag.</summary>
    private static void MarkRookieGiftsSeen()
    {
        Prefs.Player.SetInt(FirstOpenRockie.KEY, 1);
        Prefs.Player.SetString(DailyResetPrefs.LastResetDateKey, $"{Clock.LocalNow.Date.Ticks}");
    }

    /// <summary>Before <see cref="Start"/>: every chapter, and with it its trials, is won with its first night.</summary>
    public void ShortenChapters()
    {
        var table = WireJson.Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!;
        table.listStages.ForEach(stage => stage.listDataSpawn.RemoveAll(row => row.wave > 1));
        Server.SetTable("leveldata_townmod", WireJson.Write(table));
    }

    private static int TalentsAfter(int chaptersWon) =>
        chaptersWon < 2 ? 0 : Maths.Round(MathF.Min(6 + 5 * chaptersWon, 41 + 1.6f * chaptersWon));

    public static int BuildingLevelAfter(int chaptersWon) => Maths.Round(3.6f * MathF.Sqrt(chaptersWon) + 0.6f);

    /// <summary>Opens a stage, and the features that come before it as already seen.</summary>
    private void PlaceAt(Player player, int stageId)
    {
        player.Campaign.Current = player.Campaign.Selected = stageId;
        foreach (var (feature, _) in Server.Tables.FeatureChapters.Where(gate => gate.Value <= player.Campaign.Chapter))
            player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
    }
}
