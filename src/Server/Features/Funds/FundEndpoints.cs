/*
 * Serves four funds, each of which pairs two tracks of tiers with one measure of the player's
 * progress. Funds joins the table's tracks to those measures by position, and Find, Claim and
 * State work from the result. A fund's first track is free, and Buy opens the other by giving it
 * an entry in FundTiers. Claim pays the ready tiers of a fund's open tracks and adds their levels
 * to the same entries, which is how a tier pays only once.
 */
namespace Duskmere.Server;

/// <summary>The four funds of content/data/iap.json. Each has a free track and one to buy, whose tiers pay once.</summary>
internal static class FundEndpoints
{
    private sealed record Order(int pack_id, int level_required);

    /// <param name="Reached">How far the player has come in what the fund counts.</param>
    private sealed record Fund(List<PackageData> Tracks, double Reached);

    [Get("funds")]
    private static FundsDataRespone Read(PlayerCall call) => new() { data = State(call) };

    [Get("growth_funds")]
    private static GrowthFundsDataUserResponse ReadGrowthFund(PlayerCall call) =>
        new() { data = State(call).growth_funds };

    [Post("funds")]
    private static FundsDataRespone Buy(PlayerCall call, Order order)
    {
        var (fund, track) = Find(call, order);
        // The free track always counts as open, so this also keeps it from being bought.
        if (IsOpen(call, fund, track))
            throw Refusal.NotNow("That track is open already.");
        // The empty list is what opens the track: IsOpen looks for the key, and Claimed finds no
        // tiers yet. Tiers that the player has already passed can therefore be claimed at once.
        call.Player.FundTiers[track.packID] = [];
        call.SpendAllowance(Allowance.PriceOf(call.Tables, track.packID));
        return Read(call);
    }

    /// <summary>The tier that is named takes all that are ready in its fund with it.</summary>
    [Post("claim_funds")]
    private static ClaimGrowthFundData Claim(PlayerCall call, Order order)
    {
        var (fund, named) = Find(call, order);
        if (!named.rewardDatas.Exists(tier => tier.levelRequired == order.level_required))
            throw Refusal.Unknown("tier");
        // With 12 reached, tiers at 5, 10 and 15 on both tracks, and only the free 5 claimed, this
        // holds the free 10 and the bought track's 5 and 10. ToList fixes the choice before the
        // tiers are marked; a query run again afterwards would find them claimed.
        var ready = fund
            .Tracks.Where(track => IsOpen(call, fund, track))
            .SelectMany(track => track.rewardDatas, (track, tier) => (Track: track, Tier: tier))
            .Where(entry => fund.Reached >= entry.Tier.levelRequired)
            .Where(entry => !Claimed(call, entry.Track).Contains(entry.Tier.levelRequired))
            .ToList();
        if (!ready.Exists(entry => entry.Track == named && entry.Tier.levelRequired == order.level_required))
            throw Refusal.NotNow("That tier cannot be claimed.");
        // Claimed is read again for each entry, since a track may have several ready tiers and
        // each pass replaces its list with a longer one.
        foreach (var (track, tier) in ready)
            call.Player.FundTiers[track.packID] = [.. Claimed(call, track), tier.levelRequired];
        var granted = call.Grant(ready.Select(entry => entry.Tier)).Summed();
        // The state is taken after the tiers are marked, so the answer shows them as claimed.
        var state = State(call);
        return new()
        {
            data = new()
            {
                rewardDatas = granted,
                growth_funds = state.growth_funds,
                treasure_funds = state.treasure_funds,
                challenge_funds = state.challenge_funds,
                meteor_funds = state.meteor_funds,
                currentValue = state.currentValue,
                userData = call.Profile(),
            },
        };
    }

    /// <summary>
    /// The order must match TracksOfEach, because Zip pairs the two by position and State unpacks
    /// them by index. A swap would measure one fund by another's progress.
    /// </summary>
    private static double[] Progress(Player player) =>
        [player.Level, player.Dig.Floor, player.Challenge.Cleared, player.Meteor.BestEver];

    private static IEnumerable<List<PackageData>?> TracksOfEach(GameTables tables)
    {
        var table = tables.Get<IAPConfig>("iap");
        GrowthFundsData?[] funds =
        [
            table.growthFundsData,
            table.treasure_funds,
            table.challenge_funds,
            table.meteor_funds,
        ];
        // Only the first group of a fund is read. A missing fund stays in the sequence as null, so
        // the others keep their places and AreSound can reject it; Funds then takes the tracks as
        // present.
        return funds.Select(fund => fund?.groupPackages?.FirstOrDefault()?.packages);
    }

    /// <summary>Growth, treasure, challenge and meteor.</summary>
    private static Fund[] Funds(PlayerCall call) =>
        [.. TracksOfEach(call.Tables).Zip(Progress(call.Player), (tracks, reached) => new Fund(tracks!, reached))];

    /// <summary>
    /// The unlock is checked here on behalf of both Buy and Claim. The funds are searched in order,
    /// and the first track with the pack's id wins.
    /// </summary>
    private static (Fund, PackageData) Find(PlayerCall call, Order order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_GROWFUND);
        foreach (var fund in Funds(call))
        {
            if (fund.Tracks.Find(track => track.packID == order.pack_id) is { } found)
                return (fund, found);
        }
        throw Refusal.Unknown("fund");
    }

    private static bool IsOpen(PlayerCall call, Fund fund, PackageData track) =>
        track == fund.Tracks[0] || call.Player.FundTiers.ContainsKey(track.packID);

    private static List<int> Claimed(PlayerCall call, PackageData track) =>
        call.Player.FundTiers.GetValueOrDefault(track.packID) ?? [];

    private static DataFunds State(PlayerCall call)
    {
        var funds = Funds(call);
        var (growth, treasure, challenge, meteor) = (funds[0], funds[1], funds[2], funds[3]);
        return new()
        {
            growth_funds = Describe(growth),
            treasure_funds = Describe(treasure),
            challenge_funds = Describe(challenge),
            meteor_funds = Describe(meteor),
            currentValue = new()
            {
                growth_funds = growth.Reached,
                treasure_funds = treasure.Reached,
                challenge_funds = challenge.Reached,
                meteor_funds = meteor.Reached,
            },
        };

        List<GrowthFundsDataUser> Describe(Fund fund) =>
            fund.Tracks.ConvertAll(track => new GrowthFundsDataUser
            {
                id = track.packID,
                packID = track.packID,
                packName = track == fund.Tracks[0] ? TypePack.Free : TypePack.Premium,
                progress = Claimed(call, track),
                status = IsOpen(call, fund, track),
            });
    }

    /// <summary>
    /// The list pattern matches exactly two tracks and fails on null. IsOpen depends on this, as it
    /// reads the first track without a check.
    /// </summary>
    [TableRule("iap", "two tracks for each fund, with rewards that a player can hold")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(
            TracksOfEach(tables),
            tracks => tracks is [_, _] && tables.Each(tracks, track => tables.CanGrant(track?.rewardDatas))
        );
}

public sealed partial class Player
{
    /// <summary>The tiers claimed, by the track's id. A track that has to be bought is listed from then on.</summary>
    public Dictionary<int, List<int>> FundTiers = [];
}
