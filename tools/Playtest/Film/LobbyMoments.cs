/*
 * Scripts for filming the lobby's popups, claims, crates and tabs. Each method does its set-up at
 * once and returns an action that plays the moment. Film hooks its camera in between, so whatever
 * runs before the return stays off the film and whatever the action does is on it. Moving a line
 * across that border changes what is filmed. Moment.All finds the methods by their attribute and
 * binds them to a delegate, so they must keep taking a DrivenGame and returning an Action.
 */
namespace Duskmere.Playtest;

/// <summary>What opens, pays and closes in the lobby.</summary>
internal static class LobbyMoments
{
    [Moment("Lobby/Popup")]
    private static Action Popup(DrivenGame game)
    {
        game.StartBattle(StageIds.OfChapter(3));
        game.RunFor(1);
        return () =>
        {
            game.TapHome(game.Lobby.mainGameUI.myBagBtn);
            game.RunFor(1);
            game.Press(game.Lobby.myBagPopup.closeBtn);
            game.RunFor(1);
        };
    }

    [Moment("Lobby/Claim")]
    private static Action Claim(DrivenGame game)
    {
        // The shop is opened off the film; the action only collects its first item.
        var shop = game.OpenDailyShop();
        return () => game.Collect(shop[0].button);
    }

    [Moment("Lobby/Crate")]
    private static Action Crate(DrivenGame game)
    {
        // The wallet is filled as part of the start, so the keys are there before the crate's
        // price button is pressed.
        game.StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Duskmere.Server.Currency.BuildingSilverKey] = 2);
        return () =>
        {
            game.Press(game.Lobby.shopPanel._supplyCratePack.supplyCrateItems[0].priceBtn);
            game.RunFor(5);
        };
    }

    /// <summary>The guide leads to a control, whose rewards come and go over its screen.</summary>
    [Moment("Lobby/Guided")]
    private static Action Guided(DrivenGame game)
    {
        game.StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Duskmere.Server.Currency.BuildingSilverKey] = 2);
        // Looked up once beforehand, so that the guide points at the very button that is pressed
        // after it.
        var crate = game.Lobby.shopPanel.supplyCratePackNew.GetKeyButtonForTutorial()!;
        return () =>
        {
            game.Lobby.uiTutorial.FitToTarget(crate);
            game.RunFor(1);
            game.Press(crate);
            game.TakeRewards();
        };
    }

    [Moment("Lobby/Letter")]
    private static Action Letter(DrivenGame game)
    {
        game.StartBattle(StageIds.OfChapter(3));
        var letter = game.OpenLetter();
        return () =>
        {
            game.Press(letter._btnClaim);
            game.RunFor(2);
            game.TapAway();
            game.RunFor(1);
        };
    }

    [Moment("Lobby/Dig")]
    private static Action Dig(DrivenGame game)
    {
        var farm = game.StartAtDigBoard();
        return () =>
        {
            foreach (int id in (int[])[0, 1, 7])
                game.Press(farm.RockyList[id].button);
        };
    }

    [Moment("Lobby/Arrival")]
    private static Action Arrival(DrivenGame game)
    {
        // The chapter, the new player's level and the remembered values must all be set before
        // Start, which brings the player in with them. The level remembered here is 2 against 3 on
        // the server, a rise for the lobby to announce.
        game.SkipToChapter(5);
        game.Server.EditNewPlayers(player => player.Level = 3);
        PlayerDataPrefabs.levelPlayer = 2;
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, StageIds.OfChapter(5));
        game.Start();
        // The lobby may still be null while the game loads, and null == true is false, so the wait
        // simply goes on.
        game.RunUntil(() => game.Lobby?.levelUpPanel.active == true, 60);
        game.RunFor(2);
        return () =>
        {
            game.Press(game.Lobby.levelUpPanel.closeButton!);
            game.RunFor(2);
            game.TapAway();
            game.RunFor(1);
        };
    }

    [Moment("Lobby/Tabs")]
    private static Action Tabs(DrivenGame game)
    {
        game.StartWithModes();
        // Closed off the film, so that the action begins with the tabs themselves.
        game.CloseOffers();
        return () =>
        {
            // Home comes last, so the film also shows the way back.
            foreach (int tab in (int[])[0, 1, 3, 4, BottomTabGroup.Home])
                game.SelectTab(tab);
        };
    }

    [Moment("Lobby/Video")]
    private static Action Video(DrivenGame game)
    {
        game.StartAtPatrol(1);
        // This press has to come first: the action looks up the popup it opens and takes for
        // granted that it is there.
        game.Press(Scene.Find<PatrolPanel>()!.quickEarningsBtn);
        return () =>
        {
            game.Tap(Scene.Find<PopupQuickPatrol>()!.adsBtn.Node);
            game.TakeRewards();
        };
    }
}
