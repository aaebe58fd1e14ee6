using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>Keeps the running components in one list per ticked hook, and ticks them in their declared order.</summary>
internal static class Hooks
{
    private static readonly TickList FirstFrames = new(Hook.FirstFrame);
    private static readonly TickList[] Ticked = [new(Hook.Step), new(Hook.Frame), new(Hook.LateFrame)];

    public static void Enlist(Component component)
    {
        if (!component.HadFirstFrame && (component.HookSet.Overridden & Hook.FirstFrame) != 0)
        {
            FirstFrames.Add(component);
            return;
        }
        foreach (var list in Ticked)
            list.Add(component);
    }

    /// <summary>Also for the components that these hooks activate.</summary>
    public static void RunFirstFrames()
    {
        while (FirstFrames.HasNewcomers)
            FirstFrames.Tick();
    }

    public static void Run(Hook hook)
    {
        foreach (var list in Ticked)
        {
            if (list.Hook == hook)
                list.Tick();
        }
    }

    public static void Broadcast(Hook hook)
    {
        foreach (var component in Scene.FindAll<Component>())
            component.Call(hook);
    }

    private sealed class TickList(Hook hook)
    {
        /// <summary>One list for each hook order, so that joining is an append.</summary>
        private readonly SortedList<int, List<Component>> ranks = [];
        private readonly List<Component> newcomers = [];

        public Hook Hook => hook;
        public bool HasNewcomers => newcomers.Count > 0;

        public void Add(Component component)
        {
            if ((component.HookSet.Overridden & ~component.Listed & ~component.Spared & hook) == 0)
                return;
            component.Listed |= hook;
            newcomers.Add(component);
        }

        public void Tick()
        {
            AdmitNewcomers();
            for (var i = 0; i < ranks.Count; i++)
                Tick(ranks.GetValueAtIndex(i));
        }

        /// <summary>Those that stopped running or wanting the tick are dropped on the way, so hiding costs no search.</summary>
        private void Tick(List<Component> members)
        {
            // A store into a span is spared the type check of one into a list. Hooks only add to the newcomers.
            var slots = CollectionsMarshal.AsSpan(members);
            var kept = 0;
            for (var i = 0; i < slots.Length; i++)
            {
                Prefetch.Ahead(members, i);
                var component = slots[i];
                if (component.IsRunning && (component.Spared & hook) == 0 && hook != Hook.FirstFrame)
                {
                    if (kept++ != i)
                        slots[kept - 1] = component;
                    component.Call(hook);
                    continue;
                }

                component.Listed &= ~hook;
                if (component.IsRunning && hook == Hook.FirstFrame)
                {
                    component.HadFirstFrame = true;
                    Enlist(component);
                    component.Call(hook);
                }
            }
            members.RemoveRange(kept, members.Count - kept);
        }

        private void AdmitNewcomers()
        {
            foreach (var newcomer in newcomers)
            {
                if (!ranks.TryGetValue(newcomer.HookSet.Order, out var members))
                    ranks[newcomer.HookSet.Order] = members = [];
                members.Add(newcomer);
            }
            newcomers.Clear();
        }
    }
}
