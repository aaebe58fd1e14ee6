namespace kwb;

/// <summary>What stands tall grows faint while the hero or an enemy is behind it, so that nobody fights unseen.</summary>
public sealed class SeeThrough : Component
{
    private const float Faint = 0.55f;

    /// <summary>Of the opacity, per second.</summary>
    private const float FadeRate = 4;

    /// <summary>Seconds between two looks at who is behind what.</summary>
    private const float Interval = 0.2f;

    /// <summary>World units from a unit's feet to the part of it that has to show.</summary>
    private const float ChestHeight = 1;

    /// <summary>World units. What is smaller hides nobody.</summary>
    private static readonly Vector2 LeastSize = new(1.8f, 2.8f);

    /// <summary>World units that something lying on the ground takes up with its light, from the middle of its foot.</summary>
    private static readonly Rect Thing = new(-1.4f, -1, 2.8f, 3.2f);

    /// <summary>What hides somebody in the pictures that do not fill their boxes, in shares of those from the lower left.</summary>
    private static readonly Dictionary<string, Rect[]> Shapes = new()
    {
        ["Town/Keep/1"] = Peaked(0.7f),
        ["Town/Keep/2"] = Peaked(0.6f),
        ["Town/Keep/3"] = Peaked(0.4f),
        ["Town/Dojo/1"] = Peaked(0.6f),
        ["Town/Dojo/3"] = Peaked(0.6f),
        ["Town/Research/1"] = Peaked(0.5f),
        ["Town/Research/2"] = Peaked(0.6f),
        ["Town/Research/3"] = Peaked(0.6f),
        ["Scenery/pine"] = Peaked(0.5f),
        ["Scenery/snowPine"] = Peaked(0.5f),
        ["Scenery/lantern"] = [],
    };
    private static readonly Rect[] Whole = [new(0, 0, 1, 1)];

    private readonly List<Tall> all = [];
    private readonly List<Vector2> fighters = [];
    private float nextLook;

    /// <param name="Room">Its box, with the empty corners.</param>
    /// <param name="Covers">Whoever has his chest there is hidden, if he stands farther north.</param>
    private sealed record Tall(Visual Look, Rect Room, Rect[] Covers)
    {
        public bool Hides { get; set; }
    }

    /// <summary>What lies here would be out of sight, or seem to lie on a roof.</summary>
    public bool Hides(Vector2 place)
    {
        var thing = new Rect(Thing.X + place.X, Thing.Y + place.Y, Thing.Width, Thing.Height);
        return all.Exists(tall =>
            tall.Look is { Node.IsActive: true } look && place.Y > look.Node.Position.Y && tall.Room.Overlaps(thing)
        );
    }

    protected override void OnFirstFrame()
    {
        var ground = BlockPlayerMovement.ShareInstance;
        foreach (var picture in Node.Find(MapPainter.Land)!.GetAllInChildren<SpriteRenderer>())
        {
            // Nobody gets among the woods.
            var foot = picture.Node.Position;
            if (picture.Layer == DrawLayer.Standing && foot.DistanceTo(ground.GetStatablePosition(foot)) < LeastSize.Y)
                Add(picture.Node.Get<SortGroup>() ?? (Visual)picture, picture);
        }
        foreach (var look in Node.GetAllInChildren<BuildingLevel>(includeInactive: true))
            Add(look.Node.Find(Figure.Body)!.Require<SortGroup>(), look.Node.Require<Figure>().torso);
    }

    protected override void OnFrame()
    {
        if (Clock.Time >= nextLook)
        {
            nextLook = Clock.Time + Interval;
            Look();
        }
        foreach (var tall in all)
        {
            var goal = tall.Hides ? Faint : 1;
            if (tall.Look.Alpha != goal)
                tall.Look.Alpha = Maths.MoveTowards(tall.Look.Alpha, goal, FadeRate * Clock.Delta);
        }
    }

    /// <summary>Walls below, and a spire that is so much narrower. Its flag hides nobody.</summary>
    private static Rect[] Peaked(float width) => [new(0, 0, 1, 0.45f), new((1 - width) / 2, 0, width, 0.85f)];

    private void Add(Visual look, SpriteRenderer picture)
    {
        var bounds = picture.Bounds;
        if (bounds.Width < LeastSize.X || bounds.Height < LeastSize.Y)
            return;
        var shape = Shapes.GetValueOrDefault(picture.Sprite!.Id, Whole);
        all.Add(new Tall(look, Inside(bounds), Array.ConvertAll(shape, share => Inside(PartOf(share)))));

        static Rect Inside(Rect part) => part.Grown(-ChestHeight / 2);

        Rect PartOf(Rect share) =>
            new(
                bounds.X + share.X * bounds.Width,
                bounds.Y + share.Y * bounds.Height,
                share.Width * bounds.Width,
                share.Height * bounds.Height
            );
    }

    private void Look()
    {
        // The sunrise of the last chapter brings trees of its own.
        all.RemoveAll(static tall => !tall.Look.IsAlive());
        fighters.Clear();
        fighters.Add(Battlefield.Hero.Position);
        foreach (var enemy in AIController.aiComponents)
            fighters.Add(enemy.Position);
        foreach (var tall in all)
            tall.Hides = tall.Look.Node.IsActive && IsAnyoneBehind(tall);
    }

    private bool IsAnyoneBehind(Tall tall)
    {
        var foot = tall.Look.Node.Position.Y;
        foreach (var place in fighters)
        {
            if (place.Y > foot && Covers(place with { Y = place.Y + ChestHeight }))
                return true;
        }
        return false;

        bool Covers(Vector2 chest)
        {
            foreach (var cover in tall.Covers)
            {
                if (cover.Contains(chest))
                    return true;
            }
            return false;
        }
    }
}
