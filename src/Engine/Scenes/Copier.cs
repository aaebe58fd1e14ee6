using System.Collections;

namespace Duskmere.Engine;

/// <summary>
/// Copies a subtree. Of each component it takes the settings (<see cref="CopyPlan"/>); the rest starts as the
/// constructor leaves it. References into the subtree are remapped, wired listeners included. Collections are
/// duplicated. A plain object is duplicated when the component's own initialiser makes it or when it refers to nodes
/// or components; any other (a table row, a sprite, a clip) is shared. Callbacks, routines and tweens are not taken.
/// </summary>
internal sealed class Copier
{
    /// <summary>Pools grow in the middle of a fight, so the tables of the last copy serve again.</summary>
    private static Copier? spare;

    private readonly Dictionary<object, object> counterparts = new(ReferenceEqualityComparer.Instance);
    private readonly List<Component> originals = [];

    public static Node Copy(Node original)
    {
        var copier = spare ?? new Copier();
        spare = null;
        var copy = copier.CopyStructure(original);
        foreach (var component in copier.originals)
            copier.CopyFields(component, copier.counterparts[component]);
        copier.counterparts.Clear();
        copier.originals.Clear();
        spare = copier;
        return copy;
    }

    /// <summary>The copy of a node or component; null for one outside the subtree.</summary>
    public IDestroyable? Counterpart(IDestroyable? original) =>
        original is null ? null : (IDestroyable?)counterparts.GetValueOrDefault(original);

    private Node CopyStructure(Node original)
    {
        var copy = new Node(original.Name)
        {
            Tag = original.Tag,
            ActiveSelf = original.ActiveSelf,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
            Lift = original.Lift,
            Depth = original.Depth,
        };
        counterparts[original] = copy;
        foreach (var component in original.Components)
        {
            var fresh = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            fresh.Enabled = component.Enabled;
            counterparts[component] = copy.Add(fresh);
            originals.Add(component);
        }
        for (int i = 0; i < original.Children.Count; i++)
            copy.AddChild(CopyStructure(original.Children[i]));
        return copy;
    }

    private void CopyFields(object from, object to)
    {
        foreach (var (field, isPlainData, isOwned) in CopyPlan.Of(from.GetType()).Fields)
        {
            var value = field.GetValue(from);
            if (isPlainData)
                field.SetValue(to, value);
            else if (value is not (Routine or Tween or Alarm) && (value is not Delegate call || IsStateless(call)))
                field.SetValue(to, CopyValue(value, isOwned));
            else if (from is not Component)
                field.SetValue(to, null);
        }
    }

    private object? CopyValue(object? value, bool isOwned)
    {
        if (value is null or string or Delegate)
            return value;
        if (counterparts.TryGetValue(value, out var known))
            return known;
        if (value is IDestroyable)
            return value;
        if (value is SignalBase signal)
            return counterparts[value] = signal.CopyWired(this);

        var plan = CopyPlan.Of(value.GetType());
        if (plan.IsCollection)
            return counterparts[value] = CopyCollection(value, plan);
        if (!plan.RefersToScene && !(isOwned && plan.IsOurs))
            return value;

        var clone = counterparts[value] = CopyPlan.ShallowClone(value);
        CopyFields(value, clone);
        return clone;
    }

    private object CopyCollection(object original, CopyPlan plan)
    {
        var copy = original is Array array ? array.Clone() : Activator.CreateInstance(original.GetType())!;
        switch (original)
        {
            case Array { Rank: 1 } items when !CopyPlan.IsPlainData(items.GetType().GetElementType()!):
                for (var i = 0; i < items.Length; i++)
                    ((Array)copy).SetValue(CopyValue(items.GetValue(i), false), i);
                break;
            case Array:
                break;
            case IDictionary entries:
                foreach (DictionaryEntry entry in entries)
                    ((IDictionary)copy)[CopyValue(entry.Key, false)!] = CopyValue(entry.Value, false);
                break;
            case IEnumerable items:
                foreach (var item in items)
                    plan.Append!.Invoke(copy, [CopyValue(item, false)]);
                break;
        }
        return copy;
    }

    /// <summary>A static method or lambda is a setting; any other callback belongs to the original's life.</summary>
    private static bool IsStateless(Delegate call) =>
        call.HasSingleTarget && (call.Target is null || call.Target.GetType().Name == "<>c");
}
