namespace kwb;

/// <summary>
/// Puts the town's buildings together for a map. A building's node is the middle of the ground it covers; its picture
/// stands at the front edge of that, and its pad lies in front.
/// </summary>
public static partial class TownBuilder
{
    private const string Built = "Built";
    private static readonly ClipSet BuildClips = new(Motions.Bounce(Built, 0.5f));

    /// <param name="Art">The folder of its pictures by level.</param>
    /// <param name="Ground">What walkers have to go around.</param>
    /// <param name="Height">Where its health bar hangs.</param>
    private sealed record Shape(BUILDING_TYPE Type, string Art, Vector2 Ground, float Height)
    {
        public Vector2 Feet => new(0, -Ground.Y / 2);
    }

    private static readonly Shape Keep = new(BUILDING_TYPE.MAIN_BASE, "Keep", new(10, 5.5f), 8);
    private static readonly Shape Tower = new(BUILDING_TYPE.TOWER, "Tower", new(3.2f, 2), 2.4f);
    private static readonly Shape Dojo = new(BUILDING_TYPE.DOJO, "Dojo", new(5.6f, 3), 4.2f);
    private static readonly Shape House = new(BUILDING_TYPE.HOUSE, "House", new(4, 2.6f), 4);
    private static readonly Shape Research = new(BUILDING_TYPE.RESEARCH_CENTER, "Research", new(4.6f, 3), 5);

    /// <summary>From a building's front edge to the middle of its pad.</summary>
    private const float PadDistance = 2.4f;

    /// <summary>How far above a pad's middle the hero still stands on it.</summary>
    public const float RoomAbove = 1.7f;

    /// <summary>Added to a bar's drawing order.</summary>
    private const int AboveNumbers = 10;

    /// <summary>World units at which a sign on the ground wraps. A wall's lies between towers, the others under their building.</summary>
    private const float SignWidth = 8,
        WallSignWidth = 5.6f;

    /// <summary>Where the keep's archer stands, from its foot, by level from 1.</summary>
    private static readonly Vector2[] ArcherPosts = [new(-1.3f, 7.2f), new(-1.3f, 9), new(-1.65f, 6.6f)];

    /// <param name="kind">"tower", "dojo", "house" or "research".</param>
    /// <param name="unlockLevel">The main base's level from which the plot is shown.</param>
    /// <param name="byVideo">Its levels cost a rewarded video each, and no wood.</param>
    public static BuildingBase Plot(string kind, int unlockLevel, bool byVideo = false)
    {
        BuildingBase building = kind switch
        {
            "tower" => TowerPlot(),
            "dojo" => DojoPlot(),
            "house" => HousePlot(),
            "research" => ResearchPlot(),
            _ => throw new FormatException($"there is no plot of the kind \"{kind}\""),
        };
        (building.requireUnlockMainbaseLevel, building.IsRVBulding) = (unlockLevel, byVideo);
        return building;
    }

    public static BuildingMainBase MainBase()
    {
        var keep = Assemble(new BuildingMainBase(), Keep);
        foreach (var (look, post) in keep.levelPrefabs.Skip(1).Zip(ArcherPosts))
        {
            AddYard(look);
            keep.archers.Add(TowerBuilder.Archer());
            BodyOf(look).AddChild(keep.archers[^1].Node.At(post.X, post.Y));
        }
        for (var i = 0; i < 4; i++)
        {
            // In two rows: in one they would stand like a fence across the yard.
            var (x, y) = (2.4f + i % 2, -0.8f - 0.7f * (i / 2));
            keep.silverChest.Add(Chest("Silver", -x, y));
            keep.goldChest.Add(Chest("Gold", x, y));
        }
        var indicator = MainBasePointer.Sign(TownArt.Picture("Pointer", DrawLayer.Overlay), out var arrow);
        var bar = keep.Node.GetInChildren<PlayerSlideBar>(includeInactive: true)!;
        // The night hangs on it: it stays until the morning, over every number and attacker.
        bar.secondsShown = float.PositiveInfinity;
        foreach (var strip in bar.Node.GetAllInChildren<SpriteRenderer>(includeInactive: true))
            strip.Order += AboveNumbers;
        keep.Node.With(indicator)
            .With(
                new MainBasePointer
                {
                    indicatorMain = indicator,
                    arraw_indicator = arrow,
                    bar = bar.Node,
                },
                out keep.pointer
            );
        keep.tradingGroup = keep.Node.AddChild(TradingGroup.Build().At(8, -5.5f)).Require<TradingGroup>();
        return keep;

        SpriteRenderer Chest(string metal, float x, float y) =>
            keep
                .Node.AddChild(TownArt.Picture("Chest/" + metal).At(x, Keep.Feet.Y + y).Hidden())
                .Require<SpriteRenderer>();
    }

    private static BuildingTower TowerPlot()
    {
        var tower = Assemble(new BuildingTower(), Tower);
        for (var level = 0; level < tower.levelPrefabs.Count; level++)
        {
            var look = tower.levelPrefabs[level];
            look.avatar = BodyOf(look).AddChild(TowerBuilder.Visuals(level)).Require<AvatarBuildingTowerSelect>();
        }
        tower.attackRangeObject = tower.Node.AddChild(Templates.Build(TownEffects.AttackRange).Hidden());
        tower.chillVFXGO = tower.Node.AddChild(TownEffects.ChillAura().Hidden());
        AddDemolitionZone(tower, Tower);
        return tower;
    }

    private static BuildingDojo DojoPlot()
    {
        var dojo = Assemble(new BuildingDojo(), Dojo);
        dojo.Start_CrewSpawnPosition = dojo.Node.AddChild("Door", new Vector2(0, -4));
        dojo.crewSpawnPosition = dojo.Node.AddChild("Stand", new Vector2(6.4f, -2.8f));
        dojo.BuildingDojoAvatar = AddPreviews(dojo, new BuildingDojoAvatar(), Dojo);
        AddPlaques(dojo, dojo.emblems, 3, 3.5f, 3.5f);
        AddDemolitionZone(dojo, Dojo);
        return dojo;
    }

    private static BuildingHouse HousePlot()
    {
        var house = Assemble(new BuildingHouse(), House);
        house.houseAvatar = AddPreviews(house, new HouseAvatar(), House);
        return house;
    }

    private static BuildingResearchCenter ResearchPlot()
    {
        var center = Assemble(new BuildingResearchCenter(), Research);
        AddPlaques(center, center.icons, 3.2f, 3.4f, 3.8f);
        return center;
    }

    /// <summary>What every building but a wall has: health, a body, four looks, a ruin and a pad.</summary>
    private static T Assemble<T>(T building, Shape shape)
        where T : BuildingBase
    {
        var node = Core(building, shape.Type, padAt: shape.Feet - new Vector2(0, PadDistance));
        building.upgradeZone.plotReach = PadDistance + shape.Ground.Y - RoomAbove;
        for (var level = 0; level <= BuildingUtils.MAX_BUILDING_LEVEL; level++)
            building.levelPrefabs.Add(node.AddChild(Look(shape, level)).Add(new BuildingLevel()));

        var ruin = new Node("Ruin") { LocalPosition = shape.Feet }
            .With(
                Shaded(TownArt.Picture("Ruin", scale: shape.Ground.X / 4.4f))
                    .With(new Animator { Clips = new(TownEffects.Heaping) }),
                TownEffects.Collapse(shape.Ground.X / 2)
            )
            .Gradual()
            .Hidden();
        AddShudder(building.health, building.levelPrefabs.ConvertAll(look => look.Node));
        node.With(ruin, UnitBars.Ally(building.health, shape.Height, 3, true))
            .With(Switched(HitBox(shape.Ground)))
            .With(Switched(Solid(shape.Ground)))
            .With(Switched(new NavObstacle { Size = shape.Ground }))
            .With(
                new BuildingCollider
                {
                    building = building,
                    health = building.health,
                    buildingBreak = ruin,
                    collisionRange = shape.Ground.X / 2 + 0.8f,
                }
            );

        return building;
    }

    private static Node Core(BuildingBase building, BUILDING_TYPE type, Vector2 padAt)
    {
        building.buildingType = type;
        var node = new Node(type.ToString()) { Tag = GAME_TAGE.Pickup }
            .With(building)
            .With(
                new Health
                {
                    _maxHP = 1,
                    ai_owner = building,
                    hurtSound = SoundName.Building_Get_Hit_lvl_1,
                },
                out building.health
            );
        building.closedSign = new WorldText
        {
            Size = BuildingUpgradeZone.PriceSize * 0.9f,
            Width = type == BUILDING_TYPE.WALL ? WallSignWidth : SignWidth,
            Layer = DrawLayer.Decal,
        };
        node.With(new Node("ClosedSign").At(padAt.X, padAt.Y + 0.8f).With(building.closedSign).Gradual().Hidden());
        building.upgradeZone = node.AddChild(UpgradePad().At(padAt.X, padAt.Y)).Require<BuildingUpgradeZone>();
        return node;
    }

    private static void AddShudder(Health health, List<Node> looks) =>
        health.onHurt.Wire(health.Node.Add(new Shudder { looks = looks }), static (shudder, _) => shudder.Begin());

    /// <summary>What the hero cannot walk through.</summary>
    private static BoxCollider Solid(Vector2 size) =>
        new()
        {
            Size = size,
            IsTrigger = false,
            Layer = Layers.Wall,
            Mask = 0,
        };

    /// <summary>What enemy shots hit, and burning ground.</summary>
    private static BoxCollider HitBox(Vector2 size) =>
        new()
        {
            Size = size,
            Layer = Layers.Player | Layers.Feet,
            Mask = ~(Layers.Player | Layers.Default | Layers.Ground),
        };

    /// <summary>Off until the building is built.</summary>
    private static T Switched<T>(T body)
        where T : Component
    {
        body.Enabled = false;
        return body;
    }

    /// <summary>A level's picture, which bounces as it appears; a built one has a lamp, and stays bright at night.</summary>
    private static Node Look(Shape shape, int level)
    {
        var figure = Figure.Of($"Town/{shape.Art}/{level}", shadow: 0).Animated(BuildClips);
        var node = figure.Node.At(0, shape.Feet.Y);
        (node.Name, figure.Shaded) = ($"Level{level}", level == 0);
        node.SetActive(level == 0);
        // An empty plot is ground: its sign would hide a hero who crosses it.
        if (level == 0)
        {
            figure.Layer = DrawLayer.Shadow;
            return node.With(new BounceOnSpawn());
        }
        var lamp = new NightLight
        {
            Sprite = Art.Get("Town/Area/Glow"),
            Color = Color.Hex(0xffb84d, 0),
            Size = new Vector2(8 + shape.Ground.X * 1.2f),
            Additive = true,
            // On the ground alone: over the building, it would bleach the outlines of whatever fights there.
            Layer = DrawLayer.Decal,
            Order = -10,
            // Some towns are lit all day, and bright ground would turn white.
            ByDay = 0.4f,
        };
        return node.With(new Node("Glow").At(0, 1.2f).With(lamp))
            .With(new LightEffectBuilding { lightEffect = [lamp] });
    }

    private static Node BodyOf(BuildingLevel look) => look.Node.Find(Figure.Body)!;

    private static Node Shaded(Node picture)
    {
        picture.Require<Visual>().Shaded = true;
        return picture;
    }

    /// <summary>Two braziers that burn in the dark, and the keep's people, who go in then.</summary>
    private static void AddYard(BuildingLevel look)
    {
        var lights = look.Node.Require<LightEffectBuilding>();
        foreach (var x in (float[])[-1.9f, 1.9f])
        {
            var brazier = BodyOf(look).AddChild(TownArt.Picture("Brazier").At(x, -0.3f));
            var flame = TownArt
                .Picture("Flame")
                .At(0, 1.15f)
                .With(new Animator { Clips = new(Motions.Pulse("Burn", seconds: 0.4f, scale: 1.2f)) });
            lights.nightActive.Add(brazier.AddChild(flame.Gradual().Hidden()));
        }
        lights.lightActive.Add(lights.Node.AddChild(Idler("Cow").At(-6.6f, -1.2f)));
        lights.lightActive.Add(lights.Node.AddChild(Idler("Villager").At(-4.2f, -1.6f)));

        static Node Idler(string name) =>
            Figure
                .Of("Town/" + name, shadow: 0)
                .Animated(Motions.Pop(ANIM_FIELD.appear).Then(ANIM_FIELD.Idle), Motions.Idle(ANIM_FIELD.Idle))
                .Node.Gradual();
    }

    private static T AddPreviews<T>(BuildingBase building, T previews, Shape shape)
        where T : LevelPreview
    {
        for (var level = 1; level <= BuildingUtils.MAX_BUILDING_LEVEL; level++)
        {
            // A hair in front, so that it covers what stands there now.
            var ghost = TownArt
                .Picture($"{shape.Art}/{level}", color: Color.White.WithAlpha(TownArt.PreviewAlpha))
                .At(0, shape.Feet.Y - 0.01f);
            previews.listHolderAvatar.Add(building.Node.AddChild(ghost.Hidden()));
        }
        return building.Node.Add(previews);
    }

    private static void AddPlaques(BuildingBase building, List<SpriteRenderer> icons, params float[] heights)
    {
        foreach (var (look, height) in building.levelPrefabs.Skip(1).Zip(heights))
        {
            BodyOf(look).AddChild(TownArt.Plaque(out var icon).At(0, height));
            icons.Add(icon);
        }
    }

    private static Node UpgradePad()
    {
        var zone = new BuildingUpgradeZone();
        var pad = Pad("UpgradeZone", zone);
        zone.room = pad.Require<BoxCollider>();
        zone.fillOb = Mark("Pad", 0);
        (zone.fillOb.Fill, zone.fillOb.Layer) = (0, DrawLayer.Decal);
        zone.go_wood_icon = Mark("Wood", -1.15f);
        zone.go_ads_icon = Mark("Video", -1.25f);
        zone.go_switch_icon = Mark("Switch", 0);
        zone.txt_price = pad.AddChild("Price", new Vector2(0.65f, 0))
            .Add(
                new WorldText
                {
                    Size = BuildingUpgradeZone.PriceSize,
                    Layer = DrawLayer.Effects,
                    Order = 3,
                }
            );

        // The tutorial's arrow hangs at the last child.
        pad.AddChild("ArrowPoint");
        return pad.Gradual();

        // Over whoever stands before the pad: the hero hides the price only from where the menu shows it.
        SpriteRenderer Mark(string name, float x)
        {
            var mark = pad.AddChild(TownArt.Picture("Zone/" + name, DrawLayer.Effects).At(x, 0))
                .Require<SpriteRenderer>();
            mark.Order = 2;
            return mark;
        }
    }

    private static void AddDemolitionZone(BuildingBase building, Shape shape)
    {
        var pad = Pad("DemolitionZone", building.demolitionZone = new BuildingDemolitionZone());
        building.Node.With(
            pad.With(TownArt.Picture("Zone/Demolish", DrawLayer.Shadow)).At(-shape.Ground.X / 2 - 2.6f, 0).Hidden()
        );
    }

    /// <summary>
    /// Where the hero is on a pad: with his feet, or with so much of his body that he seems to be. It is as wide as the pad's
    /// picture, and reaches up to where the bar below his feet lies on it.
    /// </summary>
    public static BoxCollider StandingRoom()
    {
        var room = new BoxCollider();
        FitRoom(room, 0);
        return room;
    }

    /// <param name="reach">How much farther up it goes than the pad.</param>
    public static void FitRoom(BoxCollider room, float reach) =>
        (room.Size, room.Offset) = (new Vector2(4, 2.8f + reach), new Vector2(0, RoomAbove - 1.4f + reach / 2));

    private static Node Pad(string name, BuildingZone zone) =>
        new Node(name)
            .With(zone)
            .With(StandingRoom())
            .With(
                new SpriteRenderer
                {
                    Sprite = Art.Get("Town/Zone/Pad"),
                    Layer = DrawLayer.Decal,
                    Order = 1,
                }
            );
}
