/*
 * Checks when nodes and components get their hooks as they are shown, hidden, loaded, paused and
 * destroyed. Probes write lines such as "a.enable" into one journal in the order in which the
 * hooks run. A test acts, runs frames where a hook waits for them, and compares what Take returns.
 * Ticker counts frames and steps instead, for the tests about ticking, pauses and listeners. A few
 * tests at the end cover world transforms and seeded chance.
 */
namespace Duskmere.Engine.Tests;

public sealed class LifeCycleTests : EngineTest
{
    private readonly List<string> journal = [];

    [Fact]
    public void Showing_and_hiding_run_the_hooks_inside_the_call_and_through_the_children()
    {
        var parent = Probe.NewNode("a", journal).With(Probe.NewNode("b", journal));
        parent.Hide();
        Scene.Add(parent);
        // A node added while hidden does not even get its create hook.
        Assert.Equal("", Take());
        // The child's own switch is on, but its hidden parent keeps it inactive.
        Assert.Equal((true, false), (parent.Children[0].ActiveSelf, parent.Children[0].IsActive));

        parent.Show();
        Assert.Equal("a.create b.create a.enable b.enable", Take());
        parent.Hide();
        parent.Show();
        Assert.Equal("a.disable b.disable a.enable b.enable", Take());
        RunFrames(2);
        // The first hook waits for a frame and comes once, although the nodes were shown twice.
        Assert.Equal("a.first b.first", Take());
    }

    [Fact]
    public void A_hook_may_hide_the_node_that_is_being_shown()
    {
        Node parent = null!;
        // The probe calls back from its create hook, which hides the parent before the child's
        // turn, so the child is not created and neither is enabled.
        parent = Probe.NewNode("a", journal, hook => parent.Hide()).With(Probe.NewNode("b", journal));
        Scene.Add(parent);
        RunFrames();
        Assert.Equal("a.create", Take());
        Assert.False(parent.Children[0].IsActive);
    }

    [Fact]
    public void A_scene_changes_at_the_end_of_the_frame_and_creates_all_before_any_first_frame_in_declared_order()
    {
        Scene.Add(Probe.NewNode("old", journal));
        var kept = Scene.Keep(new Node());
        RunFrames();
        Templates.Register(
            "Scenes/Next",
            () => new Node().With(Probe.NewNode("a", journal), new Node("b").With(new Early { Journal = journal }))
        );
        Take();

        Scene.Load("Next");
        Assert.Equal("", Take());
        RunFrames(2);
        // Order -1 puts the first hook of b ahead of that of a, while create and enable still
        // follow the tree.
        Assert.Equal("old.disable old.destroy a.create b.create a.enable b.enable b.first a.first", Take());
        Assert.True(kept.IsActive);
    }

    [Fact]
    public void Before_the_window_the_first_scene_plays_and_the_next_has_yet_to_begin()
    {
        Templates.Register(
            "Scenes/Boot",
            () => new Node().With(Probe.NewNode("boot", journal, hook => LoadNextAfter(hook == "first")))
        );
        Templates.Register("Scenes/Next", () => new Node().With(Probe.NewNode("next", journal)));

        using var overture = new Overture(() => Scene.Load("Boot"));
        // The test's thread only waits here and runs no frames, so the overture must play the
        // scene by itself until its alarm loads the next.
        Assert.True(SpinWait.SpinUntil(() => Scene.Name == "Next", TimeSpan.FromSeconds(30)));
        overture.End();

        // The next scene is created and enabled, but its first hook is held back until a frame
        // runs after End.
        Assert.Equal("boot.create boot.enable boot.first boot.disable boot.destroy next.create next.enable", Take());
        RunFrames();
        Assert.Equal("next.first", Take());
        using var failing = new Overture(() => throw new IOException("No scene"));
        // An exception from the opening action comes out at End.
        Assert.Throws<IOException>(failing.End);

        static void LoadNextAfter(bool isBegun)
        {
            if (isBegun)
                Alarm.After(0.05f, () => Scene.Load("Next"));
        }
    }

    [Fact]
    public void A_background_load_holds_until_allowed_and_unloading_spawns_nothing()
    {
        Templates.Register("Scenes/Next", () => new Node());
        var debris = Probe.NewNode("debris", journal);
        // Tries to add a node from the disable hook, that is, in the middle of unloading. The
        // journal and the empty Roots show that nothing came of it.
        Scene.Add(Probe.NewNode("bomb", journal, hook => _ = hook == "disable" ? Scene.Add(debris) : null));

        var load = Scene.LoadInBackground("Next");
        RunFrames(30);
        // Progress stops at 0.9 and the old scene stays, however many frames run, until Allowed is
        // set.
        Assert.Equal((0.9f, ""), (load.Progress, Scene.Name));
        Take();
        load.Allowed = true;
        RunFrames();
        Assert.Equal("bomb.disable bomb.destroy", Take());
        Assert.Empty(Scene.Roots);
        Assert.True(Scene.IsYetToBegin);
        RunFrames();
        Assert.False(Scene.IsYetToBegin);
    }

    [Fact]
    public void Frames_run_in_a_pause_and_steps_do_not()
    {
        var ticker = Place(new Ticker());
        RunFor(1f);
        // One second makes 60 frames and 50 steps, so a step is 0.02 seconds.
        Assert.Equal((60, 50), (ticker.Frames, ticker.Steps));
        Clock.Scale = 0f;
        RunFor(1f);
        Assert.Equal((120, 50), (ticker.Frames, ticker.Steps));
    }

    [Fact]
    public void A_destroyed_component_is_never_called_back_and_leaves_no_instance()
    {
        var signal = new Signal();
        var ticker = Place(new Ticker());
        ticker.ListenEverywhere(signal, amount: 1);
        Assert.Same(ticker, Scene.Sole<Ticker>());

        ticker.Node.Destroy();
        // Listeners, alarm and tween were all set up without naming an owner, and each would raise
        // Frames if it still ran.
        signal.Invoke();
        RunFor(1f);
        Assert.Equal(0, ticker.Frames);
        Assert.False(ticker.IsAlive());
        Assert.Null(Scene.Sole<Ticker>());
        Assert.Same(Place(new Ticker()), Scene.Sole<Ticker>());
    }

    [Fact]
    public void Neither_a_static_instance_nor_a_long_alarm_holds_an_unloaded_scene_in_memory()
    {
        var instance = AskForOne();
        Scene.Unload();
        RunFor(0.1f);
        GC.Collect();
        Assert.False(instance.IsAlive);

        // A method of its own, so that no local variable of the test still refers to the ticker
        // when memory is collected.
        static WeakReference AskForOne()
        {
            Alarm.After(1000f, () => { }, owner: Place(new Ticker()));
            return new WeakReference(Scene.Sole<Ticker>());
        }
    }

    [Fact]
    public void An_exception_in_a_hook_is_logged_with_the_path_and_the_frame_goes_on()
    {
        var broken = Probe.NewNode(
            "b",
            journal,
            hook => _ = hook == "first" ? throw new InvalidOperationException("boom") : 0
        );
        Scene.Add(new Node("a").With(broken, Probe.NewNode("c", journal)));

        var failure = Assert.Throws<InvalidOperationException>(() => RunFrames());
        // RunFrames throws the logged error only after the frame, so c, which comes after b, has
        // had its first hook.
        Assert.Contains("a/b", failure.Message);
        Assert.Contains("c.first", journal);
    }

    [Fact]
    public void World_transforms_follow_mirrored_and_turned_parents()
    {
        var parent = new Node { LocalPosition = new(10, 0), LocalScale = new(-2, 2) };
        var child = parent.AddChild("child", new(1, 1));
        // The parent's scale turns (1, 1) into (-2, 2), and its place adds 10 along X.
        Assert.Equal(new Vector2(8, 2), child.Position);

        parent.LocalRotation = 90f;
        child.Rotation = 30f;
        child.SetParent(new Node { LocalPosition = new(5, 5) });
        // Turned by 90 degrees, (-2, 2) becomes (-2, -2), which gives (8, -2). The new parent must
        // change neither place nor rotation in the world.
        Assert.True(child.Position.DistanceTo(new(8, -2)) < 1e-4f);
        Assert.Equal(30f, child.Rotation, 3);
    }

    [Fact]
    public void A_lifted_node_and_its_copy_stay_straight_above_their_place()
    {
        var shot = new Node { LocalScale = new(3, -3) };
        shot.AddChild("picture").Lift = 2;
        // The copy is made before the loop moves the first shot, so both start from the origin.
        foreach (var parent in (Node[])[shot, shot.Copy()])
        {
            var picture = parent.Children[0];
            Assert.Equal(new Vector2(0, 2), picture.Position);
            (parent.Position, parent.Rotation) = (new(5, 5), 130f);
            // The lift is 2 straight up in the world, untouched by the parent's scale of 3, its
            // mirroring or its turn.
            Assert.Equal(new Vector2(5, 7), picture.Position);
            picture.Position = new(1, 1);
            Assert.True(picture.Position.DistanceTo(new(1, 1)) < 1e-4f);
        }
    }

    [Fact]
    public void A_component_is_spared_only_the_tick_that_it_declines_and_gets_it_once_when_it_asks_again()
    {
        var ticker = Place(new Ticker());
        RunFrames();
        ticker.SetWantsFrames(false);
        RunFor(0.2f);
        ticker.Node.Hide();
        ticker.Node.Show();
        RunFor(0.2f);
        // Hiding and showing must not bring the declined frames back, while steps go on: 0.4
        // seconds at 50 a second make 20.
        Assert.Equal((1, 20), (ticker.Frames, ticker.Steps));

        foreach (var wanted in (bool[])[true, false, true, true])
            ticker.SetWantsFrames(wanted);
        RunFrames(3);
        // Three frames on top of the earlier one. Had the repeated requests each counted, there
        // would be more.
        Assert.Equal(4, ticker.Frames);
    }

    [Fact]
    public void One_seed_gives_one_sequence()
    {
        int[] Draw(int seed)
        {
            Chance.Seed(seed);
            return [.. Enumerable.Range(0, 200).Select(_ => Chance.Range(-2, 3))];
        }

        Assert.Equal(Draw(7), Draw(7));
        Assert.NotEqual(Draw(7), Draw(8));
        // The upper bound of 3 is left out, so 200 draws give just these five values.
        Assert.Equal([-2, -1, 0, 1, 2], Draw(7).Distinct().Order());
    }

    private string Take()
    {
        // Empties the journal as it reads, so each comparison sees only what has happened since
        // the last.
        var text = string.Join(' ', journal);
        journal.Clear();
        return text;
    }

    [HookOrder(-1)]
    private sealed class Early : Probe;

    private sealed class Ticker : Component
    {
        public int Frames;
        public int Steps;

        public void ListenEverywhere(Signal signal, int amount)
        {
            signal.Add(OnFrame);
            signal.Add(() => Frames += amount);
            Alarm.After(0.1f, OnFrame);
            Tween.Value(0f, 1f, 0.1f, _ => Frames += amount);
            // Each of these has a closure of its own, within the one that holds the amount.
            for (var i = 0; i < 2; i++)
            {
                var round = i;
                signal.Add(() => Frames += amount + round);
            }
        }

        public void SetWantsFrames(bool wanted) => WantFrames(wanted);

        /// <summary>
        /// Counts calls from the engine and also those from the signal and the alarm, which are
        /// given this same method.
        /// </summary>
        protected override void OnFrame() => Frames++;

        protected override void OnStep() => Steps++;
    }
}
