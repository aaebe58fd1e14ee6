/*
 * Plays the game through its own lobby and checks that what the views show agrees with the player
 * kept by the server. A test usually edits the player on Server, starts a battle or a tab through
 * the inherited DrivenGame, presses controls and lets game time run before it asserts. Tests about
 * a restart end the inherited game first, then open their own over a temporary folder and call
 * Reopen on it. The managers are reached through statics, so what they return has to be read while
 * the game it belongs to is the running one.
 */
using System.Text.RegularExpressions;
using Duskmere.Server;
using static kwb.MilestoneCheckPoint;

namespace Duskmere.Game.Tests;

/// <summary>The level-up, the header, the menu's screens, and the views to which no door leads.</summary>
public class AccountTests : DrivenGame
{
    /// <summary>
    /// Looked up again at each use, so it gives the login data of the moment and not that of an
    /// earlier session.
    /// </summary>
    private static LoginData Profile => GameDataManager.LoginData;

    [Fact]
    public void AVictorysLevelsAreAnnouncedWithTheirSumsBeforeTheNextDay()
    {
        // Enough experience in advance for one victory to pass more than one level, which the sums
        // below need.
        Server.EditNewPlayers(player => player.Exp = 200);
        StartBattle(SecondStage, Row(1));
        StartNight();
        new Bot(this).PlayUntil(() => UIUtils.SharedInstance?.isPopupActive<LevelUpPanel>() == true);
        var (popup, level) = (Lobby.levelUpPanel, Server.ReadPlayer().Level);
        // Five seconds in which the next day or the new-feature popup could come up too early; the
        // wave must still be 0 afterwards.
        RunFor(5);

        Assert.True(level > 2);
        // The rewards are summed over the levels gained since level 1, at 20 gems and 10 energy
        // each: level 4 would show x60 and x30.
        Assert.Equal(
            ($"{level}", $"x{20 * (level - 1)}", $"x{10 * (level - 1)}"),
            (popup.levelText.Text, popup.gemText.Text, popup.energyText.Text)
        );
        Assert.Equal((0, false), (Level.currentWave, Lobby.newFeaturePopup.active));
        Press(popup.closeButton!);
        // The second argument of Range is a count, so level 4 gives 2, 3, 4: the levels gained,
        // without the first.
        Assert.Equal(Enumerable.Range(2, level - 1), Lobby.crmPopupPanel.multiLevelUp);

        new Bot(this).PlayUntil(() => Level.currentWave == 1);
        Assert.Equal((level, false), (PlayerDataPrefabs.levelPlayer, popup.isShowing));
    }

    [Fact]
    public void ALevelThatTheGameWasClosedOnIsAnnouncedAtTheNextStart()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle();
        // The level rises on the server alone, after the battle has begun, so it is left to the
        // next start to announce it. Two levels above the first make 2 × 20 = 40 gems.
        first.Server.EditPlayer(player => player.Level = 3);

        using var next = first.Reopen();
        next.RunUntil(() => UIUtils.SharedInstance?.isPopupActive<LevelUpPanel>() == true);
        Assert.Equal(("3", "x40"), (next.Lobby.levelUpPanel.levelText.Text, next.Lobby.levelUpPanel.gemText.Text));
    }

    [Fact]
    public void TheHeaderCountsDownToEachPointOfEnergyAndStopsWhenFull()
    {
        StartAtTab(
            BottomTabGroup.Talents,
            player => (player.Wallet[Currency.Energy], player.EnergyGrowsSince) = (28, Clock.UnixSeconds)
        );
        // Put back to 28 because a start can itself cost energy. The edit is made on the server,
        // so the header is read only after the tabs have been left and entered again.
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 28);
        SelectTab(BottomTabGroup.Buildings);
        SelectTab(BottomTabGroup.Home);
        SelectTab(BottomTabGroup.Talents);
        var header = Lobby.header;
        // A point takes 20 minutes, and a few seconds have gone by, hence 19 minutes and any
        // number of seconds.
        Assert.Matches(@"^28/30 19m \d\ds$", Shown());
        SkipTime(TimeSpan.FromMinutes(20));
        Assert.Matches(@"^29/30 19m \d\ds$", Shown());

        // The energy request fails just as the last point falls due. The header still has to reach
        // 30/30 within the 31 seconds that follow.
        Server.Fail("energy", errorCode: 409);
        SkipTime(TimeSpan.FromMinutes(20));
        RunFor(31);
        // The blank at the end is the separator in Shown: at full energy the countdown text is
        // empty.
        Assert.Equal("30/30 ", Shown());

        Press(header.addGemBtn);
        Assert.Equal(BottomTabGroup.Shop, Lobby.bottomTabGroup.GetCunrrentIndexTab());

        string Shown() => $"{header.energyText.Text} {header.timeRestoreText.Text}";
    }

    [Fact]
    public void MusicSwitchedOffStaysOffInThePauseAndAfterARestart()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartBattle();
        var settings = first.OpenSettings();
        first.Press(settings.music);
        first.Press(settings.closeButton!);
        first.StartNight();
        first.Battle.ChangeState<PauseState>();
        first.RunFor(1);
        // The sound volume is checked too, to show that the switch silences the music alone.
        Assert.Equal((0f, 1f), (AudioManager.Instance.MusicVolume, AudioManager.Instance.SFXVolume));
        Assert.True(first.Shows("Music off"));

        using var next = first.Reopen();
        next.AwaitFreeDay();
        Assert.Equal(0, AudioManager.Instance.MusicVolume);
        // The panel must be fetched anew, since the one held so far belongs to the closed game.
        settings = next.OpenSettings();
        Assert.Equal(("Off", "On"), (CaptionOf(settings.music.Node), CaptionOf(settings.sound.Node)));
        next.Press(settings.music);
        Assert.True(AudioManager.Instance.MusicVolume > 0);
        next.Press(settings.language);
        Assert.True(next.Lobby.popupLanguageSelectController.active);
    }

    [Fact]
    public void TheBotClaimsItsLettersAndTheBadgeGoes()
    {
        StartBattle(StageIds.First + 4);
        RunFor(1);
        Assert.True(Lobby.mainGameUI.menuNoti.IsOn);
        new Bot(this).PlayUntil(() => !Lobby.mainGameUI.menuNoti.IsOn);
        // The list has two entries, so this also fails if the player has more or fewer than two
        // letters.
        Assert.Equal([true, true], Server.ReadPlayer().Inbox.Values.Select(letter => letter.IsClaimed));
    }

    [Fact]
    public void LettersAndTheNextPointOfEnergyOutlastTheYear2038()
    {
        Dispose();
        // Signed 32-bit Unix seconds end in January 2038, so a time cut to that size would come
        // out in the wrong year here.
        using var game = new DrivenGame(date: new(2040, 3, 1, 12, 0, 0, TimeSpan.Zero));
        game.StartBattle(StageIds.First + 4);
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(InboxPanel.Messages!);
        Assert.All(
            InboxPanel.Messages!,
            letter => Assert.Equal(2040, GameHelper.UnixTimeToDateTime(letter.expiryTime).Year)
        );
        // The next point is at most 20 minutes away, which is 1200 seconds.
        Assert.InRange(GameDataManager.userEnergyData!.timeNextDay, Clock.UnixSeconds, Clock.UnixSeconds + 1200);
    }

    [Fact]
    public void WhatTheLobbyFailedToLoadIsAskedForAsItsScreenOpens()
    {
        // The three requests go on failing while the lobby loads and the bag is opened, until
        // StopFailing. What the screens show after that must have been asked for on opening them.
        foreach (var path in (string[])["reward_stage_v2", "inbox", "myBag"])
            Server.Fail(path, times: 99, errorCode: 409);
        StartBattle();
        TapHome(Lobby.mainGameUI.myBagBtn);
        RunFor(1);
        Assert.True(Lobby.myBagPopup.failureNote.IsActive);
        Press(Lobby.myBagPopup.closeBtn);
        Assert.Empty(WorldMapPanel.Entries);

        Server.StopFailing();
        Assert.True(OpenChapterPack().lockIAP.IsActive);
        Assert.True(Shows("2. Orchard Fork"));
        Press(Lobby.worldMapPanel.closeButton!);
        Assert.False(OpenInbox().emptyNote.IsActive);
    }

    [Fact]
    public void WhoGetsNoLettersIsToldSo()
    {
        Server.Fail("inbox", times: 99);
        StartBattle();
        Assert.False(OpenInbox().active);
        Assert.True(Shows("The server is not answering"));
    }

    [Fact]
    public void EveryChapterPackHasAProductOfItsOwnWithAPrice()
    {
        StartBattle();
        // The last entry of the map is left out of the comparison.
        var packs = WorldMapPanel.Entries[..^1].ConvertAll(chapter => chapter.iapDataStage);
        Assert.Distinct(packs.Select(pack => pack.campaignSku));
        // Distinct codes alone would not do: each must also be the one the shop looks up for that
        // pack, or the wrong product would be sold.
        Assert.All(
            packs,
            pack => Assert.Equal(IAPManager.Instance.GetProducIdFromItemId(pack.packId), pack.campaignSku)
        );
    }

    /// <summary>
    /// Both ratings see one visit to the store; the fourth heart adds the second.
    /// </summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    public void OnlyAGoodRatingGoesToTheStoreAgain(int hearts, int visits)
    {
        const GameFeatureUnlock Rating = GameFeatureUnlock.UNLOCK_RATING;
        SkipToChapter(4);
        Server.EditNewPlayers(player => player.Features[Rating] = GameFeatureStatus.UNLOCK);
        Boot();
        new Bot(this).PlayUntil(() => UIUtils.SharedInstance.isPopupActive<RatePopup>());
        var (popup, opened) = (Scene.Find<RatePopup>()!, 0);
        Assert.Equal("", popup.storeURL);

        // Visits are counted from the log. The handler and the address are in place before the
        // popup is shown again, so openings from that moment on are counted.
        Log.Written += (_, line) => opened += line.StartsWith("Opening https://store") ? 1 : 0;
        popup.storeURL = "https://store.example";
        popup.Show();
        RunFor(2);
        // The hearts are indexed from zero, so a rating of 4 presses index 3.
        Press(popup.hearts[hearts - 1]);
        Press(popup.submitBtn);
        RunUntil(() => !TutorialManager.Instance.IsAnnouncing);
        Assert.Equal((visits, GameFeatureStatus.UNLOCK_SHOWED), (opened, Server.ReadPlayer().Features[Rating]));
    }

    [Fact]
    public void ASeasonsNoticeIsNewsUntilItIsReadOrOver()
    {
        // An unclaimed letter lights the same badge, so the welcome letter is claimed beforehand
        // and only the season can light it.
        Server.EditNewPlayers(player => player.Inbox["Mayor-welcome"] = new() { IsClaimed = true });
        StartBattle();
        var badge = Lobby.mainGameUI.menuNoti;
        // A season that ended a second ago is no news: neither badge nor description appears.
        AnnounceSeason(EventLiveOpsType.Turkey, secondsLeft: -1);
        Assert.Equal((false, false), (badge.IsOn, Lobby.announcementPanel.des.ActiveSelf));
        AnnounceSeason(EventLiveOpsType.Turkey, secondsLeft: 9000);
        Assert.True(badge.IsOn);

        TapHome(Lobby.mainGameUI.btnMenu);
        Press(Lobby.menuPanel.btnAnnouncement);
        Press(Lobby.announcementPanel.btnExtend);
        // From (?is) on, case is ignored and the dot also matches line breaks, so the pie slice
        // may stand on a later line. The end must fall on a full hour.
        Assert.Matches(
            @"from Jan \d+ \d\d:\d\d UTC\+0 to Jan \d+ \d\d:00 UTC\+0(?is).*pie slice",
            Lobby.announcementPanel.textFull.Text
        );
        // The same season announced again stays read, while the other season further down lights
        // the badge anew.
        AnnounceSeason(EventLiveOpsType.Turkey, secondsLeft: 9000);
        Assert.False(badge.IsOn);
        // The back-reference would match a season whose end reads the same as its start.
        Assert.DoesNotMatch(@"from (.+) to \1", Lobby.announcementPanel.textFull.Text);

        AnnounceSeason(EventLiveOpsType.Lottery, secondsLeft: 9000);
        Assert.True(badge.IsOn);
    }

    [Fact]
    public void ALetterAPackAndTheFirstGiftStayClaimedAfterARestart()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartWithModes(FirstGiftChapter);
        first.Collect(first.OpenChapterPack().thisBtn);
        first.Press(first.Lobby.worldMapPanel.closeButton!);
        first.TapHome(first.Lobby.mainGameUI.rewardBtn);
        first.RunFor(1);
        first.Collect(first.Lobby.firstPurchaseGiftPanel.claimBtn);
        first.Server.EditPlayer(player => player.Inbox.Remove(player.Inbox.Keys.Last()));
        first.Collect(first.OpenLetter()._btnClaim);
        // Keeps the three claims just made, to be sent again later; plain reads of the same
        // addresses are left out.
        var claims = first.Requests.FindAll(call =>
            call.Method != HttpMethod.Get && Regex.IsMatch(call.Url, "inbox/|stage_iap|first-iap")
        );
        // Noted before the restart, after which Profile and the server's address are those of the
        // next game.
        var (held, address) = ((Profile.gold, Profile.gem), first.Server.Url);

        using var next = first.Reopen();
        next.AwaitFreeDay();
        Assert.Equal(held, (Profile.gold, Profile.gem));
        Assert.False(next.Lobby.mainGameUI.rewardBtn.Node.IsActive);
        Assert.False(Bot.CanTap(next.OpenChapterPack().thisBtn));
        next.Press(next.Lobby.worldMapPanel.closeButton!);
        Assert.False(Bot.CanTap(next.OpenLetter()._btnClaim));

        // Nor does the server pay a client that asks all the same, under a new key.
        Assert.Equal(3, claims.Count);
        var wallet = Wallet();
        foreach (var claim in claims)
        {
            // The same claim, turned to the address of the restarted server.
            var again = new HttpCall(claim.Method, claim.Url.Replace(address, next.Server.Url), _ => { })
            {
                Body = claim.Body,
            };
            // The changed key keeps the server from taking the call for a repeat of the first, so
            // the refusal must come from the player's record.
            foreach (var (name, value) in claim.Headers)
                again.SetHeader(name, name == "idempotency-key" ? value + "2" : value);
            // Set after the copied headers, so that the new session's token replaces the old one.
            again.SetHeader("x-access-token", Profile.token);
            // A 401 or 404 would mean that the call never got as far as the claim, and an
            // unchanged wallet would then prove nothing.
            Assert.DoesNotContain(Http.Forward(again).Status, (int[])[401, 404]);
        }
        Assert.Equal(wallet, Wallet());

        int[] Wallet() => [.. Enum.GetValues<Currency>().Select(currency => next.Server.ReadPlayer().Wallet[currency])];
    }

    [Fact]
    public void TheLaunchGuideShowsTheWholeRowAndPointsAtItsButton()
    {
        StartWithModes(5);
        TapHome(Lobby.mainGameUI.serverLaunchChallengeBtn);
        RunFor(1);
        TutorialManager.Instance.OnTutorialStep(TutorialStep.TargetServerLaunchChallengeReward, null);
        RunFor(1);
        var (launch, guide) = (Lobby.eventMilestonePopup, Lobby.uiTutorial);
        // Compared by reference: the guide must frame the whole row, while the gamepad starts on
        // the button inside it. The list may not scroll meanwhile, or the row would slide from
        // under the frame.
        Assert.Same(launch.items[0].Node, guide.tutObject.Target!.Node);
        Assert.Same(launch.firstClaimBtn, guide.gamepadDefaultSelectable);
        Assert.False(launch.scroll.Enabled);
    }

    [Fact]
    public void TheOlderChestViewsClaimFromTheServer()
    {
        BringSpares();
        StartBattle();
        var popups = UIUtils.SharedInstance;
        var single = popups.GetPopup<ChestRewardUI>(show: true);
        // The player stands one stage past the one whose chest is due, so the chest can be
        // claimed.
        var progress = WireJson.Blank<DataStage>(it =>
        {
            it.idStageCurrent = SecondStage;
            it.idStageReward = StageIds.First;
        });
        single.LoadDataUIChestReward(new() { rewards = WorldMapPanel.Entries[0].info[0].info, dataStage = progress });
        Assert.False(single.currentRewardUI.Children[0].ActiveSelf);
        Claim(single.claimBtn);

        var line = ItemChapterReward.Build().As(out ItemChapterReward row);
        popups.above_header_transform.AddChild(line);
        row.InitItemChapterReward(WorldMapPanel.Entries.Count - 1);
        Claim(row.listRewardChapterBtn[1].thisBtn);
        Assert.True(row.listRewardChapterBtn[2].clameOb.IsActive);
        // The row was hung into the header layer by hand, so it is removed by hand before the next
        // view opens.
        line.Destroy();

        var list = popups.GetPopup<ChestRewardUIRework>();
        list.SetUIChestReward(false);
        RunFor(1);
        Claim(list.Node.GetAllInChildren<ChestItemRewardChapterRow>().Find(chest => chest.notiChest.IsOn)!.chestBtn);
        Assert.Contains(list.Node.GetAllInChildren<IAPClearChapter>(), pack => pack.thisBtn.Node.IsActive);
        var player = Server.ReadPlayer();
        // One chest from each of the three views, with the client's gold equal to the server's.
        Assert.Equal((3, player.Wallet[Currency.Gold]), (player.Campaign.ChestsOpened, Profile.gold));

        // Waits for the view before pressing and for the answer after it, then taps away so that
        // the next claim finds the screen free.
        void Claim(Button button)
        {
            RunFor(0.5f);
            Press(button);
            RunFor(1);
            TapAway();
            RunFor(1);
        }
    }

    /// <summary>
    /// The last mark reached is the one chosen beforehand, and START stands in when there is none.
    /// Five minutes of fifteen fill 300 / 900f, a third; without the f the division would give 0.
    /// </summary>
    [Theory]
    [InlineData(MapType.square, new[] { TWO_MIN, SIX_MIN }, SIX_MIN, 0.75f)]
    [InlineData(MapType.vertical, new[] { FIVE_MIN }, FIVE_MIN, 300 / 900f)]
    [InlineData(MapType.open, new MilestoneCheckPoint[0], START, 0)]
    public void ThePickerOffersWhatWasReached(
        MapType shape,
        MilestoneCheckPoint[] reached,
        MilestoneCheckPoint chosen,
        float fill
    )
    {
        StartBattle();
        var picker = OpenCheckPoints(shape, reached);
        Assert.Equal((chosen, fill), (picker.checkpointSelected, picker.img_fillProgress.Fill));
        // START can be tapped in all three cases. The comparison is in order, so the marks reached
        // must be listed as the enum has them.
        Assert.Equal(
            [START, .. reached],
            Enum.GetValues<MilestoneCheckPoint>().Where(mark => Bot.CanTap(picker.MarkOf(mark)!.click))
        );
        picker.ShowInforSkill();
        Assert.Equal(chosen == START ? 0 : 2, picker.activeItems.Count(icon => icon.Node.IsActive));
    }

    [Fact]
    public void TheResumePromptGoesBackIntoTheSavedBattle()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        WinNight();
        RunFor(2);
        BringSpares();
        var prompt = UIUtils.SharedInstance.GetPopup<LoadStageProgressPopup>(show: true);
        RunFor(0.5f);
        // The battle is loaded anew from here, and the wave tells a resumed battle from one begun
        // afresh.
        PressAndReload(prompt.continueBtn);
        Assert.Equal(2, Level.currentWave);
    }
}
