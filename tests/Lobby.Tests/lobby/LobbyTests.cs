/*
 * Drives the lobby of a running battle and checks its reward popup, tooltips, flying icons, links,
 * badges and reconnect dialog. Each test calls StartBattle first, then acts through taps or direct
 * calls on the lobby's panels, and lets game time pass before it looks, because icons, popups and
 * server answers need frames to arrive. Line builds the reward lines that several tests feed to
 * the popup.
 */
namespace Duskmere.Game.Tests;

public class LobbyTests : DrivenGame
{
    [Fact]
    public void ARefilledIconKeepsNothingOfItsLastLine()
    {
        StartBattle();
        var popup = Lobby.showRewardItemsPanel;
        popup.SetData([Line(ResourceType.Gold, 1500), Line(ResourceType.Gem, 3)], "test");
        // The template icon is filtered out, and hidden icons are included so that a line not yet
        // revealed can be seen too.
        var icons = popup
            .parent.GetAllInChildren<BasicItem>(includeInactive: true)
            .FindAll(icon => icon != popup.itemSource);
        // Lines are revealed one after another: right after SetData the first icon is visible and
        // the second is still waiting.
        Assert.Equal([true, false], icons.Select(icon => icon.Node.IsActive));
        RunFor(0.5f);
        Assert.True(Shows("x1.5K") && Shows("x3"));

        // One line now fills a popup that held two, so the first icon is used again and the second
        // must be put away.
        popup.SetData(Line(ResourceType.Energy, 5), "test");
        RunFor(0.5f);
        Assert.False(icons[1].Node.IsActive);
        Tap(icons[0].Position);
        Assert.Equal("Energy", Lobby.blockInfo.itemName.Text);

        // A line without a type has to clear the sprite that the energy line left behind.
        icons[0].SetData(Line(ResourceType.None, 1));
        Assert.Null(icons[0].reward.Sprite);
    }

    /// <summary>
    /// The first tap falls during the reveal and must not close the popup: it stays open and shows
    /// x9, the last of nine lines. The second tap finds nothing left to reveal and closes it.
    /// </summary>
    [Fact]
    public void AnEarlyTapBringsOutTheRewardsStillToComeAndTheNextClosesThem()
    {
        StartBattle();
        var popup = Lobby.showRewardItemsPanel;
        popup.SetData([.. Enumerable.Range(1, 9).Select(count => Line(ResourceType.Gold, count))], "test");
        // The spot is worked out once, so both taps land on the same point.
        var hint = Reach.PlaceOf(popup.closeBtn)!.Value.Center;
        Tap(hint);
        RunFor(1);
        Assert.True(popup.active && Shows("x9"));
        Tap(hint);
        RunFrames(2);
        Assert.False(popup.active);
    }

    [Fact]
    public void AClickBesideTheBagOrAListOfChoicesClosesIt()
    {
        StartBattle();
        foreach (var popup in (Panel[])[Lobby.myBagPopup, Lobby.StageUI, Lobby.popupLanguageSelectController])
        {
            popup.Show();
            RunFor(1);
            Tap(new Vector2(0, -900));
            Assert.False(popup.active, popup.Node.Name);
        }
    }

    [Fact]
    public void ATileThatExplainsNothingIsNoControl()
    {
        StartBattle();
        var popup = Lobby.showRewardItemsPanel;
        var gear = Line(ResourceType.Equipment, 1);
        // With an equipment type and no particular item, the tile has no details to show. It is
        // therefore missing from the controls, and a tap on it goes on to close the popup.
        gear.itemType = EquipmentType.Weapon;
        popup.SetData([gear, Line(ResourceType.Gem, 3)], "test");
        RunFor(1);
        var tiles = popup.parent.GetAllInChildren<BasicItem>();
        Assert.Equal([false, true], tiles.Select(tile => Reach.Controls().Contains(tile._button)));
        Tap(tiles[0].Position);
        RunFor(0.5f);
        Assert.False(popup.active);
    }

    [Fact]
    public void ATouchpadsTapTakesOneTooltipAwayAndCallsForAnother()
    {
        StartBattle();
        var popup = Lobby.showRewardItemsPanel;
        popup.SetData([Line(ResourceType.Gold, 5), Line(ResourceType.Gem, 3)], "test");
        RunFor(1);
        // In the second round the first icon's tooltip is still open, so one tap has to close that
        // and open the next.
        foreach (var icon in popup.parent.GetAllInChildren<BasicItem>())
        {
            TapBetweenFrames(icon.Position);
            Assert.True(Lobby.blockInfo.Node.IsActive);
            Assert.Contains(Lobby.blockInfo.itemName.Text, new[] { "Gold", "Gems" });
        }
        TapBetweenFrames(Vector2.Zero);
        Assert.False(Lobby.blockInfo.Node.IsActive);

        void TapBetweenFrames(Vector2 point)
        {
            Input.Tap(point);
            RunFrames();
        }
    }

    [Fact]
    public void AFlyInIsFewVisibleIconsWhateverFlewBefore()
    {
        StartBattle();
        // The number of icons does not follow the value: 5000 patrol gold sends ten, 8 energy five
        // and 50 silver none.
        foreach (
            var (type, value, icons) in new[]
            {
                (ResourceType.PatrolGold, 5000, 10),
                (ResourceType.Silver, 50, 0),
                (ResourceType.Shovel_currency, 1, 10),
                (ResourceType.Key, 0, 0),
                (ResourceType.EventToken, 11, 5),
                (ResourceType.Energy, 8, 5),
            }
        )
        {
            Lobby.SetClaimEffect(Line(type, value), Vector2.Zero);
            Assert.Equal(icons, Fliers());
            // The icons must be gone before the next line flies, or they would be counted with it.
            RunFor(2.5f);
            Assert.Equal(0, Fliers());
        }

        // Looks at active nodes, so a flier that is merely hidden does not count.
        int Fliers() => Lobby.lastPanel.Children.Count(node => node is { Name: "Flier", IsActive: true });
    }

    [Fact]
    public void OnlyRepeatedFailuresAfterALongAbsenceRaiseADialogWhichCanBeLeft()
    {
        StartBattle();
        var sent = Requests.Count;
        // An absence of 2.9 minutes sends no request, whereas the four-minute ones below are long
        // enough to ask the server again.
        Leave(minutes: 2.9);
        Assert.Equal(sent, Requests.Count);

        // Three failures spread over four returns leave the last one to succeed. The six that
        // follow must then be counted from zero: the dialog may not show before any of the six
        // returns, and must show after the sixth.
        Server.Fail("profile", times: 3);
        for (var i = 0; i < 4; i++)
            Leave(minutes: 4);
        Server.Fail("profile", times: 6);
        for (var i = 0; i < 6; i++)
        {
            Assert.False(Shows("The server is not answering"));
            Leave(minutes: 4);
        }
        Assert.True(Shows("The server is not answering"));
        Tap("retryBtn");
        RunFor(0.5f);
        Assert.False(Shows("The server is not answering"));

        // Moves the calendar while the app is paused, so that the game sees the whole gap on
        // resuming, then gives the answer half a second.
        void Leave(double minutes)
        {
            Loop.SetAppPaused(true);
            Calendar.Skip(TimeSpan.FromMinutes(minutes));
            Loop.SetAppPaused(false);
            RunFor(0.5f);
        }
    }

    [Fact]
    public void LockedPlacesLeaveThePlayerAtHomeAndTheNightPutsTheLobbyAway()
    {
        StartBattle();
        Lobby.ShowpanelByType(ScreenType.Building);
        // This link leaves the player on the buildings tab, while the one to Evolve sends him back
        // to the home tab.
        Lobby.ShowpanelByType(ScreenType.DailyChallenge);
        Assert.Equal(BottomTabGroup.Buildings, Lobby.bottomTabGroup.GetCunrrentIndexTab());
        Lobby.ShowpanelByType(ScreenType.Evolve);
        Assert.Equal(BottomTabGroup.Home, Lobby.bottomTabGroup.GetCunrrentIndexTab());

        Lobby.ShowpanelByType(ScreenType.Building);
        StartNight();
        Assert.False(Lobby.rootTitleScreen.IsActive);
        Assert.True(Battle.topUI.inforBar.IsActive);
    }

    /// <summary>
    /// Has no assertion: it passes if no link throws, at once or in the second after. Going through
    /// the enum's values takes in screens added later.
    /// </summary>
    [Fact]
    public void EveryLinkCanBeFollowedBeforeItsFeatureOpens()
    {
        StartBattle();
        foreach (var screen in Enum.GetValues<ScreenType>())
            Lobby.ShowpanelByType(screen);
        RunFor(1);
    }

    [Fact]
    public void ANewChapterIsNewUntilItsAnnouncementIsClosedAndOneWithoutAPictureIsPassedOver()
    {
        StartBattle();
        var (popup, progress) = (Lobby.newFeaturePopup, GameDataManager.LoginData.dataStage);
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, progress.idStageCurrent);
        popup.CheckUnlockNewStage();
        Assert.True(popup.active && NewFeaturePopup.IsChapterNew);
        popup.Hide();
        Assert.False(NewFeaturePopup.IsChapterNew);

        // The assignment inside the call gives the setting and the player's progress the same
        // stage id. With no picture for it, the popup must stay shut, clear the news and still run
        // the callback, or whoever waits for it would hang.
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, progress.idStageCurrent = 1999999);
        var isClosed = false;
        popup.CheckUnlockNewStage(() => isClosed = true);
        Assert.Equal((true, false, false), (isClosed, popup.active, NewFeaturePopup.IsChapterNew));
    }

    /// <summary>
    /// The named card gets the time and the other two get 0. A null time lights the badge for card
    /// 0 but not for card 1, which needs time left, such as 30.
    /// </summary>
    [Theory]
    [InlineData(0, null, true)]
    [InlineData(1, null, false)]
    [InlineData(1, 30, true)]
    [InlineData(2, 0, false)]
    public void OnlyAnOwnedCardLightsTheMonthlyBadge(int card, int? timeLeft, bool isLit)
    {
        StartBattle();
        GameDataManager.MonthlyCard =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(index =>
                    WireJson.Blank<IAPMonthlyCardData>(it => it.timeLeftIAP = index == card ? timeLeft : 0)
                ),
        ];
        Assert.Equal(isLit, MonthlyCards.CurrentNews != News.None);
    }

    private static BaseRewardData Line(ResourceType type, int value) => new() { type = type, value = value };

    [Fact]
    public void TheLobbyFetchesItsEventsAsItStartsAndItsStartButtonIsBoundOnce()
    {
        StartBattle();
        Assert.NotNull(GameDataManager.eventsDataResponse);

        // Entering the state a second time must add no listener, or one press would run the
        // handler twice. CurrentState is cleared first so that the change counts as a fresh entry.
        var listeners = Lobby.modeSelectStartButton.Clicked.Count;
        Lobby.CurrentState = null;
        Lobby.ChangeState<ModeSelectState>();
        Assert.Equal(listeners, Lobby.modeSelectStartButton.Clicked.Count);
    }
}
