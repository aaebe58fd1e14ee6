namespace Duskmere.Server;

/// <summary>The townsfolk's letters, which come with the chapters and expire.</summary>
internal static class InboxEndpoints
{
    /// <summary>Nobody stays away for so many seconds: a clock that was behind has been put right.</summary>
    private const long NoAbsence = 300 * Period.DaySeconds;

    [Upkeep]
    private static void Deliver(PlayerCall call)
    {
        int chapter = call.Player.Campaign.Chapter;
        foreach (var letter in Letter.All(call.Tables).Where(letter => letter.Chapter <= chapter))
        {
            var fresh = new Delivery { Expiry = call.Now + letter.Days * Period.DaySeconds };
            if (!call.Player.Inbox.TryAdd(letter.Id, fresh) && HasLeaptOver(call, call.Player.Inbox[letter.Id]))
                call.Player.Inbox[letter.Id] = fresh;
        }
    }

    private static bool HasLeaptOver(PlayerCall call, Delivery letter) =>
        !letter.IsClaimed
        && call.Now - call.LastSeen > NoAbsence
        && letter.Expiry > call.LastSeen
        && letter.Expiry <= call.Now;

    /// <summary>Unclaimed letters come first, and of those the latest.</summary>
    [Get("inbox")]
    private static InAppMessageRespone List(PlayerCall call) =>
        new()
        {
            data = [.. Held(call).Reverse().Select(letter => Shown(call, letter)).OrderBy(message => message.status)],
        };

    [Post("inbox/{id}")]
    private static ClaimRewardMessageRespone Claim(PlayerCall call)
    {
        var letter =
            Held(call).FirstOrDefault(held => held.Id == call.Segment("id")) ?? throw Refusal.Unknown("letter");
        var delivery = call.Player.Inbox[letter.Id];
        if (delivery.IsClaimed)
            throw Refusal.NotNow("The letter's gift has been taken.");
        delivery.IsClaimed = true;
        return new()
        {
            data = new()
            {
                itemList = call.Grant(letter.Rewards),
                messageData = Shown(call, letter),
                user = call.Profile(),
            },
        };
    }

    private static IEnumerable<Letter> Held(PlayerCall call) =>
        Letter.All(call.Tables).Where(letter => call.Player.Inbox.GetValueOrDefault(letter.Id)?.Expiry > call.Now);

    private static MessageData Shown(PlayerCall call, Letter letter)
    {
        var delivery = call.Player.Inbox[letter.Id];
        return new()
        {
            id = letter.Id,
            userId = $"player{call.Player.Account}",
            status = delivery.IsClaimed ? MessageStatus.Claimed : MessageStatus.CanClaim,
            title = letter.Title,
            message = letter.Message,
            expiryTime = delivery.Expiry,
            listReward = Rewards.Shown(letter.Rewards),
        };
    }
}
