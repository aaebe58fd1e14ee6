namespace Duskmere.Server;

/// <summary>A dig board in play. The client rolls it, so it is checked as it comes, and after that only opened.</summary>
/// <param name="X">With <paramref name="Y"/>, the large reward's place: see <see cref="DigGrid.RocksOver"/>.</param>
public sealed record Board(int Rarity, float X, float Y, List<Rock> Rocks)
{
    public int Shovels => Rocks.Where(rock => rock.Type == ResourceType.Shovel_currency).Sum(rock => rock.Value);
    public bool IsUncovered => DigGrid.RocksOver(Rarity, X, Y).All(rock => Rocks[rock].Status != DigGrid.Closed);

    /// <summary>Refuses the request unless every rock holds a line of the pool.</summary>
    public static Board From(Sumboard rolled, IEnumerable<BaseRewardData> pool)
    {
        if (
            rolled
            is not (
                { rarity: 1, xLarge: >= 0 and < DigGrid.Rocks, yLarge: 0 }
                or { rarity: 2 or 3, xLarge: >= 0 and <= 1, yLarge: >= 0 and <= 1 }
            )
        )
            throw Refusal.Invalid("The large reward is not on the board.");
        int[] covering = [.. DigGrid.RocksOver(rolled.rarity, rolled.xLarge, rolled.yLarge)];
        var rocks = rolled.rockyList.Select(
            (rock, id) => covering.Contains(id) ? Rock.Empty : FromPool(rock?.baseRewardData)
        );
        return new(rolled.rarity, rolled.xLarge, rolled.yLarge, [.. rocks]);

        Rock FromPool(FakeBaseReward? named) =>
            pool.FirstOrDefault(line => line.itemId == named?.itemId && line.value == named.value) is { } known
                ? new(known.type, known.itemId, known.itemType, known.currentRarity, known.value)
                : throw Refusal.Unknown("reward under a rock");
    }

    /// <summary>Fires open bombs and opens rocks, and answers with the shovels that this takes.</summary>
    public int Raise(IReadOnlyList<int> statuses)
    {
        var posted = Rocks.Zip(statuses).Index().ToList();
        foreach (var (_, (rock, status)) in posted)
        {
            if (rock is { IsBomb: true, Status: DigGrid.Opened } && status >= DigGrid.Used)
                rock.Status = DigGrid.Used;
        }
        int shovels = 0;
        foreach (var (id, (rock, status)) in posted)
        {
            if (rock.Status != DigGrid.Closed || status <= DigGrid.Closed)
                continue;
            rock.Status = DigGrid.Opened;
            shovels += IsBlasted(id) ? 0 : 1;
        }
        return shovels;
    }

    /// <summary>Uses up an opened rock for each line, or refuses the request.</summary>
    public List<BaseRewardData> Claim(IEnumerable<FakeBaseReward2> lines) =>
        [
            .. lines.Select(line =>
            {
                var rock =
                    Rocks.Find(rock => rock.IsClaimable && rock.ItemId == line.itemId && rock.Value == line.value)
                    ?? throw Refusal.NotNow("No opened rock holds that.");
                rock.Status = DigGrid.Used;
                return rock.ToLine();
            }),
        ];

    private bool IsBlasted(int id) =>
        Rocks
            .Index()
            .Any(bomb =>
                bomb.Item.Status == DigGrid.Used
                && DigGrid.Reaches(
                    bomb.Item.ItemId,
                    id % DigGrid.Columns - bomb.Index % DigGrid.Columns,
                    id / DigGrid.Columns - bomb.Index / DigGrid.Columns
                )
            );
}
