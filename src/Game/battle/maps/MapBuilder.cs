/*
 * Offers every map file in three folders as a template, and builds the map when asked. PathOf
 * turns a play mode into a template path, Build(path) has that template built, and All supplies
 * the functions behind it. The private Build reads a map into one tree whose root holds the
 * LevelManager: first the painted land and the walkable ground, then the town, the markers and the
 * objects. The Add methods hang nodes below that root and store in the LevelManager those it needs
 * to reach later.
 */
namespace kwb;

/// <summary>Turns the map files into templates: each a wave driver with its land, its town and its spawn zones.</summary>
public static class MapBuilder
{
    private const string Stages = "Prefab/Idea_05/";
    private const string DailyChallenges = "Prefab/MapDailyChallenge/";
    private const string MeteorFalls = "Prefab/MapMeteorFall/";

    private const string Landscapes = "maps/landscapes.json";

    /// <summary>The landmark that a boss bursts out of.</summary>
    private const string Lair = "Decor/Lair";

    /// <summary>How far walkers keep from a pond or thicket, so that their bodies do not hang over it.</summary>
    private const float ShoreMargin = 0.8f;

    /// <summary>
    /// All puts the prefix before a file's name, and Build(path) goes back from prefix to folder.
    /// No prefix is the beginning of another, so the first match is the only one.
    /// </summary>
    private static readonly (string Folder, string Prefix)[] Folders =
    [
        ("maps/stages", Stages),
        ("maps/daily", DailyChallenges),
        ("maps/meteor", MeteorFalls),
    ];

    /// <summary>The template path of a play mode's map, given the name in its stage record.</summary>
    public static string PathOf(PlayMode mode, string name) =>
        mode switch
        {
            PlayMode.Trials => Stages + "Stage_00",
            PlayMode.GoldMine => Stages + "Stage_Mystery_Mine",
            PlayMode.DailyChallenge => DailyChallenges + name,
            PlayMode.MeteorFall => MeteorFalls + name,
            _ => Stages + name,
        };

    /// <summary>A new map, by the path that <see cref="PathOf"/> gave.</summary>
    public static Node Build(string path)
    {
        if (Templates.Has(path))
            return Templates.Build(path);
        // Reached only when no template has this path. The prefix is swapped for its folder, so
        // that "Prefab/Idea_05/Stage_00" is reported as "maps/stages/Stage_00.json".
        var (folder, prefix) = Folders.First(source => path.StartsWith(source.Prefix, StringComparison.Ordinal));
        throw DamagedContentException.Report($"{folder}/{path[prefix.Length..]}.json", "is missing");
    }

    /// <summary>
    /// Only the folders are listed here. A map is parsed when its function runs, inside
    /// Content.Load.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string Path, Func<Node> Build)> All() =>
        from source in Folders
        from file in Content.List(source.Folder, ".json")
        let name = Path.GetFileNameWithoutExtension(file)
        select (
            source.Prefix + name,
            new Func<Node>(() => Content.Load(file, _ => Build(name, MapJson.Read<MapFile>(file))))
        );

    private static Node Build(string name, MapFile map)
    {
        // Fewer than three corners enclose no ground, and with neither road nor zone the layout
        // would have no spawn zones, as it takes them from these two.
        if (map.boundary.Length < 3 || map.roads.Count + map.zones.Length == 0)
            throw new FormatException("a map needs a boundary, and a road or a zone");
        var landscape = LandscapeOf(map.landscape);
        var layout = new MapLayout(map);
        var root = new Node(name);
        var level = root.Add(new LevelManager { nightModeColor = landscape.night, isNightMap = map.nightMap });
        // Painter and boundary share one layout, so the ponds that are seen and those that block
        // the way have the same shapes.
        root.With(new MapPainter(map, layout, landscape).Paint(), Walkable(layout, map.fenced));
        // Only the method is handed over, so the daylight land is not painted until Sunrise calls
        // it. The same map and layout give it the same seed and outlines as the first painter.
        if (map.daylight != "")
            root.Add(new Sunrise { paint = new MapPainter(map, layout, LandscapeOf(map.daylight)).Paint });
        AddTown(level, map);
        AddMarkers(level, map, layout);
        AddObjects(level, map);
        return root.With(new SeeThrough());
    }

    /// <summary>
    /// An unknown name and an empty list are reported apart. Each of the four lists needs an entry
    /// because MapPainter picks from them by random index.
    /// </summary>
    private static Landscape LandscapeOf(string name) =>
        MapJson.Read<Dictionary<string, Landscape>>(Landscapes).GetValueOrDefault(name) switch
        {
            null => throw new FormatException($"content/{Landscapes} has no \"{name}\""),
            { woods: [_, ..], undergrowth: [_, ..], marks: [_, ..], flowers: [_, ..] } whole => whole,
            _ => throw DamagedContentException.Report(Landscapes, $"leaves a list of \"{name}\" empty"),
        };

    private static Node Walkable(MapLayout layout, bool fenced)
    {
        // Only the walkable holes grow by the margin; the painter uses the ungrown shapes.
        // BlockPlayerMovement and NavArea get the same list, so both agree on where the ground
        // ends.
        var shores = layout.Obstacles.ConvertAll(hole => MapLayout.Grown(hole, ShoreMargin));
        return new Node("Boundary")
            .With(
                new BlockPlayerMovement
                {
                    outline = layout.Boundary,
                    holes = shores,
                    fence = fenced ? Polygons.Bounds(layout.Boundary) : null,
                }
            )
            .With(new NavArea { Outline = layout.Boundary, Holes = shores });
    }

    private static void AddTown(LevelManager level, MapFile map)
    {
        level.mainBuilding = TownBuilder.MainBase();
        Place(level, level.mainBuilding.Node, map.mainBase);
        foreach (var plot in map.plots)
            Place(level, TownBuilder.Plot(plot.kind, plot.unlock, plot.video).Node, plot.at);
        foreach (var wall in map.walls)
        {
            // The wall's node stands at its first gate, or at the start of its line if it has
            // none, and all its points become relative to that: with a gate at (3, 10), a corner
            // at (-5, 10) becomes (-8, 0). The fallback is worked out even when there is a gate,
            // so the line needs at least one point.
            var origin = wall.gates.FirstOrDefault(wall.line[0]);
            Vector2[] Local(Vector2[] points) => Array.ConvertAll(points, point => point - origin);
            Place(
                level,
                TownBuilder
                    .Wall(wall.unlock, Local(wall.line), Local(wall.gates), townIsBelow: origin.Y > map.mainBase.Y)
                    .Node,
                origin
            );
        }
    }

    private static void AddMarkers(LevelManager level, MapFile map, MapLayout layout)
    {
        level.scenery.AddRange(map.scenery.Values.SelectMany(places => places));
        level.startBioPosition = level.Node.AddChild("Start", map.start);
        level.lookAhead = map.lookAhead;
        level.arrowTut = Place(level, MapProps.TutorialArrow(), default);
        level.redCircleMeteorFall = Place(level, MapProps.MeteorCircle(), default);
        level.specialSpawnPoints = [.. map.specialPoints.Select(point => level.Node.AddChild("SpecialPoint", point))];
        // The layout lists the roads' starts before the map's further zones, so spawn zone 0
        // belongs to road 0. Keep this order.
        foreach (var zone in layout.Zones)
            level.spawn_zones.Add(Place(level, ShowIndicatorEnemy.Build(), zone).Require<ShowIndicatorEnemy>());
        for (var i = 0; i < RaidSign.MostSigns; i++)
            level.raidSigns.Add(Place(level, RaidSign.Build(), default).Require<RaidSign>());
        foreach (var barrier in map.barriers)
            level.gates.Add(Place(level, MapProps.Barrier(), barrier).Require<SetUpVisualGate>());
    }

    private static void AddObjects(LevelManager level, MapFile map)
    {
        foreach (var (template, places) in map.objects)
        foreach (var place in places)
            Place(
                level,
                Templates.Has(template)
                    ? Templates.Build(template)
                    : throw new FormatException($"there is no object \"{template}\""),
                place
            );
        foreach (var (path, landmark) in map.landmarks)
        {
            // Walks down the names and adds only those that are missing, so two landmarks below
            // "Decor" share one parent.
            var node = path.Split('/')
                .Aggregate(level.Node, (parent, name) => parent.Find(name) ?? parent.AddChild(name));
            node.With(MapProps.Scenery(landmark.picture)).Position = landmark.at;
        }
        // This search and the next look among the nodes added above, so they must follow both
        // loops. A map without a lair or a next-wave zone leaves the field null.
        level.decoHide = level.Node.Find(Lair);
        level.nextWaveZoneTrigger = level.Node.GetInChildren<NextWaveZone>()?.Node;
        if (level.nextWaveZoneTrigger is { } pad)
            level.on_start_daily_mode_action.Wire(pad.Show);
    }

    /// <summary>
    /// The node gets its place before it joins the tree, so it enters the level where it belongs.
    /// </summary>
    private static Node Place(LevelManager level, Node node, Vector2 at)
    {
        node.LocalPosition = at;
        return level.Node.AddChild(node);
    }
}
