/*
 * Plays lobby and battle through taps and key presses at awkward moments, and checks which
 * controls still answer and which stay covered.
 */
namespace Duskmere.Game.Tests;

/// <summary>Keys and taps at moments that no screen expects them.</summary>
public class StrayInputTests : DrivenGame
{
    [Fact]
    public void ALevelUpDuringASecondDefeatCanBeAnswered()
    {
        StartEmptyTown();
        LoseNight();
        Tap("Try again");
        RunUntil(() => !Level.nightMode);
        RunFor(3);

        StartNight();
        // The level-up is raised right after the building falls, so its choice has to open while
        // the defeat is being handled.
        Level.mainBuilding.health.AutoKill();
        Battle.levelUpUI.OnLevelUp();
        RunFor(3);
        Assert.True(Bot.CanTap(Battle.levelUpUI.listTownModEntry[0].selectButton));
    }

    [Fact]
    public void TheWoodPilesOfferLiesUnderTheLobbysTabs()
    {
        StartAtTab(BottomTabGroup.Home);
        StandOnWoodPile(50);
        RunFor(1);
        var watch = Scene.Find<IGRVRewardPanel>()!.adsRewardWoodBtn;
        Assert.True(Bot.CanTap(watch));
        SelectTab(BottomTabGroup.Buildings);
        Assert.False(Bot.CanTap(watch));
    }

    [Fact]
    public void ThePauseKeyOpensNoMenuUnderALobbyPopup()
    {
        StartEmptyTown();
        Tap("myBagBtn");
        RunFor(1);
        // Escape is pressed twice: ignored under the open bag, then pausing once it is closed,
        // which shows the key works.
        Hold(Key.Escape, 0);
        Assert.IsType<CombatState>(Battle.CurrentState);

        Tap("Close");
        Hold(Key.Escape, 0);
        Assert.IsType<PauseState>(Battle.CurrentState);
    }
}
