using Duskmere.Server;

namespace Duskmere.Testing;

/// <summary>The bot reads its letters for their gifts, takes the first purchase's if it is due, and opens the map's chests.</summary>
internal static class AccountHabits
{
    private static MainGameUI Home => TitleScreenController.Instance.mainGameUI;

    private static bool HasMail =>
        InboxPanel.Messages?.Exists(letter => letter.status == MessageStatus.CanClaim) == true;

    [Errand]
    private static Component? OpenWhatIsFree() =>
        HasMail ? Home.btnMenu
        : FirstPurchaseGiftPanel.IsEarned && Home.rewardBtn.Node.ActiveSelf ? Home.rewardBtn
        : Home.chestBtn is { Node.ActiveSelf: true, Door.badge.IsOn: true } ? Home.chestBtn
        : null;

    [Habit]
    private static IHabit Menu() => ScreenHabits.On<MenuPanel>(menu => HasMail ? [menu.btnInbox] : []);

    [Habit]
    private static IHabit Inbox() =>
        ScreenHabits.On<InboxPanel>(inbox =>
            [
                inbox.detailMessagePanel._btnClaim,
                .. from row in inbox.Node.GetAllInChildren<MessageItem>()
                where row._imgNoti.IsActive
                select row._btnClick,
            ]
        );

    [Habit]
    private static IHabit FirstGift() => ScreenHabits.On<FirstPurchaseGiftPanel>(popup => [popup.claimBtn]);

    /// <summary>The letters of the earlier chapters have come and gone.</summary>
    [ChapterSkip]
    private static void ReadEarlierLetters(DrivenGame game, Player player, int chapter)
    {
        foreach (var letter in Letter.All(game.Server.Tables).Where(letter => letter.Chapter < chapter))
            player.Inbox[letter.Id] = new() { IsClaimed = true };
    }
}
