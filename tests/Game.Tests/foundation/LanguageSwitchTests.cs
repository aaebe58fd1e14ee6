using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>The second language here is English in capitals, so any small letter on the screen has not followed.</summary>
public sealed class LanguageSwitchTests
{
    private const string Table = "localization_nl";

    [Fact]
    public void TheLobbyABattleAndItsDialoguesFollowAlsoAfterARestart()
    {
        string capitals;
        using var saves = new TemporaryFolder();
        using (var game = new DrivenGame(dataFolder: saves.Location))
        {
            game.SkipToChapter(4);
            game.Boot();
            // The tables' own words are known only now; the list of languages is then fetched again.
            capitals = InCapitals();
            game.Server.SetTable(Table, capitals);
            Protocol_Set.Protocol_GetGameDataMD5_Request(list => GameDataManager.gameVersionData = list.data, null);
            var bot = new Bot(game);
            bot.PlayUntil(() => Clock.RealTime > 15 && Bot.IsInBattle && Bot.CanTap(game.Battle.startWaveButton));
            OpenEveryTab(game, () => { });

            TitleScreenController.Instance.OpenLanguagePopup();
            game.RunFor(1);
            game.Tap("Dutch");
            game.RunFor(1);
            game.Tap("Close");
            SortedSet<string> left = [];
            OpenEveryTab(game, () => left.UnionWith(SmallLettersIn(game)));
            bot.Noticed += _ => left.UnionWith(SmallLettersIn(game));
            bot.PlayUntil(() => game.Level.currentWave == 3);
            Assert.Equal("", string.Join(" | ", left));
            Loop.Shutdown();
        }
        using (var game = new DrivenGame(dataFolder: saves.Location))
        {
            game.Server.SetTable(Table, capitals);
            game.Boot();
            game.RunFor(5);
            Assert.Contains(game.Texts, text => text.StartsWith("WAVE"));
            Assert.Empty(SmallLettersIn(game));
        }
        using (var game = new DrivenGame(dataFolder: saves.Location))
        {
            // This server has no such language.
            game.Boot();
            Assert.Equal(Language.English, LOCHelper.Current);
        }
    }

    private static void OpenEveryTab(DrivenGame game, Action look)
    {
        foreach (string tab in new[] { "ShopTab", "BuildingsTab", "TalentsTab", "HomeTab" })
        {
            game.RunFor(1);
            look();
            game.Tap(tab);
        }
        game.RunFor(1);
    }

    /// <summary>Single letters are units and signs, as in "x3".</summary>
    private static IEnumerable<string> SmallLettersIn(DrivenGame game) =>
        game.Texts.Where(text => Regex.IsMatch(text, "[a-z]{2}"));

    private static string InCapitals()
    {
        var texts = PackagedTexts.TableOf("en").Select(text => (text.Key, Text: text.Value!)).Concat(TableTexts.All);
        var rows = texts.Select(text => new JObject { ["Key_Dev"] = text.Key, ["Dutch"] = Capitals(text.Text) });
        return new JArray(rows).ToString();
    }

    private static string Capitals(string text) =>
        Regex.Replace(
            text,
            @"<[^>]*>|\{[^}]*\}|(\w+)",
            part => part.Groups[1].Success ? part.Value.ToUpperInvariant() : part.Value
        );
}
