/*
 * Finds which colliders touch in this step, compares that with the touches remembered on each
 * collider, and calls the enter, stay and exit hooks on both nodes. Overlaps are gathered first,
 * then met, which stamps each touch with the current step; touches left with an older stamp are
 * then parted. A touch is held by both colliders, and the two records are added and removed
 * together.
 */
namespace Duskmere.Engine;

public static partial class Physics
{
    private const Hook TouchHooks =
        Hook.TriggerEnter | Hook.TriggerStay | Hook.TriggerExit | Hook.ContactEnter | Hook.ContactExit;

    private static readonly SpatialGrid Grid = new(cellSize: 3f);
    private static readonly List<(Rect Bounds, bool Listens)> Snapshot = [];
    private static readonly List<(Collider, Collider)> Pairs = [];

    /// <summary>Pairs are gathered before any hook runs, because hooks move, show and hide colliders.</summary>
    internal static void Step()
    {
        GatherOverlaps();
        foreach (var (a, b) in Pairs)
        {
            // An earlier pair's hook may have disabled either one.
            if (a.IsRunning && b.IsRunning)
                Meet(a, b);
        }

        GatherParted();
        foreach (var (a, b) in Pairs)
            Part(a, b);
        Pairs.Clear();
    }

    private static void GatherOverlaps()
    {
        // Joins the masks of the listeners, so that the grid holds only colliders that one of them
        // could notice.
        var noticed = 0;
        Snapshot.Clear();
        for (var i = 0; i < All.Count; i++)
        {
            Prefetch.Ahead(All, i);
            var collider = All[i];
            var listens = (collider.Node.OverriddenHooks & TouchHooks) != 0;
            Snapshot.Add((collider.Bounds, listens));
            noticed |= listens ? collider.Mask : 0;
        }

        Grid.Clear();
        for (var i = 0; i < All.Count; i++)
        {
            if ((All[i].Layer & noticed) != 0)
                Grid.Add(i, Snapshot[i].Bounds);
        }

        for (var i = 0; i < All.Count; i++)
        {
            if (!Snapshot[i].Listens)
                continue;
            foreach (var j in Grid.Overlapping(Snapshot[i].Bounds))
            {
                // Two listeners find each other twice, so the lower index takes the pair: with 2
                // and 5, the search from 5 skips 2. If 2 doesn't listen, 5 takes it. This also
                // keeps a listener from pairing with itself.
                var isOthersTurn = j <= i && Snapshot[j].Listens;
                if (!isOthersTurn && Snapshot[i].Bounds.Overlaps(Snapshot[j].Bounds) && AreTouching(All[i], All[j]))
                    Pairs.Add((All[i], All[j]));
            }
        }
    }

    private static void GatherParted()
    {
        Pairs.Clear();
        foreach (var collider in All)
        {
            foreach (var touch in collider.Touches)
            {
                // Both sides hold the stale touch; the lower slot lists it once.
                if (touch.SeenAt != Clock.Step && collider.Slot < touch.Other.Slot)
                    Pairs.Add((collider, touch.Other));
            }
        }
    }

    private static bool AreTouching(Collider a, Collider b) =>
        (a.Mask & b.Layer) != 0 && (b.Mask & a.Layer) != 0 && a.Node != b.Node && a.Overlaps(b);

    private static void Meet(Collider a, Collider b)
    {
        var isTrigger = a.IsTrigger || b.IsTrigger;
        // A single & runs both calls; && would leave the second side without its record or new
        // stamp.
        var isNew = Remember(a, b, isTrigger) & Remember(b, a, isTrigger);
        if (!isNew && !isTrigger)
            return;

        var hook =
            !isNew ? Hook.TriggerStay
            : isTrigger ? Hook.TriggerEnter
            : Hook.ContactEnter;
        Tell(a, hook, b);
        // If the first side's hook hid either, the exit has been told already, and an enter now would never end.
        if (IndexOfTouch(b, a) >= 0)
            Tell(b, hook, a);
    }

    private static bool Remember(Collider collider, Collider other, bool isTrigger)
    {
        var index = IndexOfTouch(collider, other);
        // The kind is kept from the first step, so the exit matches the enter even if IsTrigger
        // changes meanwhile.
        if (index < 0)
            collider.Touches.Add(new Touch(other, isTrigger, Clock.Step));
        else
            collider.Touches[index] = collider.Touches[index] with { SeenAt = Clock.Step };
        return index < 0;
    }

    private static void Part(Collider a, Collider b)
    {
        // An earlier exit hook may have disabled a collider, which parts its pairs at once.
        var index = IndexOfTouch(a, b);
        if (index < 0)
            return;
        var hook = a.Touches[index].IsTrigger ? Hook.TriggerExit : Hook.ContactExit;
        // Both records go before any hook runs, so a hook that disables either collider can't
        // cause a second exit.
        a.Touches.RemoveAt(index);
        b.Touches.RemoveAt(IndexOfTouch(b, a));
        if (Scene.IsUnloading)
            return;
        Tell(a, hook, b);
        Tell(b, hook, a);
    }

    private static int IndexOfTouch(Collider collider, Collider other)
    {
        var index = collider.Touches.Count - 1;
        while (index >= 0 && collider.Touches[index].Other != other)
            index--;
        return index;
    }

    private static void Tell(Collider collider, Hook hook, Collider other)
    {
        var components = collider.Node.Components;
        for (var i = 0; i < components.Count; i++)
            components[i].Call(hook, other);
    }
}
