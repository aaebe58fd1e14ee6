namespace kwb;

/// <summary>
/// The records of one status, at most one to a unit, kept by a system that joins the battle in
/// <see cref="StatusSystems"/>. A record ends when its unit is hidden, so a pooled unit comes back clean. Records are
/// dealt into two groups, so that a slow status can tick half of them at a time.
/// </summary>
/// <param name="undo">Takes the status off a unit; called once for every record that ends.</param>
public sealed class StatusRoster<T>(Action<T>? undo = null)
    where T : StatusRecord
{
    private readonly List<T>[] groups =
    [
        [],
        [],
    ];
    private readonly Dictionary<Node, T> lookup = [];
    private readonly List<T> pass = [];
    private int nextGroup;

    public T? Find(Node unit) => lookup.GetValueOrDefault(unit);

    public bool Has(Node unit) => lookup.ContainsKey(unit);

    /// <summary>Files a record and shows its effect on the unit. False for a unit that is not on the field.</summary>
    public bool Add(Health health, T record, string? visual = null, Vector2 offset = default, float scale = 1)
    {
        if (!health.Node.IsActive)
            return false;
        var group = groups[1].Count < groups[0].Count ? 1 : 0;
        (record.health, record.group) = (health, group);
        groups[group].Add(record);
        lookup[health.Node] = record;
        health.onDisabled.Add(record.end ??= () => End(record));
        record.visual = visual is null ? null : Town.ShowOn(health.Node, visual, offset, new Vector2(scale));
        return true;
    }

    public void End(T record)
    {
        if (record.group is not { } group)
            return;
        record.group = null;
        groups[group].Remove(record);
        lookup.Remove(record.health.Node);
        record.health.onDisabled.Remove(record.end!);
        if (Scene.IsUnloading)
            return;
        if (record.visual.IsAlive())
        {
            record.visual.Hide();
            record.visual.SetParent(ObjectPooler.SharedInstance.Node, keepWorldTransform: false);
        }
        undo?.Invoke(record);
    }

    /// <summary>Takes the status off a unit, if it has it.</summary>
    public void Free(Node unit)
    {
        if (Find(unit) is { } record)
            End(record);
    }

    /// <summary>Ticks every record; one whose tick answers false ends.</summary>
    public void TickAll(Func<T, bool> tick)
    {
        TickNextGroup(tick);
        TickNextGroup(tick);
    }

    /// <summary>Ticks the records of one group, and those of the other the next time.</summary>
    public void TickNextGroup(Func<T, bool> tick)
    {
        // Copied, because a tick may start or end other records.
        pass.AddRange(groups[nextGroup]);
        nextGroup = 1 - nextGroup;
        for (var i = pass.Count - 1; i >= 0; i--)
        {
            if (!pass[i].Holds || !tick(pass[i]))
                End(pass[i]);
        }
        pass.Clear();
    }
}
