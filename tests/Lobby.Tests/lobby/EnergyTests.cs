/*
 * Spends gems and videos on energy through the panel behind the header's button, and follows what
 * that does to travel between chapters. The tests set the wallet on the server, press the
 * controls, and compare the client's profile, the messages shown and the number of requests sent.
 * The last test closes and reopens the game to see the daily count kept and then renewed.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>The energy refills, from the lobby's bar.</summary>
public class EnergyTests : DrivenGame
{
    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>
    /// Searches the scene at each call, so a test asks for the panel again after a purchase has
    /// closed it.
    /// </summary>
    private EnergyPanel OpenRefills()
    {
        Press(Lobby.header.addEnergyBtn);
        return Scene.Find<EnergyPanel>()!;
    }

    [Fact]
    public void GemRefillsGrowDearerRunOutAndComeBackTheNextDay()
    {
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gem] = 650);
        // Each refill costs 100 more than the last: 650 - 100 = 550, - 200 = 350, - 300 = 50.
        foreach (var (price, left) in new[] { ("100", 550), ("200", 350), ("300", 50) })
        {
            var popup = OpenRefills();
            Assert.Equal(price, popup.gemPrice.text.Text);
            Press(popup.gemBtn);
            Assert.Equal((left, false), (Profile.gem, popup.active));
        }
        Assert.True(Shows($"{Server.ReadPlayer().Wallet[Currency.Energy]}/30"));
        var refills = OpenRefills();
        Assert.Equal((true, false), (refills.gemCountdown.Node.IsActive, refills.gemBtn.Node.IsActive));

        Press(refills.closeButton!);
        SkipTime(UntilTomorrow);
        // The price is back at 100 and 50 gems are left, so 50 are missing. The refused purchase
        // sends no request, and the count stays at 3.
        Press(OpenRefills().gemBtn);
        Assert.True(Shows("You need 50 more gems"));
        Assert.Equal(3, RequestsTo("buy_energy_gem"));
    }

    [Fact]
    public void ARefillPaysForATravelThatWasOutOfReach()
    {
        StartAtTab(BottomTabGroup.Home, player => player.Wallet[Currency.Energy] = 5);
        ChoosePreviousChapter();
        // The start has paid for a battle that has not been fought.
        Assert.True(Shows("Free") && Bot.CanTap(Lobby.travelPrompt.travelBtn));
        Press(Lobby.travelPrompt.stayBtn);

        // A run entered in the latest session makes the paid battle count as fought, so the next
        // travel is no longer free.
        Server.EditPlayer(player => player.Sessions.Kept[^1].Runs[StageIds.First] = new());
        ChoosePreviousChapter();
        Assert.False(Bot.CanTap(Lobby.travelPrompt.travelBtn));
        // Tapped by its place on the screen, because the button cannot be tapped in the usual way
        // but must still explain itself.
        Tap(Lobby.travelPrompt.travelBtn.Box.ScreenBounds.Center);
        Assert.True(Shows("You need 5 energy to travel."));
        Press(Lobby.travelPrompt.stayBtn);

        SelectTab(BottomTabGroup.Talents);
        Press(OpenRefills().gemBtn);
        SelectTab(BottomTabGroup.Home);
        ChoosePreviousChapter();
        Tap("travelBtn");
        RunUntil(() => LevelManager.Current?.currentStageID == StageIds.First);
    }

    [Fact]
    public void ATravelAnsweredOnceAnotherChapterIsChosenLeadsNowhere()
    {
        StartInChapter(4);
        ChoosePreviousChapter();
        // Holds the answer back for two seconds, long enough to choose another chapter first. The
        // six seconds run below let it arrive.
        Http.Lag = call => call.Url.Contains("play_main_stage") ? 2 : 0;
        Press(Lobby.travelPrompt.travelBtn);
        Press(Lobby.travelPrompt.stayBtn);
        Lobby.StageUI.Choose(GameDataManager.stages.listStages[0]);
        RunFor(6);
        Assert.True(Lobby.travelPrompt.active);
        Assert.Equal(StageIds.OfChapter(4), Server.ReadPlayer().Campaign.Selected);
    }

    [Fact]
    public void AVideoGivenUpPaysNothingAndLocksNothing()
    {
        StartAtTab(BottomTabGroup.Talents);
        var (popup, energy) = (OpenRefills(), Profile.energy);
        Press(popup.adsBtn);
        Press(Scene.Find<StandInVideoCard>()!.closeButton!);
        Press(popup.gemBtn);
        // Exactly the 15 of the gem refill: a paid video would add more, and a locked panel would
        // add nothing.
        Assert.Equal(energy + 15, Profile.energy);
    }

    [Fact]
    public void ATiredBotWatchesAVideoAndGoesBackToTheTown()
    {
        // Growth counts from now, so no free point arrives soon and the bot has to find energy
        // itself.
        StartAtTab(
            BottomTabGroup.Home,
            player => (player.Wallet[Currency.Energy], player.EnergyGrowsSince) = (5, Clock.UnixSeconds)
        );
        new Bot(this).PlayUntil(() => IsNight);
        Assert.Equal(1, RequestsTo("buy_energy_ads"));
    }

    [Fact]
    public void RefillsUsedStayUsedUntilADayHasTurnedWithTheGameClosed()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartAtTab(BottomTabGroup.Talents);
        first.Press(first.Lobby.header.addEnergyBtn);
        first.Tap("gemBtn");
        first.RunFor(1);

        using var sameDay = first.Reopen(TimeSpan.FromHours(1));
        Assert.Equal(2, RefillsLeft(sameDay));
        // The wait is measured from the second session, which is already an hour on.
        using var nextDay = sameDay.Reopen(sameDay.UntilTomorrow);
        Assert.Equal(3, RefillsLeft(nextDay));

        // Reads shared static data, so it must be called while the given game is the running one.
        // The second of running lets the answer arrive.
        static int RefillsLeft(DrivenGame game)
        {
            game.AwaitFirstDay();
            GameDataManager.FetchEnergy(game.Lobby, () => { });
            game.RunFor(1);
            return GameDataManager.userEnergyData!.energyGemRemain;
        }
    }
}
