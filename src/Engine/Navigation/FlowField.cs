namespace Duskmere.Engine;

/// <summary>
/// The way to one goal from every cell of a region, shared by all who head there. It spreads out from the goal only as
/// far as it has been asked, so a near goal is cheap.
/// </summary>
internal sealed class FlowField(NavGrid grid)
{
    /// <summary>How many steps of walking are worth one step nearer to a goal out of reach.</summary>
    private const float Eagerness = 4f;

    private readonly PriorityQueue<int, float> frontier = new();
    private float[] costs = [];
    private int[] next = [];
    private (int Goal, int Region)? aim;

    public bool Leads(int goal, int region) => aim == (goal, region);

    public void Forget() => aim = null;

    public void Aim(int goal, int region)
    {
        aim = (goal, region);
        Array.Resize(ref costs, grid.Width * grid.Height);
        Array.Resize(ref next, costs.Length);
        Array.Fill(costs, float.MaxValue);
        frontier.Clear();

        var target = grid.CenterOf(goal);
        var nearest = grid.NearestCell(target, region);
        if (nearest == goal)
            Offer(goal, 0f, goal);
        else if (nearest >= 0)
            SeedAround(goal, grid.CenterOf(nearest).DistanceTo(target), region);
    }

    /// <summary>The neighbour to step to; the cell itself at the end of the way.</summary>
    public int Downhill(int cell)
    {
        while (frontier.TryPeek(out var nearest, out var cost) && cost < costs[cell])
        {
            frontier.Dequeue();
            if (cost == costs[nearest])
                Spread(nearest, cost);
        }
        return costs[cell] == float.MaxValue ? cell : next[cell];
    }

    private void SeedAround(int goal, float nearestDistance, int region)
    {
        var (goalY, goalX) = Math.DivRem(goal, grid.Width);
        var reach = Maths.Ceiling(nearestDistance + NavGrid.Slack);
        for (var y = goalY - reach; y <= goalY + reach; y++)
        {
            for (var x = goalX - reach; x <= goalX + reach; x++)
            {
                var excess = new Vector2(x - goalX, y - goalY).Length() - nearestDistance;
                if (excess <= NavGrid.Slack && grid.RegionAt(x, y) == region)
                    Offer(y * grid.Width + x, excess * Eagerness, y * grid.Width + x);
            }
        }
    }

    private void Spread(int cell, float cost)
    {
        var (y, x) = Math.DivRem(cell, grid.Width);
        var region = aim!.Value.Region;
        for (var dy = -1; dy <= 1; dy++)
        {
            if (grid.RegionAt(x, y + dy) != region)
                continue;
            for (var dx = -1; dx <= 1; dx++)
            {
                // A diagonal step needs both cells beside it free.
                if (grid.RegionAt(x + dx, y) == region && grid.RegionAt(x + dx, y + dy) == region)
                    Offer(cell + dy * grid.Width + dx, cost + (dx * dy == 0 ? 1f : 1.4142f), cell);
            }
        }
    }

    private void Offer(int cell, float cost, int towards)
    {
        if (cost >= costs[cell])
            return;
        (costs[cell], next[cell]) = (cost, towards);
        frontier.Enqueue(cell, cost);
    }
}
