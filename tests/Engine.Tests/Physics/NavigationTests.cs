/*
 * Sets agents walking around a walled town and judges them by their positions after a stretch of
 * frames. The constructor lays out area, walls and gate anew for each test, and disabling the gate
 * is what opens the way in.
 */
namespace Duskmere.Engine.Tests;

/// <summary>A town of 20 by 20 around the origin, with thin walls and a gate in the north.</summary>
public sealed class NavigationTests : EngineTest
{
    private readonly NavObstacle gate;

    public NavigationTests()
    {
        Place(new NavArea { Outline = [new(-30, -30), new(30, -30), new(30, 30), new(-30, 30)] });
        // The gate covers -3 to 3 along X, and the two walls beside it go on from there to -10 and
        // 10, so no other gap is left.
        gate = Wall(new(0, 10), new(6, 0.4f));
        Wall(new(-6.5f, 10), new(7, 0.4f));
        Wall(new(6.5f, 10), new(7, 0.4f));
        Wall(new(0, -10), new(20, 0.4f));
        Wall(new(-10, 0), new(0.4f, 20));
        Wall(new(10, 0), new(0.4f, 20));
    }

    [Fact]
    public void A_crowd_waits_at_a_closed_town_and_enters_by_the_gate_alone_without_piling_up()
    {
        var agents = Enumerable.Range(0, 100).Select(_ => Walker(new(3, -25), new(0, -3))).ToList();
        RunFor(8f);
        Assert.DoesNotContain(agents, IsInside);

        gate.Enabled = false;
        var outside = agents.ToList();
        for (var frame = 0; frame < 40 * 60; frame++)
        {
            gate.Enabled = frame is > 600 and < 720;
            RunFrames();
            // An agent is checked in the first frame that finds it inside, then dropped from the
            // list. One that came through a wall elsewhere would be too far from the gate's
            // middle.
            Assert.All(outside.Where(IsInside), agent => Assert.True(agent.Position.DistanceTo(new(0, 10)) < 3.5f));
            outside.RemoveAll(IsInside);
        }

        Assert.Empty(outside);
        // The count includes the agent itself, so at most two others may stand this close.
        Assert.All(
            agents,
            agent => Assert.InRange(agents.Count(other => other.Position.DistanceTo(agent.Position) < 0.3f), 1, 3)
        );
    }

    [Fact]
    public void An_unreachable_target_leads_to_the_nearest_point()
    {
        var agent = Walker(new(-20, 2), new(8, 0));
        RunFor(20f);
        // The target is inside the closed town. The nearest free ground lies beyond the east wall,
        // whose outer face is at 10.2, so the agent must walk round from the west.
        Assert.True(agent.Position.DistanceTo(new(10.5f, 0)) < 1.5f, $"Stopped at {agent.Position}");
    }

    [Fact]
    public void A_stopped_or_parked_agent_stays_where_it_was_put()
    {
        var (stopped, parked) = (Walker(new(20, 0), new(25, 0)), Walker(new(20, 5), new(25, 0)));
        stopped.IsStopped = true;
        parked.Position = new(5000, 5000);
        RunFor(1f);
        Assert.Equal((new Vector2(20, 0), new Vector2(5000, 5000)), (stopped.Position, parked.Position));
    }

    private static bool IsInside(NavAgent agent) =>
        MathF.Abs(agent.Position.X) < 10 && MathF.Abs(agent.Position.Y) < 10;

    private static NavObstacle Wall(Vector2 center, Vector2 size) => Place(new NavObstacle { Size = size }, center);

    private static NavAgent Walker(Vector2 from, Vector2 to) =>
        Place(new NavAgent { Speed = 4f, Destination = to }, from);
}
