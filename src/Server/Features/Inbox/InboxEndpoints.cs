/*
 * Delivers letters by chapter and grants each one's gift once. Held decides what the player can
 * see and claim: letters of chapters reached whose time has not run out. Deliver stores the expiry
 * in Player.Inbox, and Claim marks the same record, which stays behind to stop a second claim.
 */
namespace Duskmere.Server;

/// <summary>The townsfolk's letters, which come with the chapters and expire.</summary>
internal static class InboxEndpoints
{
    /// <summary>In seconds. Who plays every day is hardly ever away for longer.</summary>
    private const long Absence = Period.DaySeconds;

    [InTown]
    private static void Deliver(PlayerCall call)
    {
        // TryAdd leaves an existing record alone, so a letter's time is not extended by a later
        // delivery and a claimed one stays claimed.
        foreach (var letter in Held(call))
            call.Player.Inbox.TryAdd(letter.Id, new() { Expiry = ExpiryOf(call, letter) });
    }

    /// <summary>A gift whose time ran out while the player was away has its time once more.</summary>
    [Upkeep]
    private static void KeepForTheAbsent(PlayerCall call)
    {
        if (call.Now - call.LastSeen <= Absence)
            return;
        foreach (var (id, letter) in call.Player.Inbox)
        {
            // Only a letter that ran out between the last visit and now loses its record, and
            // ExpiryOf then counts its days afresh. One that had expired before the last visit
            // stays expired. A .NET Dictionary allows Remove during this walk.
            if (!letter.IsClaimed && letter.Expiry > call.LastSeen && letter.Expiry <= call.Now)
                call.Player.Inbox.Remove(id);
        }
    }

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
        if (IsClaimed(call, letter))
            throw Refusal.NotNow("The letter's gift has been taken.");
        // ExpiryOf is evaluated before the record is replaced, so a stored expiry is kept. The
        // mark must precede Shown, which reads it for the status in the answer.
        call.Player.Inbox[letter.Id] = new() { Expiry = ExpiryOf(call, letter), IsClaimed = true };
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
        Letter
            .All(call.Tables)
            .Where(letter => letter.Chapter <= call.Player.Campaign.Chapter && ExpiryOf(call, letter) > call.Now);

    /// <summary>
    /// Without a record the time is counted from now, so it would move with the clock until Deliver
    /// or Claim stores it.
    /// </summary>
    private static long ExpiryOf(PlayerCall call, Letter letter) =>
        call.Player.Inbox.GetValueOrDefault(letter.Id)?.Expiry ?? call.Now + letter.Days * Period.DaySeconds;

    private static bool IsClaimed(PlayerCall call, Letter letter) =>
        call.Player.Inbox.GetValueOrDefault(letter.Id)?.IsClaimed == true;

    private static MessageData Shown(PlayerCall call, Letter letter) =>
        new()
        {
            id = letter.Id,
            userId = $"player{call.Player.Account}",
            status = IsClaimed(call, letter) ? MessageStatus.Claimed : MessageStatus.CanClaim,
            title = letter.Title,
            message = letter.Message,
            expiryTime = ExpiryOf(call, letter),
            listReward = Rewards.Shown(letter.Rewards),
        };
}
