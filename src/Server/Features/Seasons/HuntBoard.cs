/*
 * Runs a layered card hunt. Each spin spends a ticket and opens a random closed card on the layer
 * reached; the arrow leads one layer up, and the turkey on the top layer pays for the whole board
 * through Win and deals the next. Of is the way in for the endpoints: it refuses seasons without a
 * hunt and deals the first board. Turkeys counts the wins, which open the milestones and also
 * decide how many layers Deal lays out.
 */
namespace Duskmere.Server;

/// <summary>A player's turkey hunt. What the cards hold is paid all at once, with the turkey.</summary>
public sealed class HuntBoard
{
    /// <summary>From the bottom; on each, the number that the table has no reward for is the arrow or the turkey.</summary>
    public List<int[]> Layers = [];

    /// <summary>The layer that spins land on, and its open cards. Those below it are all open.</summary>
    public int Reached;
    public HashSet<int> Opened = [];
    public int Turkeys;
    public HashSet<int> MilestonesClaimed = [];

    [Post("get_turkey/{id}")]
    private static LiveOpsDataTurkeyRespone Read(PlayerCall call)
    {
        var season = RunningSeason.Named(call);
        return new()
        {
            data = new()
            {
                eventTurkey = Of(season).View(season),
                eventTicket = season.Tickets,
                eventToken = season.Tokens,
            },
        };
    }

    [Post("spin_turkey/{id}")]
    private static LiveOpsDataSpinTurkeyRespone Spin(PlayerCall call)
    {
        var season = RunningSeason.Named(call).InPlay();
        var board = Of(season);
        season.Progress.Purse.Spend(ResourceType.EventTicket, 1);
        // There is always a card left to draw: opening the arrow empties Opened for the next
        // layer, and opening the turkey deals a new board. A layer with 3 rewards has 4 cards, so
        // the fourth spin on it at the latest moves on.
        int index = season.Call.AnyOf([
            .. Enumerable.Range(0, board.Layers[board.Reached].Length).Except(board.Opened),
        ]);
        board.Opened.Add(index);
        // Read before the board moves on, so that the answer shows this card as open. After a win,
        // the same layer and index would already name a card of the next board.
        var card = board.CardAt(season, board.Reached, index);
        if (card.isArrow)
            (board.Reached, board.Opened) = (board.Reached + 1, []);
        // Items stays empty on other spins, even if the card shows a reward, because that reward
        // is paid with the turkey.
        var given = card.isTurkey ? board.Win(season) : [];
        return new()
        {
            data = new()
            {
                spin = card,
                Items = given,
                eventTicket = season.Tickets,
                eventToken = season.Tokens,
                eventTurkey = board.View(season),
                user = call.Profile(),
            },
        };
    }

    [Post("claim_turkey_milestone/{id}")]
    private static LiveOpsMileStoneClaim ClaimMilestone(PlayerCall call, MileStoneLiveOpsRequestBody claim)
    {
        var season = RunningSeason.Named(call);
        var board = Of(season);
        var milestone =
            season.Rules.Hunt!.Milestones.Find(row => row.Turkeys == claim.TaskId)
            ?? throw Refusal.Unknown("milestone");
        // The order matters: Add runs only when there are enough turkeys, so a claim that comes
        // too early leaves no mark. Add returns false for a milestone that was claimed before.
        // There is no InPlay check, so claims still work after the days of play.
        if (board.Turkeys < milestone.Turkeys || !board.MilestonesClaimed.Add(milestone.Turkeys))
            throw Refusal.NotNow("That milestone has nothing to claim.");
        var given = call.Grant([milestone.Reward]);
        return new()
        {
            data = new()
            {
                Items = given,
                eventTicket = season.Tickets,
                eventTurkey = board.View(season),
                user = call.Profile(),
            },
        };
    }

    private static HuntBoard Of(RunningSeason season)
    {
        if (season.Rules.Hunt is null)
            throw Refusal.NotNow("This season has no hunt.");
        var board = season.Progress.Hunt;
        if (board.Layers is [])
            board.Deal(season);
        return board;
    }

    /// <summary>The first board lacks the top layer, so that the first turkey comes soon.</summary>
    private void Deal(RunningSeason season)
    {
        // With 3 layers in the table, the first board gets 2 and later ones get 3. Each layer gets
        // one number more than it has rewards, and that extra one becomes the arrow or, on the
        // last layer dealt, the turkey.
        var layers = season.Rules.Hunt!.Layers.SkipLast(Turkeys == 0 ? 1 : 0);
        (Layers, Reached, Opened) = ([.. layers.Select(rewards => season.Call.Shuffled(rewards.Count + 1))], 0, []);
    }

    private List<BaseRewardData> Win(RunningSeason season)
    {
        // Pays every reward on the layers dealt, including cards that were never opened. Take
        // leaves out the top layer that the first board lacks. The grant must come before Deal,
        // which replaces Layers, and the count must rise before it too, or the next board would
        // again be a short one.
        var given = season.Call.Grant(season.Rules.Hunt!.Layers.Take(Layers.Count).SelectMany(rewards => rewards));
        Turkeys++;
        Deal(season);
        return given;
    }

    /// <summary>
    /// Here boardLayer is the index of the top layer, not the number of layers: a board of 3 sends
    /// 2.
    /// </summary>
    private EventTurkey View(RunningSeason season) =>
        new()
        {
            totalTurkey = Turkeys,
            boardLayer = Layers.Count - 1,
            board =
            [
                .. Layers.Select((cards, layer) => cards.Select((_, index) => CardAt(season, layer, index)).ToList()),
            ],
            milestone = season.Rules.Hunt!.Milestones.ConvertAll(milestone => new MilestoneTurkey
            {
                taskId = milestone.Turkeys,
                conditionValue = milestone.Turkeys,
                status = Status(Turkeys >= milestone.Turkeys, MilestonesClaimed.Contains(milestone.Turkeys)),
                showItemIcon = true,
                Items = season.Shown(milestone.Reward),
            }),
        };

    private ItemListTurkey CardAt(RunningSeason season, int layer, int index)
    {
        // With 3 rewards the numbers run from 0 to 3, and 3 lies past the end, so the lookup gives
        // null. A null marks the arrow, or the turkey on the top layer of this board.
        var reward = season.Rules.Hunt!.Layers[layer].ElementAtOrDefault(Layers[layer][index]);
        var item = reward is null ? null : season.Shown(reward)[0];
        bool isTop = layer == Layers.Count - 1;
        return new()
        {
            layer = layer,
            index = index,
            isArrow = item is null && !isTop,
            isTurkey = item is null && isTop,
            status = Status(layer < Reached || (layer == Reached && Opened.Contains(index)), false),
            Item = item,
            itemId = item?.itemId ?? 0,
            value = item?.value ?? 0,
        };
    }

    /// <summary>The hunt says 1 for "not yet", where the rest of a season says 0.</summary>
    private static int Status(bool isEarned, bool isClaimed) => (int)kwb.Data.TaskStatus.Of(isEarned, isClaimed);
}
