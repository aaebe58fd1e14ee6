/*
 * Checks what Copy does with a component's settings, references, state and signal listeners. Gun
 * has a member for each case, and the tests change or fire one of the two guns and compare it with
 * the other.
 */
namespace Duskmere.Engine.Tests;

public sealed class CopyTests : EngineTest
{
    [Fact]
    public void A_copy_takes_the_settings_remaps_inner_references_and_starts_its_state_afresh()
    {
        var (outsider, row) = (Scene.Add(new Node()), new Numbers());
        var gun = Place(
            new Gun
            {
                Outsider = outsider,
                Row = row,
                Power = 7,
                Shots = 3,
            }
        );
        var barrel = gun.Node.AddChild("barrel", new(1, 0));
        gun.Slots.Add(new Slot { Node = barrel });
        gun.Own.Value = 5;
        gun.Fire();

        var copy = gun.Copy();

        // Power is a setting and is carried over, while the Transient Shots and the privately set
        // Fired begin again at 0.
        Assert.Equal((7, 0, 0), (copy.Power, copy.Shots, copy.Fired));
        Assert.Same(copy.Node.Find("barrel"), Assert.Single(copy.Slots).Node);
        Assert.Same(barrel, gun.Slots[0].Node);
        Assert.Same(outsider, copy.Outsider);
        // Row and Own have the same type but differ in treatment: Row, null in a new Gun, still
        // points to the shared object, while Own, which each Gun creates, gets a separate object
        // with equal values.
        Assert.Same(row, copy.Row);
        Assert.NotSame(gun.Own, copy.Own);
        Assert.Equal(5, copy.Own.Value);
    }

    [Fact]
    public void Wired_listeners_follow_the_copy_and_added_ones_do_not()
    {
        var (gun, heard) = (Place(new Gun()), 0);
        gun.Triggered.Wire(gun.Fire);
        gun.Triggered.Wire(gun, static target => target.Power = 9);
        gun.Triggered.Add(() => heard++);

        var copy = gun.Copy();
        copy.Triggered.Invoke();

        Assert.Equal((1, 9), (copy.Fired, copy.Power));
        Assert.Equal((0, 0, 0), (gun.Fired, gun.Power, heard));
        // This lambda captures a local variable, so it belongs to a closure and not to a component
        // that a copy could put its own in place of.
        Assert.Throws<ArgumentException>(() => gun.Triggered.Wire(() => heard++));
    }

    private sealed class Gun : Component
    {
        public readonly Signal Triggered = new();
        public readonly List<Slot> Slots = [];
        public Numbers Own = new();
        public Numbers? Row;
        public Node? Outsider;

        [Transient]
        public int Shots;

        public int Power { get; set; }
        public int Fired { get; private set; }

        public void Fire() => Fired++;
    }

    private sealed class Slot
    {
        public Node? Node;
    }

    private sealed class Numbers
    {
        public int Value;
    }
}
