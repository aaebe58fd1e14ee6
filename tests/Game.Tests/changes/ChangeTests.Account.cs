/*
 * Sets up claims and purchases tied to the account, each returned as a Deal: a request path, a way
 * to reach the control, and a number read from the player that should change.
 */
namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal LetterGift()
    {
        StartBattle(StageIds.First + 2);
        var letter = OpenLetter();
        return new("inbox/", () => letter._btnClaim, player => player.Inbox.Values.Count(sent => sent.IsClaimed));
    }

    private Deal PackOfAChapter()
    {
        StartWithModes(4);
        var pack = OpenChapterPack();
        return new("buy_reward_stage_iap_v2", () => pack.thisBtn, player => player.ChapterPacks.Count);
    }

    private Deal FirstPurchaseGift()
    {
        StartWithModes(FirstGiftChapter);
        // The gift needs a purchase first. The pack is bought and its rewards taken before the
        // Deal is returned, so the 200 gems are the gift's own.
        Press(OpenChapterPack().thisBtn);
        TakeRewards();
        Press(Lobby.worldMapPanel.closeButton!);
        RunFor(0.5f);
        Assert.True(Lobby.mainGameUI.firstPurchaseNoti.IsOn);
        TapHome(Lobby.mainGameUI.rewardBtn);
        return new(
            "first-iap",
            () => Lobby.firstPurchaseGiftPanel.claimBtn,
            player => player.Wallet[Duskmere.Server.Currency.Gem],
            By: 200
        );
    }
}
