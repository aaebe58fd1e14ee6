/*
 * Checks how objects reach one another: notifications, modifiers gathered from observers, a
 * manager that outlives its scene, and state changes. The notification test writes into journal in
 * the order of delivery, partly through Note, so its assertion covers both order and count. The
 * other tests place components in a scene and check what is left after a removal or a nested call.
 */
namespace Duskmere.Game.Tests;

public sealed class SignalTests : EngineTest
{
    private readonly List<string> journal = [];

    [Fact]
    public void The_senders_observers_come_first_and_a_nested_post_with_a_removal_skips_nobody()
    {
        var depth = 0;
        void First(object? sender, object? e)
        {
            // Only the first delivery posts again, which ends the recursion. The inner post has
            // another sender, so "own" is not repeated, and First removes itself while the outer
            // delivery is still running.
            if (depth++ == 0)
                new object().PostNotification("ping", "inner");
            this.RemoveObserver(First, "ping");
        }
        this.AddObserver(First, "ping");
        this.AddObserver(Note, "ping");
        // Registering the same handler twice must not deliver twice.
        this.AddObserver(Note, "ping");
        this.AddObserver((_, _) => journal.Add("own"), "ping", this);

        this.PostNotification("ping", "outer");
        Assert.Equal(["own", "inner", "outer"], journal);
    }

    [Fact]
    public void Modifiers_fold_in_their_order_and_a_destroyed_observer_adds_none()
    {
        var (first, second) = (Place(new Booster()), Place(new Booster()));
        this.AddObserver(first.Double, "tweak");
        this.AddObserver(second.Double, "tweak");
        // Two boosters give 10 x 2 x 2 = 40. Destroying one leaves 20, though nobody unregistered
        // it.
        Assert.Equal(40f, 10f.NotifyModifiers("tweak", this));
        second.Node.Destroy();
        Assert.Equal(20f, 10f.NotifyModifiers("tweak", this));
    }

    [Fact]
    public void A_run_wide_manager_found_in_a_scene_survives_the_scene_and_its_duplicate()
    {
        var manager = Place(new Manager());
        Assert.Same(manager, Manager.Instance);
        Place(new Manager());
        Scene.Unload();
        Assert.Same(manager, Manager.Instance);
        Assert.True(manager.IsAlive());
    }

    [Fact]
    public void A_state_change_asked_for_inside_another_is_dropped()
    {
        var machine = Place(new StateMachine());
        machine.ChangeState<Restless>();
        // Calm was refused during Enter, so Restless is still current, and asking for it again
        // does not enter it twice.
        machine.ChangeState<Restless>();
        Assert.Equal(1, Assert.IsType<Restless>(machine.CurrentState).Entries);
    }

    private void Note(object? sender, object? e) => journal.Add($"{e}");

    private sealed class Booster : Component
    {
        public void Double(object? sender, object? e) => ((List<ValueModifier>)e!).Add(new MultValueModifier(0, 2f));
    }

    private sealed class Manager : SingletonMonoDontDestroy<Manager>;

    private sealed class Calm : State;

    private sealed class Restless : State
    {
        public int Entries;

        public override void Enter()
        {
            Entries++;
            Get<StateMachine>()!.ChangeState<Calm>();
        }
    }
}
