/*
 * Checks when campaign offers and reminders appear, what buying them does and when they go, by
 * driving a whole game against a test server. The numbers given to OfferCampaigns or
 * StartAtCampaign are templates, and AwaitCampaign returns the popup that came. Tables and
 * new-player defaults are set before the town starts, and Fail is called ahead of the purchase it
 * is to spoil. Tests about restarts dispose the inherited game and run their own games over one
 * temporary folder.
 */
using Duskmere.Server;
using static kwb.Data.CRMTriggerConditionEnum;

namespace Duskmere.Game.Tests;

public sealed class OfferCampaignTests : DrivenGame
{
    [Fact]
    public void ACampaignShowsOnceIsFoundAgainIsBoughtWithTwoChoicesAndStaysGone()
    {
        // The inherited game goes first, since this test needs games that share a data folder. The
        // using declarations are disposed in reverse order, so the games go before their folder.
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.Press(game.StartAtCampaign(7).closeButton!);

        using var second = game.Reopen(TimeSpan.FromMinutes(65));
        second.OfferCampaigns(7);
        second.RunFor(8);
        Assert.Null(Scene.Find<CRMPopupBase>());
        var strip = second.OpenFromHome<CRMButtonList>(second.Lobby.mainGameUI.CRMPopupBtn.btn);
        // After 65 minutes between 46 and 47 hours are left, so the countdown kept running while
        // the game was closed.
        Assert.Equal("01d 22h", strip.crmButtons[0].timeLeft.label.Text);
        second.Press(strip.crmButtons[0]);
        var view = (CRMTemplate7)second.AwaitCampaign();
        var (row, chooser, before) = (view.listIAPPack[0], view.chooser, second.Server.ReadPlayer().Wallet);
        // With empty boxes, the price leads to the choice.
        second.Press(row.price.button);
        second.Press(chooser.Choices[0].basicItem);
        second.Press(chooser.listBtnReward[0]);
        second.Press(chooser.Choices[3].basicItem);
        second.Press(chooser.confirmBtn);
        second.Collect(row.price.button);

        var after = second.Server.ReadPlayer().Wallet;
        Currency[] currencies = [Currency.Gem, Currency.Gold, Currency.SidekickKey, Currency.MountCoin];
        // The gains stand in the order of currencies. The 0 says that SidekickKey must not change
        // with these picks.
        Assert.Equal([60, 4000, 0, 60], currencies.Select(currency => after[currency] - before[currency]));
        Assert.False(second.Lobby.mainGameUI.CRMPopupBtn.Node.ActiveSelf);

        using var nextWeek = second.Reopen(TimeSpan.FromDays(7));
        nextWeek.OfferCampaigns(7);
        nextWeek.AwaitCampaign();
        Assert.Single(CRMManager.activeCampaignData);
    }

    [Fact]
    public void ASpecialThatEndsInViewStaysToSaySo()
    {
        var view = StartAtCampaign(1);
        // One second more than is left puts the clock just past the end while the popup is open.
        // It must stay, say so and sell nothing more.
        SkipTime(TimeSpan.FromSeconds(view.timeLeft.SecondsLeft + 1));
        RunFor(1);
        Assert.True(view.active && Shows("Ended"));
        Assert.False(view.cards[0].price.button.Interactable);
    }

    [Fact]
    public void ASpecialPromisesNoPlayMoneyThatComesAfterItsEnd()
    {
        Server.AllowancePerDay = 500;
        var view = StartAtCampaign(1);
        // Ten minutes are left and the wallet holds no Allowance, so the next 500 would come too
        // late for this offer. The message has to state the lack without promising that money.
        SkipTime(TimeSpan.FromSeconds(view.timeLeft.SecondsLeft - 600));
        Server.EditPlayer(player => player.Wallet[Currency.Allowance] = 0);
        Press(view.cards[0].price.button);
        Assert.True(Shows("more than you have."));
    }

    [Fact]
    public void ASpecialIsNoLongerSoldFromTheMissionsOnceItHasEnded()
    {
        Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_DAILYMISSIONS] = GameFeatureStatus.UNLOCK_SHOWED
        );
        Press(StartAtCampaign(1).closeButton!);
        var missions = OpenFromHome<RewardPopup>(Lobby.mainGameUI.missionBtn);
        // The list's height is noted while the banner takes up room. It must be strictly greater
        // once the banner is gone, so the space has to be given back.
        var (banner, room) = (missions.crmBanner, missions.scroll.Box.Height);
        Assert.True(banner.price.Node.IsActive);
        SkipTime(TimeSpan.FromSeconds(banner.timeLeft.SecondsLeft + 1));
        Assert.Equal((false, true), (banner.Node.IsActive, missions.scroll.Box.Height > room));
    }

    [Fact]
    public void TheStarterReminderOpensWhatTheStarterButtonWould()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_STARTERPACK);
        var ends = 0;

        // The callback reports that the reminder is done with: still 0 while the starter panel is
        // open, 1 once that is closed.
        CRMPopupPanel.ShowRemindPopup(CRMRemindPopupType.CRM_R_STARTER_PACK, () => ends++);
        RunFor(1);

        Assert.Equal((true, 0), (Lobby.newstarterPackpanel.active, ends));
        Press(Lobby.newstarterPackpanel.closeButton!);
        Assert.Equal(1, ends);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(9999, true)]
    public void ThePiggyBanksReminderWaitsUntilThereIsSomethingToBuy(int gems, bool isDue)
    {
        // With 0 gems the bank has no expiry either, and the reminder must finish at once through
        // its callback. With 9999 the popup opens and the callback is held back, so ends is 0.
        Server.EditNewPlayers(player =>
            player.PiggyBank = new() { Saved = gems, Expiry = gems > 0 ? Clock.UnixSeconds + 9999 : 0 }
        );
        StartWithFeature(GameFeatureUnlock.UNLOCK_PIGGYBANK);
        RunFor(1);
        var ends = 0;

        CRMPopupPanel.ShowRemindPopup(CRMRemindPopupType.CRM_R_PIGGY_BANK, () => ends++);
        RunFor(1);

        Assert.Equal((isDue, isDue ? 0 : 1), (Lobby.PiggyBankPopup.active, ends));
    }

    [Fact]
    public void QueuedCampaignsComeByOrderAndOnesWithNothingToShowHoldNobodyUp()
    {
        OfferCampaigns(1, 2);
        StartEmptyTown();
        Press(AwaitCampaign().closeButton!);
        var second = CRMManager.Campaigns.Find(campaign => campaign.campaignTemplate == 2)!;
        (second.campaignRule, second.campaignOrder) = ("OR", -1);
        // Template 99 and a reminder of each kind join the queue with nothing to show. A single
        // press closes the one campaign that does come, and the callback must then have run
        // exactly once, so these entries have to pass without a press.
        CRMManager.Campaigns.Add(
            WireJson.Blank<CRMCampaignData>(it =>
            {
                it.campaignID = 1;
                it.campaignTemplate = 99;
            })
        );
        foreach (var kind in Enum.GetValues<CRMRemindPopupType>())
            CRMManager.Campaigns.Add(
                WireJson.Blank<CRMCampaignData>(it =>
                {
                    it.campaignTemplate = Campaigns.ReminderTemplate;
                    it.remind_popupIndex = (int)kind;
                })
            );
        var ends = 0;

        Lobby.crmPopupPanel.CheckCampaign(CRMLocationCheckEnum.ENTER_MAIN_MENU, () => ends++);
        Press(AwaitCampaign().closeButton!);

        Assert.Equal(1, ends);
        Press(OpenFromHome<CRMButtonList>(Lobby.mainGameUI.CRMPopupBtn.btn).crmButtons[0]);
        Press(Lobby.crmPopupPanel.nextBtn);
        Assert.Equal((2, false), (AwaitCampaign().template, Lobby.crmPopupPanel.nextBtn.Node.IsActive));
    }

    [Fact]
    public void ConditionsGoByWhatWasRecorded()
    {
        StartEmptyTown();
        var panel = Lobby.crmPopupPanel;
        // Three levels are gained at once, and the condition for level 6 has to match though it is
        // neither the first nor the last of them.
        panel.multiLevelUp = [5, 6, 7];
        MergeTriggers.Record(isAll: true, MergeTriggers.Equipment, Rarity.Better);
        GameDataManager.LoginData.dataStage.countWinLoseStages =
        [
            new()
            {
                stageId = 1,
                winTime = 2,
                loseTime = 3,
            },
            new() { stageId = 2, winTime = 1 },
        ];
        panel.tempCurrentCRMData = WireJson.Blank<CRMCampaignData>(it =>
            it.CampaignTriggerConditions = [
                Condition(STAGE_CLEAR_STAGE, "=", CRMPopupPanel.Any),
                Condition(STAGE_LOSE_STAGE, "=", CRMPopupPanel.Any),
            ]
        );
        (CRMTriggerConditionEnum Kind, string Operation, int Value, bool Holds)[] cases =
        [
            (LOGIN, "", 1, true),
            (ACCOUNT_LEVEL, "=", 6, true),
            (MERGE_RARITY, ">", 2, true),
            (MERGE_TIMES, "~", 1, false),
            (OOR_TIMES, "<=", 9, false),
            (OOR_TIMES, "=", CRMPopupPanel.Any, true),
            (STAGE_CLEAR_TIMES, "=", 3, true),
            (STATE_LOSE_TIMES, "=", 0, true),
            (STAGE_REACH, "=", CRMPopupPanel.Any, false),
        ];

        // Clears are summed over the stages, 2 + 1 = 3. A condition with the operation "~" is
        // false. OOR_TIMES holds for Any but not for "<=" 9, while STAGE_REACH does not hold even
        // for Any.
        Assert.All(
            cases,
            row =>
                Assert.Equal(row.Holds, panel.GetTriggerConditionStatus(Condition(row.Kind, row.Operation, row.Value)))
        );

        static CRMCapaignTriggerCondition Condition(CRMTriggerConditionEnum kind, string operation, int value) =>
            new()
            {
                condition_type = kind,
                condition_operation = operation,
                condition_value = value,
            };
    }

    [Fact]
    public void ACampaignRepeatsAfterItsHoursAsOftenAsItMay()
    {
        StartEmptyTown();
        var campaign = WireJson.Blank<CRMCampaignData>(it =>
        {
            it.campaignTimer = 10;
            it.campaignRepeatTimes = 1;
            it.campaignRepeatCondition =
            [
                WireJson.Blank<CRMCampaignRepeatCondition>(it =>
                {
                    it.condition_type = CRMRepeatConditionType.AFTER_HOURS;
                    it.condition_value = 1;
                }),
            ];
        });
        // The hour runs from this call: 59 minutes are too few, 59 + 1 = 60 are enough. The
        // timer's 10 adds nothing to the wait.
        CRMPopupPanel.UpdateTriggerValue(campaign);
        Assert.False(IsValidAfter(59));
        Assert.True(IsValidAfter(1));
        // This second trigger uses up the one repeat allowed, so even ten hours later the campaign
        // is not valid.
        CRMPopupPanel.UpdateTriggerValue(campaign);
        Assert.False(IsValidAfter(600));

        // The clock was a day ahead, and is put right.
        CRMPopupPanel.UpdateTriggerValue(campaign);
        // A limit of 9 leaves the clock as the only obstacle. After the step back the trigger lies
        // 24 hours ahead, and 60 minutes later still 23, yet the campaign is valid by then. The
        // hour therefore has to count from the corrected clock.
        campaign.campaignRepeatTimes = 9;
        Assert.False(IsValidAfter(-24 * 60));
        Assert.True(IsValidAfter(60));

        bool IsValidAfter(int minutes)
        {
            Calendar.Skip(TimeSpan.FromMinutes(minutes));
            return CRMPopupPanel.CheckValid(campaign);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void TheReviveOfferGoesOnlyOnceItIsGranted(int refusals)
    {
        Press(StartAtCampaign(1).closeButton!);
        var revive = UIUtils.SharedInstance.GetPopup<RevivalUI>(show: true);
        // With 0 refusals the purchase is granted, and its reward is tapped away below before the
        // offer is looked at.
        Server.Fail("buy_campaign", refusals, errorCode: 409);
        RunFor(1);

        Press(revive.crmRetryPack.price.button);
        if (refusals == 0)
            TapAway();
        RunFor(1);

        Assert.Equal(refusals > 0, revive.crmRetryPack.Node.IsActive);
    }

    [Fact]
    public void GemsBoughtBesideTheReviveUnlockItsPriceThoughTheStoresAnswerIsLost()
    {
        Server.EditNewPlayers(player => player.Wallet[Currency.Gem] = player.Wallet[Currency.ReviveToken] = 0);
        Press(StartAtCampaign(1).closeButton!);
        var revive = UIUtils.SharedInstance.GetPopup<RevivalUI>(show: true);
        Assert.True(revive.btn_gem_deactive.IsActive);
        // With afterCommit the server books the purchase and its answer is lost. The gem price of
        // the revive has to unlock all the same, so the client must learn of the gems in spite of
        // that.
        Server.Fail("buy_campaign", times: 9, afterCommit: true);
        RunFor(1);
        Press(revive.crmRetryPack.price.button);
        RunFor(1);
        Assert.False(revive.btn_gem_deactive.IsActive);
    }

    [Fact]
    public void AFreePackIsNotOfferedAgainWhenItsAnswerIsLost()
    {
        var view = StartAtCampaign(4);
        Server.Fail("buy_campaign", times: 9, afterCommit: true);
        Press(view.cards[0].price.button);
        Assert.Single(Server.ReadPlayer().BoughtCampaigns);
        Assert.False(view.active || Lobby.mainGameUI.CRMPopupBtn.Node.ActiveSelf);
    }

    /// <param name="door">The banner's own price, the "View" of one without, and the offer beside the lost wave's.</param>
    [Theory]
    [InlineData(1, "Buy", "leaveBtn")]
    [InlineData(2, "View", "leaveBtn")]
    [InlineData(2, "View", "Try again")]
    [InlineData(1, "moreWoodBtn", "Try again")]
    public void WhatADefeatScreenSellsIsShownAtOnceAndItsOfferGoes(int template, string door, string wayOut)
    {
        Press(StartAtCampaign(template).closeButton!);
        LoseNight();
        var banner = Scene.Find<DefeatPopup>()!.crmBanner;
        // The offer that must vanish is the banner, unless the door leads to the revive screen,
        // whose own pack then takes its place.
        Component offer = banner;
        if (door == "Buy")
            Collect(banner.price.button);
        else
        {
            Tap(door);
            RunFor(1);
            if (UIUtils.SharedInstance.isPopupActive<RevivalUI>())
            {
                var revive = UIUtils.SharedInstance.GetPopup<RevivalUI>();
                offer = revive.crmRetryPack;
                Collect(revive.crmRetryPack.price.button);
                // Checked before the revive screen is closed, since closing it could hide a pack
                // that had wrongly stayed.
                Assert.False(offer.Node.IsActive);
                Press(revive.closeBtn);
            }
            else
                Collect(AwaitCampaign().cards[0].price.button);
        }
        Assert.False(offer.Node.IsActive);

        Tap(wayOut);
        RunUntil(() => IsDay, 60);
        AwaitFreeDay();
        var isNextShown = false;
        // A turn in the popup queue is asked for last. It comes only if the defeat screen and the
        // purchase left nothing holding the queue.
        Lobby.popupQueue.Enqueue(PopupTurn.Gifts, () => isNextShown = true);
        RunUntil(() => isNextShown, 10);
    }

    [Fact]
    public void AReminderOpensOnceHoweverOftenTheGameIsStartedOnItsDay()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.OfferCampaigns(Campaigns.ReminderTemplate);
        first.StartWithFeature(GameFeatureUnlock.UNLOCK_MONTHLYCARD);
        first.RunUntil(() => UIUtils.SharedInstance.isPopupActive<SuperMonthlyCardPopup>(), 10);

        // The same folder is opened five minutes later, so what the first game noted must keep the
        // reminder shut. RunFor(8) leaves time for a wrong one to show.
        using var second = first.Reopen(TimeSpan.FromMinutes(5));
        second.OfferCampaigns(Campaigns.ReminderTemplate);
        second.AwaitFreeDay();
        second.RunFor(8);
        Assert.False(UIUtils.SharedInstance.isPopupActive<SuperMonthlyCardPopup>());
        Assert.False(second.Lobby.mainGameUI.CRMPopupBtn.Node.ActiveSelf);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADefeatBringsThisWeeksComfortUnlessTheNightIsWonAndThenTheGiftsThatAreStillOpen(bool isWonThen)
    {
        const int Gift = 4,
            Comfort = 5;
        OfferCampaigns(Gift, Comfort);
        var pool = CampaignPool.Of(Server.Tables);
        // One loss is written into the table before the town starts, so the single lost night
        // below is enough to bring the comfort offer.
        pool.Weeks[0][1].Losses = 1;
        Server.SetTable("campaigns", WireJson.WriteFields(pool));
        StartEmptyTown();
        Assert.Equal(Gift, AwaitCampaign().template);
        Press(Scene.Find<CRMPopupBase>()!.closeButton!);
        LoseNight();
        if (isWonThen)
        {
            Tap("Try again");
            PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
            StartNight();
            SkipToDawn();
            var left = Battle;
            Protocol_Set.CatchUp(Lobby, ControlMoveScene.LoadMorning);
            RunUntil(() => left.IsDestroyed, 20);
        }
        else
            Tap("leaveBtn");
        RunUntil(() => IsDay, 60);
        AwaitFreeDay();

        List<int> shown = [];
        // Closes each popup and gives the next one time to come, so shown keeps their order. A
        // lost night gives [5, 4], and a night won afterwards only [4].
        for (; Scene.Find<CRMPopupBase>() is { } view; RunFor(2))
        {
            shown.Add(view.template);
            Press(view.closeButton!);
        }
        Assert.Equal(isWonThen ? [Gift] : [Comfort, Gift], shown);
    }
}
