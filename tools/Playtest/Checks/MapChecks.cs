namespace Duskmere.Playtest;

/// <summary>Lints the maps, and the stage tables against them.</summary>
internal static class MapChecks
{
    /// <summary>The least distance at which two plots' buildings and pay zones keep clear of each other.</summary>
    private const float PlotSpacing = 9;

    /// <summary>From this near, a tower reaches whoever is hacking at a gate.</summary>
    private const float GateCover = 11;

    /// <summary>Further off than this, nobody on a lane turns to a tower, nor is hit by it.</summary>
    private const float TowerLure = 16;

    /// <summary>A squad as large as cards, perks and gear usually make one.</summary>
    private const int LargeSquad = 18;

    /// <summary>World units that a fighter's picture takes up from his feet.</summary>
    private static readonly Vector2 FighterSize = new(1.4f, 2.2f);

    /// <summary>World units that a price takes up on its pad.</summary>
    private static readonly Vector2 PriceSize = new(3, 1);

    private static readonly Vector2 PadSize = new(4.1f, 2.5f);

    /// <summary>Nearer than this both ways, the hero's box meets two pads at once.</summary>
    private static readonly Vector2 PadSpacing = new(4.1f, 2.8f);

    /// <summary>The pad that brings the night is at least so far from any other, or who comes to build begins it.</summary>
    private const float NightPadSpacing = 8;

    /// <summary>Around a tower's plot, the places where its top level would cover part of a price.</summary>
    private static readonly Rect TowerPicture = Rect.Between(new(-2.6f, -1), new(2.6f, 8));

    /// <summary>Likewise, part of the trader's pad, whose mark lies on the ground.</summary>
    private static readonly Rect StallCover = Rect.Between(new(-3.7f, -1), new(3.7f, 8));

    /// <summary>The first six come out of other enemies; the stars have their own play mode.</summary>
    private static readonly int[] NeverInAWave =
    [
        EnemyIds.Mite,
        EnemyIds.Grub,
        EnemyIds.Slimelet,
        EnemyIds.HeavyHalf,
        EnemyIds.SwiftHalf,
        EnemyIds.SlimeRegent,
        EnemyIds.Meteor,
        EnemyIds.FrostMeteor,
        EnemyIds.VoidMeteor,
    ];

    /// <summary>Without these, the Strawlord's flock would land in the keep, and the others lose their entrances.</summary>
    private static readonly Dictionary<int, (string What, Func<MapFile, bool> IsMet)> BossNeeds = new()
    {
        [1230011] = ("a fence", map => map.fenced),
        [1230026] = ("special points to move among", map => map.specialPoints.Length > 1),
        [EnemyIds.AppearingBoss] = ("a special point", map => map.specialPoints.Length > 0),
        [EnemyIds.RisingBoss] = ("a lair", map => map.landmarks.ContainsKey("Decor/Lair")),
    };

    [Check]
    private static IEnumerable<string> TheSunRisesOverTheSameLand()
    {
        var landscapes = MapJson.Read<Dictionary<string, Landscape>>("maps/landscapes.json");
        foreach (var file in Content.List("maps/stages", ".json"))
        {
            var map = MapJson.Read<MapFile>(file);
            IEnumerable<Vector2> Places(string landscape) =>
                new MapPainter(map, new MapLayout(map), landscapes[landscape])
                    .Paint()
                    .Children.Select(part => part.LocalPosition);
            if (map.daylight != "" && !Places(map.landscape).SequenceEqual(Places(map.daylight)))
                yield return $"{file}: the trees of \"{map.daylight}\" stand elsewhere than those of \"{map.landscape}\"";
        }
    }

    [Check]
    private static IEnumerable<string> MapsLeaveRoomToPlay()
    {
        foreach (var file in Content.List("maps", ".json").Where(file => file.Count('/') == 2))
        {
            var map = MapJson.Read<MapFile>(file);
            var layout = new MapLayout(map);
            var ground = new BlockPlayerMovement { outline = layout.Boundary, holes = layout.Obstacles };
            Vector2[] plots = [map.mainBase, .. map.plots.Select(plot => plot.at)];
            var finds = map.objects.Where(found => found.Key is "Map/GoldChest" or "Map/NextWaveZone");
            foreach (
                var place in plots
                    .Concat(layout.Zones)
                    .Concat(map.specialPoints)
                    .Concat(finds.SelectMany(found => found.Value))
                    .Append(map.start)
            )
                if (ground.GetStatablePosition(place) != place)
                    yield return $"{file}: {place} cannot be walked to";
            foreach (var (index, plot) in plots.Index())
                if (plots.Skip(index + 1).Any(other => other.DistanceTo(plot) < PlotSpacing))
                    yield return $"{file}: the plot at {plot} crowds another";
            foreach (var plot in map.plots.Where(plot => plot.video && plot.kind is not ("tower" or "dojo")))
                yield return $"{file}: the {plot.kind} at {plot.at} cannot be paid by video";
            foreach (var plot in map.plots)
            foreach (var tower in map.plots.Where(other => other.kind == "tower" && other != plot))
                if (TowerPicture.Contains(PadOf(plot) - tower.at))
                    yield return $"{file}: the tower at {tower.at} hides the price of the plot at {plot.at}";
            // Its card says so. The meteor's town has it complete from the start.
            if (!file.StartsWith("maps/meteor", StringComparison.Ordinal))
                for (var level = 2; level <= BuildingUtils.MAX_BUILDING_LEVEL; level++)
                    if (!map.plots.Exists(plot => plot.unlock == level))
                        yield return $"{file}: level {level} of the main base opens no plot";
            foreach (var gate in map.walls.SelectMany(wall => wall.gates))
                if (!map.plots.Any(plot => plot.kind == "tower" && plot.at.DistanceTo(gate) <= GateCover))
                    yield return $"{file}: no tower plot covers the gate at {gate}";
        }
    }

    /// <summary>With every plot built: nobody is caught in a corner, and every crew has enemies to fight.</summary>
    [Check]
    private static IEnumerable<string> MapsCanBeWalked()
    {
        var leash = GameDataManager
            .buildingDatas.listBuilding.Where(row => row.totalCrew > 0)
            .Min(row => row.crewMoveRange);
        foreach (var file in Content.List("maps", ".json").Where(file => file.Count('/') == 2))
        {
            using var walked = new WalkedMap(file);
            foreach (var cell in walked.Pockets())
                yield return $"{file}: no way leads out of {cell}";
            var lanes = walked.Lanes().SelectMany(lane => lane).ToList();
            foreach (var dojo in walked.Map.GetAllInChildren<BuildingDojo>(includeInactive: true))
                if (!lanes.Exists(step => step.DistanceTo(dojo.Position) < leash))
                    yield return $"{file}: no lane is in reach of the crew at {dojo.Position}";
            Vector2[] pads =
            [
                .. walked.Map.GetAllInChildren<BuildingUpgradeZone>(includeInactive: true).Select(pad => pad.Position),
                walked.Level.mainBuilding.tradingGroup.Position,
            ];
            foreach (var dojo in walked.Map.GetAllInChildren<BuildingDojo>(includeInactive: true))
            foreach (var man in Enumerable.Range(0, LargeSquad))
            {
                var place = dojo.crewSpawnPosition.Position + BuildingDojoUtils.FormationOffset(man, LargeSquad);
                var body = Rect.Around(place + new Vector2(0, FighterSize.Y / 2), FighterSize);
                if (
                    Navigation.NearestWalkable(place) != place
                    || pads.Any(pad => body.Overlaps(Rect.Around(pad, PriceSize)))
                )
                    yield return $"{file}: a large squad at {dojo.Position} has no room at {place}";
            }
            foreach (var (index, pad) in pads.Index())
            foreach (var other in pads.Skip(index + 1))
                if (MathF.Abs(pad.X - other.X) < PadSpacing.X && MathF.Abs(pad.Y - other.Y) < PadSpacing.Y)
                    yield return $"{file}: the pads at {pad} and {other} touch";
            foreach (var (picture, places) in MapJson.Read<MapFile>(file).scenery)
            foreach (var place in places)
            foreach (var pad in pads)
                if (Art.Get("Scenery/" + picture).WorldBox.Overlaps(Rect.Around(pad - place, PriceSize)))
                    yield return $"{file}: the {picture} at {place} hides the price at {pad}";
            foreach (var wall in walked.Map.GetAllInChildren<WallPiece>(includeInactive: true))
            foreach (var pad in walked.Map.GetAllInChildren<BuildingUpgradeZone>(includeInactive: true))
                if (Hides(wall, pad))
                    yield return $"{file}: the wall at {wall.Position} hides part of the pad at {pad.Position}";
            var trader = walked.Level.mainBuilding.tradingGroup.Position;
            foreach (var tower in walked.Map.GetAllInChildren<BuildingTower>(includeInactive: true))
                if (StallCover.Contains(trader - tower.Position))
                    yield return $"{file}: the tower at {tower.Position} hides part of the trader's pad";
            if (walked.Level.nextWaveZoneTrigger is { Position: var night })
                foreach (var pad in pads.Where(pad => pad.DistanceTo(night) < NightPadSpacing))
                    yield return $"{file}: the pad at {night}, which brings the night, is too near to the one at {pad}";
        }
    }

    /// <summary>
    /// Before the walls stand, everybody cuts the corners. Whom a closed gate draws away from a tower, only play tells:
    /// that hangs on what else stands near.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryTowerIsPassed()
    {
        foreach (var file in Content.List("maps", ".json").Where(file => file.Count('/') == 2))
        foreach (var hasWalls in (bool[])(MapJson.Read<MapFile>(file).walls.Count > 0 ? [true, false] : [true]))
        {
            using var walked = new WalkedMap(file, hasWalls);
            var lanes = walked.Lanes().SelectMany(lane => lane).ToList();
            foreach (var tower in walked.Map.GetAllInChildren<BuildingTower>(includeInactive: true))
                if (!lanes.Exists(step => step.DistanceTo(tower.Position) < TowerLure))
                    yield return $"{file}: no lane passes the tower at {tower.Position}{(hasWalls ? "" : " until the walls stand")}";
        }
    }

    [Check]
    private static IEnumerable<string> StagesFitTheirMaps()
    {
        var listed = Table<Stages>("stage").listStages.Select(stage => stage.stageID);
        var stages = Table<LevelStages>("leveldata_townmod").listStages;
        var enemies = Table<Enemy>("enemy");
        enemies.BindData();
        if (!listed.SequenceEqual(stages.Select(stage => stage.stageID)))
            yield return "stage.json and leveldata_townmod.json list different stages";
        var ladder = Table<DailyChallengeConfigData>("daily_challenge").dailyChallengeMapConfigs;
        foreach (var stage in stages.Concat(ladder))
        {
            var map = MapJson.Read<MapFile>($"maps/{(ladder.Contains(stage) ? "daily" : "stages")}/{stage.name}.json");
            var zones = new MapLayout(map).Zones.Length;
            var lastWave = 0;
            foreach (var row in stage.listDataSpawn)
            {
                var where = $"stage {stage.stageID}, wave {row.wave}";
                if (row.wave - lastWave is not (0 or 1))
                    yield return $"{where}: waves must run in order from 1, without a gap";
                if (row.spawnZone >= zones)
                    yield return $"{where}: {stage.name} has no zone {row.spawnZone}";
                if (
                    new[] { row.mobID, row.eliteID, row.bossID }.Where(named => named != -1).ToList() is not [var id]
                    || enemies.Find(id) is null
                )
                    yield return $"{where}: a row names exactly one known enemy, and -1 for the other two";
                if (BossNeeds.TryGetValue(row.bossID, out var need) && !need.IsMet(map))
                    yield return $"{where}: boss {row.bossID} needs {need.What} on {stage.name}";
                lastWave = row.wave;
            }
        }
    }

    /// <summary>Every chapter's bosses come to the one map of the trials.</summary>
    [Check]
    private static IEnumerable<string> TheTrialGroundSuitsEveryBoss() =>
        from need in BossNeeds
        where !need.Value.IsMet(MapJson.Read<MapFile>("maps/stages/Stage_00.json"))
        select $"boss {need.Key} needs {need.Value.What} on Stage_00";

    [Check]
    private static IEnumerable<string> EveryChapterCanBeShown()
    {
        foreach (var id in Table<Stages>("stage").listStages.Select(stage => stage.stageID))
        {
            if (!LOCHelper.Has($"CHAPTER_NAME_{id}") || !LOCHelper.Has($"CHAPTER_DESCRIPTION_{id}"))
                yield return $"stage {id} lacks its text CHAPTER_NAME_{id} or CHAPTER_DESCRIPTION_{id}";
            if (Chapters.PictureOf(id) is null)
                yield return $"stage {id} lacks its picture Stages/{id}";
            if (LoadResourcesController.Instance.LoadIconTrials($"{id}_0") is null)
                yield return $"stage {id} lacks the picture of its trials, Trials/{id}_0";
        }
    }

    /// <summary>An enemy that no wave sends and no other enemy brings is work that no player sees.</summary>
    [Check]
    private static IEnumerable<string> EveryEnemyIsMet()
    {
        var sent = Table<LevelStages>("leveldata_townmod")
            .listStages.SelectMany(stage => stage.listDataSpawn)
            .Select(LevelManager.EnemyOf)
            .ToHashSet();
        var enemies = Table<Enemy>("enemy");
        return from kind in enemies.listMob.Concat<EnemyKind>(enemies.listElite).Concat(enemies.listBoss)
            where !sent.Contains(kind.id) && !NeverInAWave.Contains(kind.id)
            select $"enemy {kind.id}: {kind.name} comes in no wave of content/data/leveldata_townmod.json, nor is it listed in {nameof(NeverInAWave)}";
    }

    /// <summary>At any level but the last for its own pad, which is gone by then.</summary>
    private static bool Hides(WallPiece wall, BuildingUpgradeZone pad) =>
        wall
            .renderLevels.SkipLast(pad.Node.Parent == wall.Node.Parent ? 1 : 0)
            .Skip(1)
            // The leaves of a gate come before its posts, and lie within them.
            .Select(look => look.Node.GetAllInChildren<SpriteRenderer>(includeInactive: true)[^1])
            .Any(picture => picture.Sprite!.WorldBox.Overlaps(Rect.Around(pad.Position - picture.Position, PadSize)));

    private static Vector2 PadOf(MapFile.Plot plot) =>
        plot.at + TownBuilder.Plot(plot.kind, plot.unlock).upgradeZone.Node.LocalPosition;

    private static T Table<T>(string name)
        where T : class => WireJson.Read<T>(Content.ReadText($"data/{name}.json")!)!;
}
