namespace kwb.Pickups;

/// <summary>
/// A power-up that lies out for a part of the night, with its seconds. Enemies rise round the hero as he comes near, and
/// when he takes it the others vanish.
/// </summary>
public sealed class PowerupPickup : Component
{
    /// <summary>Seconds from nightfall until they appear, and for which they stay.</summary>
    private const float Delay = 5.5f,
        Stay = 22;
    private const int Choices = 3;

    /// <summary>World units from the main base, from the hero, from the night's gates, and from each other.</summary>
    private const float Nearest = 21,
        Farthest = 27,
        HeroBerth = 14,
        GateBerth = 8,
        Spacing = 20;

    private const float Reach = 2.5f;

    /// <summary>How near the hero comes before the guards rise, how many there are, and how far from him.</summary>
    private const float AmbushRange = 8,
        RingRadius = 5;
    private const int Guards = 8;

    public SpriteRenderer picture = null!;
    public WorldText seconds = null!,
        text = null!;

    /// <summary>At the screen's edge while it is out of view.</summary>
    public Node sign = null!,
        arrow = null!,
        portrait = null!;

    [Transient]
    public Powerup powerup = null!;

    private float goneAt;
    private bool isGuarded = true;

    private static LevelManager Level => LevelManager.Current;

    /// <summary>Runs for as long as the night does.</summary>
    public static IEnumerator<Wait> LayOut()
    {
        if (!PowerupGenerator.Instance.IsDueTonight)
            yield break;
        yield return Wait.Seconds(Delay);
        // A card over the words of one would leave the hero a choice of two.
        var cards = GameController.instance.enemyInfoUI;
        cards.Hold();
        using var releasing = new Undo(cards.Release);
        yield return Wait.Until(() => cards.IsClear);
        var lying = DrawPlaces().Zip(PowerupGenerator.Instance.GetRandom(Choices), Put).ToList();
        using var clearing = new Undo(() => lying.ForEach(static one => one.Node.FadeOut(one.Node.Destroy)));
        var end = Clock.Time + Stay;
        yield return Wait.Until(() => Clock.Time >= end || !PowerupGenerator.Instance.IsDueTonight);
    }

    protected override void OnFrame()
    {
        seconds.Text = NumberText.Of(Maths.Ceiling(goneAt - Clock.Time));
        if (!isGuarded || Battlefield.LivingHero is not { } hero || hero.Position.DistanceTo(Position) > AmbushRange)
            return;
        isGuarded = false;
        Ambush(hero.Position);
    }

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } camera || camera.Sees(Position))
        {
            sign.Hide();
            return;
        }
        sign.Show();
        MainBasePointer.PointAt(Position, sign, arrow, camera);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player || Battlefield.LivingHero is null || !Node.IsActive)
            return;
        Node.Hide();
        AudioManager.Instance.PlaySound(SoundName.Mushroom_PickUp);
        Fx.PlayAt(Position, Fx.Burst(Color.Hex(0xffe066)));
        Level.ShowNotice(powerup.nameString, powerup.descriptionStringID.Text);
        PowerupGenerator.Instance.Take(powerup);
    }

    /// <summary>A hero who fell here may rise on the spot.</summary>
    protected override void OnTriggerStay(Collider other) => OnTriggerEnter(other);

    private static PowerupPickup Put(Vector2 place, Powerup powerup)
    {
        var pickup = Templates
            .Get(ObjectPooler.TemplateFolder + nameof(PowerupPickup))
            .CopyHidden()
            .Require<PowerupPickup>();
        pickup.Position = place;
        (pickup.powerup, pickup.goneAt) = (powerup, Clock.Time + Stay);
        pickup.picture.Sprite = powerup.icon;
        pickup.text.Text = powerup.descriptionStringID.Text;
        ShowIndicatorEnemy.ShowPortrait(pickup.portrait, powerup.icon);
        Scene.Add(pickup.Node);
        pickup.Node.Show();
        pickup.Node.FadeIn();
        return pickup;
    }

    /// <summary>The first near tonight's busiest gate, the others where it is quiet.</summary>
    private static List<Vector2> DrawPlaces()
    {
        var gates = Level.currentWaveDataSpawn.ConvertAll(row => (row.totalSpawn, Level.ZoneOf(row).Position));
        List<Vector2> open = [];
        for (var degrees = 0; degrees < 360; degrees += 15)
        {
            for (var distance = Nearest; distance <= Farthest; distance += 3)
            {
                var place = Level.mainBuilding.Position + Maths.Direction(degrees) * distance;
                if (
                    place.DistanceTo(Battlefield.Hero.Position) > HeroBerth
                    && !gates.Exists(gate => gate.Position.DistanceTo(place) < GateBerth)
                    && Clearing.Has(place)
                )
                    open.Add(place);
            }
        }
        Chance.Shuffle(open);
        var road = gates.MaxBy(gate => gate.totalSpawn).Position;
        List<Vector2> chosen = [];
        while (open.Count > 0 && chosen.Count < Choices)
        {
            chosen.Add(chosen.Count > 0 ? open[0] : open.MinBy(place => place.DistanceTo(road)));
            open.RemoveAll(place => place.DistanceTo(chosen[^1]) < Spacing);
        }
        return chosen;
    }

    /// <summary>The night's commonest enemies, too near to go for anybody else.</summary>
    private static void Ambush(Vector2 centre)
    {
        if (
            Level.currentWaveDataSpawn.Where(row => row.mobID != LevelManager.NoEnemy).MaxBy(row => row.totalSpawn)
            is not { } row
        )
            return;
        var spawner = MapInitializer.instance.hordeSpawner;
        for (var i = 0; i < Guards && spawner.CountAllActiveMob() < GameDataManager.MAX_MOB_IN_BATTLE; i++)
        {
            var place = Navigation.NearestWalkable(centre + Maths.Direction(360f / Guards * i) * RingRadius);
            Fx.PlayAt(place, Fx.Puff(Color.Hex(0x8b4fd8)));
            spawner.Spawn(row.mobID, row.hp, row.damage, place);
        }
    }

    [Template(ObjectPooler.TemplateFolder + nameof(PowerupPickup))]
    private static Node Build()
    {
        var pickup = new PowerupPickup
        {
            portrait = new Node("Icon").With(new SpriteRenderer { Layer = DrawLayer.Overlay, Order = 1 }),
        };
        pickup.sign = MainBasePointer.Sign(Fx.Picture("Battle/Indicator", DrawLayer.Overlay), out pickup.arrow);
        pickup.sign.Children[0].AddChild(pickup.portrait);
        var node = PickupTemplates.Build(pickup, "Heart", out pickup.picture);
        var body = node.Require<CircleCollider>();
        (body.Radius, body.Mask) = (Reach, Layers.Player);
        node.With(
            Fx.Glow(Color.Hex(0xffe066), 3),
            Fx.Rising(Color.Hex(0xffe066), "Fx/Star", radius: 1.4f),
            pickup.sign
        );
        pickup.seconds = node.AddChild("Seconds", new(0, 3.6f)).Add(new WorldText());
        pickup.text = node.AddChild("Text", new(0, -1.7f)).Add(new WorldText { Size = 0.9f, Width = 8 });
        return node;
    }
}
