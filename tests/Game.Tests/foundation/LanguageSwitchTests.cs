/*
 * Plays the driven game through a change of language and checks that its texts follow, in the
 * lobby, in battle, in dialogues and after a restart from the same save folder. The bot moves the
 * game on while Look gathers the texts seen and those left untranslated. A second test covers a
 * language whose table the server does not have.
 */
namespace Duskmere.Game.Tests;

public sealed class LanguageSwitchTests
{
    [Fact]
    public void TheLobbyABattleAndItsDialoguesFollowAlsoAfterARestart()
    {
        using var saves = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: saves.Location);
        game.SkipToChapter(3);
        Prefs.Player.SetInt(IAPInGameOffer.SeenKey, 1);
        game.Boot();
        var bot = new Bot(game);
        bot.PlayUntil(() => Clock.RealTime > 15 && Bot.IsInBattle && Bot.CanTap(game.Battle.startWaveButton));
        // Visiting the tabs before the switch means that they have already been shown in the first
        // language and must change afterwards.
        OpenEveryTab(game, () => { });

        game.Press(game.OpenSettings().language);
        game.Tap("Español");
        game.RunFor(1);
        game.RunUntil(() => Bot.CanTap(game.Battle.startWaveButton));
        SortedSet<string> seen = [],
            left = [];
        OpenEveryTab(game, Look);
        bot.Noticed += _ => Look();
        // The next chapter opens with a talk about walls.
        bot.PlayUntil(() => seen.Any(IsWallTalk) || Clock.RealTime > 1200);
        Assert.Contains(seen, IsWallTalk);
        // Joining the leftovers makes a failure print the untranslated texts themselves.
        Assert.Equal("", string.Join(" | ", left));

        using var next = game.Reopen();
        next.RunFor(5);
        Assert.Contains(next.Texts, text => text.StartsWith("Oleada"));
        Assert.Empty(next.Untranslated);
        Assert.Equal("Escudo sagrado", new LocalizedString("holy_shield_name").Text);

        static bool IsWallTalk(string text) => text.StartsWith("Se llama muralla");

        void Look()
        {
            seen.UnionWith(game.Texts);
            left.UnionWith(game.Untranslated);
        }
    }

    [Fact]
    public void AChosenLanguageThatTheServerLacksGivesWayToEnglish()
    {
        using var game = new DrivenGame();
        game.Server.Tables.Remove("localization_nl");
        LOCHelper.Choose(Language.WithId("nl")!);
        game.Boot();
        Assert.Equal(Language.English, LOCHelper.Current);
    }

    /// <summary>
    /// Looks before each tap, so a look sees the tab opened in the step before; HomeTab is opened
    /// last and stays open without a look.
    /// </summary>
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
}
