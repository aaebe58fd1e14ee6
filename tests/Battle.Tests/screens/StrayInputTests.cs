/*
 * Presses keys and buttons at awkward moments and checks that no screen opens, closes or blocks
 * the player wrongly. Each test brings the game into an in-between state, sends the input and
 * looks at the battle state or at what can be tapped. Holding a key for 0 seconds serves as a
 * single press.
 */
namespace Duskmere.Game.Tests;

/// <summary>Keys and taps at moments that no screen expects them.</summary>
public class StrayInputTests : DrivenGame
{
    [Fact]
    public void AReplayedFirstStageOpensNoShopThatCannotBeLeft()
    {
        StartBattle(StageIds.First);
        // The player has already reached the second stage while the first is being played, so the
        // check must go by more than overall progress.
        GameDataManager.LoginData.dataStage.idStageCurrent = SecondStage;
        Battle.topUI.moreGem.Clicked.Invoke();
        RunFor(1);
        Assert.False(Lobby.shopPanel.active);
    }

    [Fact]
    public void ThePauseKeyWaitsForTheFirstDay()
    {
        Server.EditNewPlayers(player => player.Campaign.Current = player.Campaign.Selected = SecondStage);
        Boot();
        RunUntil(() => Battle.CurrentState is CombatState && !Lobby.IsOpening && !Lobby.cloudPanel.active);
        // The gap between an announcement and the day, with nothing over the town.
        TutorialManager.Instance.Forget();
        // Popups are cleared so that nothing else could swallow the key; wave 0 then shows that
        // the day has not begun.
        Lobby.newFeaturePopup.Node.Hide();
        Hold(Key.Escape, 0);
        Assert.Equal((0, true), (Level.currentWave, Battle.CurrentState is CombatState));
    }

    [Fact]
    public void ALevelUpDuringASecondDefeatCanBeAnswered()
    {
        StartEmptyTown();
        LoseNight();
        Tap("Try again");
        RunUntil(() => !Level.nightMode);
        RunFor(3);

        StartNight();
        // The second defeat and the level-up come together, and the level-up's choices must still
        // be within reach of a tap.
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
        // The offer stays where it is while another tab is chosen, so it has to be covered by that
        // tab.
        SelectTab(BottomTabGroup.Buildings);
        Assert.False(Bot.CanTap(watch));
    }

    [Fact]
    public void ThePauseKeyAlsoResumesButNotFromUnderAQuestion()
    {
        StartEmptyTown();
        StartNight();
        Hold(Key.Escape, 0);
        RunFor(1);
        // Leaving asks a question on top of the pause. While it is open the key must not resume
        // the game; after "Stay" it does, with time back at full speed.
        Tap("homeBtn");
        RunFor(1);
        Hold(Key.Escape, 0);
        Assert.IsType<PauseState>(Battle.CurrentState);

        Tap("Stay");
        RunFor(1);
        Hold(Key.Escape, 0);
        Assert.Equal((true, 1f), (Battle.CurrentState is CombatState, Clock.Scale));
    }

    [Fact]
    public void ThePauseKeyOpensNoMenuUnderALobbyPopup()
    {
        StartEmptyTown();
        Tap("myBagBtn");
        RunFor(1);
        Hold(Key.Escape, 0);
        Assert.IsType<CombatState>(Battle.CurrentState);

        // The same key pauses once the popup is closed, so the popup was what held it back.
        Tap("Close");
        Hold(Key.Escape, 0);
        Assert.IsType<PauseState>(Battle.CurrentState);
    }
}
