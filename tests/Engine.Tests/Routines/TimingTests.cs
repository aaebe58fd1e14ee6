/*
 * Checks how routines, alarms and tweens keep time, and what ends them. Most tests start something
 * on the host probe, let time run, and then read the journal. Steps is the routine they share: it
 * writes "before", waits, writes "after", and writes "finally" however it ends.
 */
namespace Duskmere.Engine.Tests;

public sealed class TimingTests : EngineTest
{
    private readonly List<string> journal = [];
    private readonly Probe host;

    public TimingTests() => host = Place(new Probe());

    [Fact]
    public void A_routine_runs_to_its_first_wait_at_once_and_outlives_disabling()
    {
        var shared = Wait.Seconds(1f);
        host.Run(Steps(shared));
        RunFor(0.5f);
        // The outer routine starts the inner one at once, which makes three "before" lines with
        // the first routine's. The inner one waits a full second from its own start, at 0.5,
        // though it shares its Wait with the first: one "after" comes at 1.0 and two more at 1.5.
        host.Run(Steps(Wait.For(Steps(shared))));
        host.Enabled = false;
        Assert.Equal(["before", "before", "before"], journal);

        RunFor(0.5f);
        Assert.Equal(1, journal.Count(line => line == "after"));
        RunFor(0.5f);
        Assert.Equal(3, journal.Count(line => line == "after"));
    }

    [Fact]
    public void Hiding_kills_routines_for_good_and_starts_none_but_spares_tweens_and_alarms()
    {
        host.Run(Steps(Wait.Frame));
        host.Node.MoveTo(new(4, 0), 0.5f);
        var rings = 0;
        // Rings at 0.1, 0.35, 0.6 and 0.85, which makes four within the second.
        Alarm.Every(0.1f, 0.25f, () => rings++, owner: host);

        host.Node.Hide();
        Assert.False(host.Run(Steps(Wait.Frame)).IsRunning);
        host.Node.Show();
        host.Node.Hide();
        RunFor(1f);

        // The killed routine still runs its finally block, but showing the node again does not
        // resume it. The routine refused while hidden has written nothing.
        Assert.Equal(["before", "finally"], journal);
        Assert.Equal((4f, 4), (host.Position.X, rings));
    }

    [Fact]
    public void A_spent_routine_serves_again_only_once_the_engine_has_let_go_of_it()
    {
        var first = host.Run(Steps(Wait.Seconds(1f)));
        Assert.NotSame(first, host.Run(Steps(Wait.Frame), spent: first));
        first.Stop();
        // Stopping is not enough: the routine can be taken again only after frames have run.
        Assert.NotSame(first, host.Run(Steps(Wait.Frame), spent: first));
        RunFrames(2);
        journal.Clear();

        Assert.Same(first, host.Run(Steps(Wait.Frame), spent: first));
        RunFrames(2);
        Assert.Equal(["before", "after", "finally"], journal);
    }

    [Fact]
    public void A_restarted_alarm_rings_once_whether_it_was_pending_rung_or_cancelled()
    {
        var rings = 0;
        var alarm = Alarm.After(0.1f, () => rings++);
        // Replaces the pending 0.1 seconds instead of adding a second ring, so nothing has rung at
        // 0.5.
        alarm.Restart(1f);
        RunFor(0.5f);
        Assert.Equal(0, rings);
        RunFor(1f);
        alarm.Restart(0.1f);
        RunFor(1f);
        Assert.Equal(2, rings);

        alarm.Restart(0.1f);
        alarm.Cancel();
        RunFor(1f);
        alarm.Restart(0.1f);
        RunFor(1f);
        Assert.Equal(3, rings);
    }

    [Fact]
    public void Only_real_time_passes_in_a_pause()
    {
        Clock.Scale = 0f;
        var (game, step, real) = (Run(Wait.Seconds(0.1f)), Run(Wait.Step), Run(Wait.RealSeconds(0.1f)));
        host.Node.MoveTo(new(4, 0), 0.1f);
        host.Node.ScaleTo(2f, 0.1f).InRealTime();
        RunFor(0.2f);

        Assert.Equal((true, true, false), (game.IsRunning, step.IsRunning, real.IsRunning));
        Assert.Equal((0f, 2f), (host.Position.X, host.Node.LocalScale.X));

        Routine Run(Wait wait) => host.Run(Steps(wait));
    }

    [Fact]
    public void Tweens_die_with_the_scene_without_completing()
    {
        Templates.Register("Scenes/Next", () => new Node());
        // The node is kept through the change of scene, so the tween does not end for want of its
        // target.
        Scene.Keep(host.Node).MoveTo(new(4, 0), 0.5f).OnComplete(() => journal.Add("done"));
        Scene.Load("Next");
        RunFor(1f);
        Assert.Empty(journal);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_turn_from_where_the_last_one_ended_and_loops()
    {
        var node = host.Node;
        Tween
            .Sequence()
            .Then(node.MoveXTo(2f, 0.5f))
            .With(node.ScaleTo(3f, 0.25f))
            .Then(() => journal.Add("middle"))
            .Then(node.MoveXTo(0f, 0.5f))
            .Looped(2)
            .OnComplete(() => journal.Add("done"));

        // The first move takes 0.5 seconds and the second is then halfway from 2 back to 0, hence
        // 1. A round lasts 1 second, as the scaling runs beside the first move.
        RunFor(0.75f);
        Assert.Equal(1f, node.Position.X, 2);
        Assert.Equal(3f, node.LocalScale.X);
        RunFor(1.5f);
        Assert.Equal(["middle", "middle", "done"], journal);
        Assert.Equal(0f, node.Position.X);
    }

    [Fact]
    public void A_tweens_callback_that_throws_costs_neither_the_next_one_nor_the_sequence()
    {
        Tween
            .Sequence()
            .Then(new Tween(host, 0.1f, static _ => Fail()).OnStart(Fail))
            .Then(new Tween(host, 0.1f, null).OnComplete(Fail).OnComplete(() => journal.Add("next")))
            .OnComplete(() => journal.Add("done"));
        // Calls the loop directly, because RunFrames throws when an error has been logged.
        for (var frame = 0; frame < 20; frame++)
            Loop.Frame(FrameTime);
        // The three errors are one each from the start, the step and the first completion
        // callback. The step's counts once, although its tween is 0.1 seconds long.
        Assert.Equal((3, "next done"), (Errors.Count, string.Join(' ', journal)));
        Errors.Clear();

        static void Fail() => throw new InvalidOperationException();
    }

    private IEnumerator<Wait> Steps(Wait wait)
    {
        try
        {
            journal.Add("before");
            yield return wait;
            journal.Add("after");
        }
        finally
        {
            journal.Add("finally");
        }
    }
}
