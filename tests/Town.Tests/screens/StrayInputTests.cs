namespace Duskmere.Game.Tests;

/// <summary>Keys and taps at moments that no screen expects them.</summary>
public class StrayInputTests : DrivenGame
{
    [Fact]
    public void AReplayedFirstStageOpensNoShopThatCannotBeLeft()
    {
        StartBattle(StageIds.First);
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
        RunUntil(() => IsDay);
        RunFor(3);

        StartNight();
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
    public void EscapeClosesOneThingAtATimeAndPausesOnceNothingIsOpen()
    {
        StartEmptyTown();
        Tap("myBagBtn");
        RunFor(1);
        Press(Key.P);
        Assert.IsType<CombatState>(Battle.CurrentState);
        Press(Key.Escape);
        Assert.False(Shows("Close"));
        Assert.IsType<CombatState>(Battle.CurrentState);

        StartNight();
        Press(Key.Escape);
        Assert.IsType<PauseState>(Battle.CurrentState);
        Tap("homeBtn");
        RunFor(1);
        Press(Key.P);
        Assert.True(Shows("Stay"));
        Press(Key.Escape);
        Assert.Equal((false, true), (Shows("Stay"), Battle.CurrentState is PauseState));
        Press(Key.Escape);
        Assert.Equal((true, 1f), (Battle.CurrentState is CombatState, Clock.Scale));

        void Press(Key key)
        {
            Hold(key, 0);
            RunFor(1);
        }
    }

    [Fact]
    public void TheCardsMakeWayForThePauseMenu()
    {
        StartEmptyTown();
        StartNight();
        Battle.levelUpUI.OnLevelUp();
        RunUntil(() => Battle.levelUpUI.curtain.Interactable && Battle.IsChoosingTownMod);
        Hold(Key.Escape, 0);
        RunFor(0.1f);
        Assert.Equal((true, 0f), (Battle.pauseMenu.active, Battle.levelUpUI.curtain.Alpha));
        Tap("Resume");
        RunFor(1);
        Assert.Equal((1f, 0f), (Battle.levelUpUI.curtain.Alpha, Clock.Scale));
    }
}
