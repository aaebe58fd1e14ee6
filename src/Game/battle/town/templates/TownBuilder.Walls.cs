namespace kwb;

public static partial class TownBuilder
{
    private const float TileSpacing = 2;
    private const float GateWidth = 6;
    private const float WallThickness = 1.4f;

    /// <summary>From a gate's middle to the hinge of each leaf.</summary>
    private const float LeafWidth = 2.125f;

    /// <summary>A wall whose pad lies on the town's side of its first gate, which is the node's position.</summary>
    /// <param name="unlockLevel">The main base's level from which it can be built.</param>
    /// <param name="line">Its course, in the node's space.</param>
    /// <param name="gates">The middles of its gates, on stretches that run from west to east.</param>
    /// <param name="townIsBelow">The town lies south of the first gate.</param>
    public static BuildingBase Wall(int unlockLevel, Vector2[] line, Vector2[] gates, bool townIsBelow = true)
    {
        var wall = new BuildingWall { requireUnlockMainbaseLevel = unlockLevel };
        // South of the gate it lies on the road, so that the first view of the day shows it, and north of it beside the posts.
        var pad = townIsBelow ? new Vector2(0, -6) : new Vector2(-GateWidth, 4.6f);
        var node = Core(wall, BUILDING_TYPE.WALL, pad);
        foreach (var spot in TileSpots(line).Where(spot => gates.All(gate => gate.DistanceTo(spot) > GateWidth / 2)))
            wall.listAllBuildTiles.Add(Tile(node.AddChild("Tile", spot)));
        foreach (var spot in gates)
            wall.listAllBuildingGates.Add(
                Gate(node.AddChild("Gate", spot), townIsBelow ? BuildingGate.GateType.top : BuildingGate.GateType.bot)
            );
        return wall;
    }

    /// <summary>Points along a line, never further apart than a tile is wide.</summary>
    private static IEnumerable<Vector2> TileSpots(Vector2[] line)
    {
        yield return line[0];
        foreach (var (from, to) in line.Zip(line.Skip(1)))
        {
            var steps = Maths.Ceiling(from.DistanceTo(to) / TileSpacing);
            for (var i = 1; i <= steps; i++)
                yield return Vector2.Lerp(from, to, (float)i / steps);
        }
    }

    private static BuildingWallTile Tile(Node node)
    {
        var tile = Piece(node, new BuildingWallTile(), new BuildingTileCollider(), "Wall", new Vector2(TileSpacing));
        tile.body.With(Solid(new Vector2(TileSpacing)));
        return tile;
    }

    private static BuildingGate Gate(Node node, BuildingGate.GateType type)
    {
        // A little wider than it looks, so that no crack is left beside the next tile. Nothing solid: the hero walks through.
        var ground = new Vector2(GateWidth + TileSpacing, WallThickness);
        var gate = Piece(node, new BuildingGate { gateType = type }, new BuildingGateCollider(), "Gate", ground);
        gate.body.Require<NavObstacle>().IsDoor = true;
        node.With(UnitBars.Ally(gate.health, 4.8f, 3, true));
        gate.gateTrigger = node.AddChild("Passage")
            .Hidden()
            .With(new BoxCollider { Size = new Vector2(ground.X, 3), Offset = Vector2.UnitY })
            .Add(new BuildingGateTrigger { buildingGate = gate });
        for (var level = 1; level < gate.renderLevels.Count; level++)
        {
            var look = gate.renderLevels[level].Node;
            look.AddChild(Leaf("Left", level, -1)).SiblingIndex = 0;
            look.AddChild(Leaf("Right", level, 1)).SiblingIndex = 0;
            look.With(new Animator { Clips = new(Swing(type, level, open: false), Swing(type, level, open: true)) });
        }
        return gate;
    }

    private static Node Leaf(string name, int level, float side) =>
        new Node(name) { LocalPosition = new Vector2(side * LeafWidth, 0), LocalScale = new Vector2(-side, 1) }.With(
            TownArt.Picture($"Gate/Leaf_{level}")
        );

    private static Clip Swing(BuildingGate.GateType type, int level, bool open)
    {
        float[] widths = open ? [1, 0.15f] : [0.15f, 1];
        return new Clip(BuildingGate.StateName(type, open, level), 0.2f)
            .Key("Left", Channel.ScaleX, widths)
            .Key("Right", Channel.ScaleX, widths);
    }

    private static T Piece<T>(Node node, T piece, WallPieceCollider collider, string art, Vector2 ground)
        where T : WallPiece
    {
        node.Tag = GAME_TAGE.Pickup;
        node.With(piece)
            .With(
                new Health
                {
                    _maxHP = 1,
                    ai_owner = piece,
                    hurtSound = SoundName.Wall_Get_Hit_lvl_1,
                },
                out piece.health
            );
        piece.hitBox = node.Add(Switched(HitBox(ground)));
        piece.body = node.AddChild("Body").Hidden().With(new NavObstacle { Size = ground });
        (collider.piece, collider.health, collider.collisionRange) = (piece, piece.health, ground.X / 2);
        node.With(collider);
        for (var level = 0; level <= BuildingUtils.MAX_BUILDING_LEVEL; level++)
        {
            var look = new Node($"Level{level}") { ActiveSelf = level == 0 }.With(TownArt.Picture($"{art}/{level}"));
            piece.renderLevels.Add(node.AddChild(look).Add(new SortGroup { Shaded = true }));
        }
        AddShudder(piece.health, piece.renderLevels.ConvertAll(look => look.Node));
        return piece;
    }
}
