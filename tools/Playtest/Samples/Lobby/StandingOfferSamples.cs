/*
 * Brings up the screens of standing offers, each from a static method whose SampleAttribute mark
 * lets Sample.All make a delegate of it. Most methods open a panel through one of the game's Open
 * helpers, and some then press or collect a button on it. What the player must already have is
 * edited in before or as the game starts. Home is a sample of its own and also the first step of
 * AdFree and SevenDays, which press buttons on the battle's in-game offer. No mark here sets
 * Settle, so one second is played after each set-up.
 */
namespace Duskmere.Playtest;

/// <summary>The daily shop, chapter packs, cards, funds, the piggy bank and the discount shop.</summary>
internal static class StandingOfferSamples
{
    [Sample("Standing/DailyShop")]
    private static void DailyShop(DrivenGame game) => game.Collect(game.OpenDailyShop()[0].button);

    [Sample("Standing/DailyGear")]
    private static void DailyGear(DrivenGame game) => game.Press(game.OpenDailyShop()[4].button);

    [Sample("Standing/DailyPart")]
    private static void DailyPart(DrivenGame game)
    {
        // Files the id under the current day's period. The edit reaches new players, so it comes
        // before the shop is opened.
        game.Server.EditNewPlayers(player => player.DailyStock.In(Period.Day(Clock.UnixSeconds)).Add(2320030));
        game.Press(game.OpenDailyShop()[0].button);
    }

    [Sample("Standing/ChapterPacks")]
    private static void ChapterPacks(DrivenGame game) => game.Press(game.OpenChapterPacks(18).leftBtn);

    [Sample("Standing/Cards")]
    private static void Cards(DrivenGame game) =>
        game.OpenCards(player => player.CardEnds[30000102] = Clock.UnixSeconds + 2 * Period.DaySeconds);

    [Sample("Standing/AdFreeCardAlone")]
    private static void AdFreeCardAlone(DrivenGame game)
    {
        // The card's end is edited as the chapter starts, so it is in place before vipBtn opens
        // the panel.
        game.StartInChapter(2, player => player.CardEnds[30000101] = 0);
        game.OpenFromHome<MonthlyCardPanel>(game.Lobby.mainGameUI.vipBtn);
    }

    [Sample("Standing/MonthlyCard")]
    private static void MonthlyCard(DrivenGame game)
    {
        game.StartWithFeature(GameFeatureUnlock.UNLOCK_MONTHLYCARD);
        UIUtils.SharedInstance.ShowPopup<SuperMonthlyCardPopup>();
        game.RunFor(1);
    }

    [Sample("Standing/TradersBanner")]
    private static void TradersBanner(DrivenGame game) => game.OpenTradersBanner();

    /// <summary>
    /// Sets the piggy bank to expire 9000 seconds, two and a half hours, from now.
    /// </summary>
    [Sample("Standing/Home")]
    private static void Home(DrivenGame game) =>
        game.StartWithFeature(
            GameFeatureUnlock.UNLOCK_PIGGYBANK,
            player => player.PiggyBank.Expiry = Clock.UnixSeconds + 9000
        );

    [Sample("Standing/AdFree")]
    private static void AdFree(DrivenGame game)
    {
        Home(game);
        game.Press(game.Battle.iapInGameOffer.lifeTimeCardPackage.button);
    }

    [Sample("Standing/SevenDays")]
    private static void SevenDays(DrivenGame game)
    {
        Home(game);
        game.Press(game.Battle.iapInGameOffer.sevenDayPackage.button);
    }

    [Sample("Standing/Funds")]
    private static void Funds(DrivenGame game) => game.Collect(game.OpenFunds(accountLevel: 5).Rows[0].free.thisBtn);

    [Sample("Standing/MeteorFund")]
    private static void MeteorFund(DrivenGame game) => game.Press(game.OpenFunds(accountLevel: 5).tabs.tabs[3]);

    [Sample("Standing/PiggyBank")]
    private static void Filling(DrivenGame game) => game.OpenPiggyBank(new() { Saved = 150 });

    [Sample("Standing/PiggyBankFull")]
    private static void Full(DrivenGame game) =>
        game.OpenPiggyBank(new() { Number = 3, Expiry = Clock.UnixSeconds + 9000 });

    [Sample("Standing/PiggyBankAtVictory")]
    private static void AtVictory(DrivenGame game)
    {
        // Has to precede StartBattle, because only new players are edited.
        game.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_PIGGYBANK] = GameFeatureStatus.UNLOCK_SHOWED
        );
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1));
        game.StartNight();
        // Enemies do not stand there at once when the night starts, and striking earlier would hit
        // none.
        game.RunUntil(() => game.Enemies.Count > 0);
        game.StrikeEnemiesDown();
        game.RunUntil(() => Scene.Find<PiggyBankEndMainStage>() is not null, 30);
        // Plays on after the piggy bank's part of the victory screen has appeared, so that it is
        // not caught at its first frame.
        game.RunFor(1.6f);
    }

    [Sample("Standing/Discounts")]
    private static void Discounts(DrivenGame game) => game.OpenDiscounts(daysWithABuy: 3);
}
