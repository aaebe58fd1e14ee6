namespace Duskmere.Testing;

/// <summary>Counts what the bot comes across in its battles: what lies on the map, and the runes that are at work.</summary>
public sealed class Encounters
{
    /// <summary>What any long game should bring.</summary>
    private static readonly string[] Expected =
    [
        nameof(Crate),
        nameof(NextWaveZone),
        nameof(LevelManager.isNightMap),
        .. from type in typeof(Pickup).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Pickup)) && !type.IsAbstract
        select type.Name,
    ];

    private readonly SortedDictionary<string, int> met = [];
    private HashSet<Component> inSight = [];

    public IReadOnlyDictionary<string, int> Met => met;
    public IEnumerable<string> Missed => Expected.Except(met.Keys);

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (!Bot.IsInBattle)
            return;
        HashSet<Component> now =
        [
            .. Scene.FindAll<Pickup>(),
            .. Scene.FindAll<Crate>(),
            .. Scene.FindAll<NextWaveZone>(),
            .. Scene.FindAll<Rune>(),
        ];
        if (LevelManager.Current is { isNightMap: true } level && now.Add(level) && !inSight.Contains(level))
            Count(nameof(LevelManager.isNightMap));
        foreach (var thing in now)
        {
            if (thing is not LevelManager && !inSight.Contains(thing))
                Count(thing.GetType().Name);
        }
        inSight = now;
    }

    private void Count(string name) => met[name] = met.GetValueOrDefault(name) + 1;
}
