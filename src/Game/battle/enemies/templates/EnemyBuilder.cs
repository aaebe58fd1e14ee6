/*
 * Turns each look into two templates, the living enemy and its remains, whose names differ by
 * `AIPooling.DeathSuffix`. `Build` makes the node, figure, health and unit, then the parts that
 * refer to them, wires the events for hits and death, and lets the look's `Extras` add to the
 * result. On death the remains are spawned by the suffixed name. The node is scaled by the enemy's
 * size and the figure scaled back, so lengths meant for the world are divided by `DrawnSize` when
 * placed in the node.
 */
namespace kwb;

/// <summary>
/// Builds every enemy, and what it leaves when it dies, from its look. An enemy's node is scaled by its size, so one
/// unit in it is the enemy's width.
/// </summary>
public static class EnemyBuilder
{
    private const float Acceleration = 24;
    private static readonly Color Gloom = Color.Hex(0xc9a6f5);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        [
            .. MobLooks.Mobs.SelectMany(look => TemplatesOf(look, EnemyType.Mob)),
            .. MobLooks.Elites.SelectMany(look => TemplatesOf(look, EnemyType.Elite)),
            .. BossLooks.All.SelectMany(look => TemplatesOf(look, EnemyType.Boss)),
        ];

    public static AIComponent Build(EnemyLook look, EnemyType rank)
    {
        var node = new Node(look.Asset)
        {
            Tag = rank == EnemyType.Mob ? GAME_TAGE.Enemy : GAME_TAGE.EnemyChampion,
            LocalScale = new Vector2(look.DrawnSize),
        };
        var figure = FigureOf(look).Animated(EnemyClips.For(look));
        figure.animator.OutOfStep = true;
        var top = look.Body.Height;
        node.With(figure.Node);

        // Health comes first: its enabling clears the shield that the unit's opening skill then raises.
        var health = node.Add<Health>(new() { _maxHP = 1, forBuilding = false });
        var unit = node.Add(
            new AIComponent
            {
                enemyType = rank,
                enemyHealth = health,
                animator = figure.animator,
                sprite = figure.torso,
                baseAcceleration = Acceleration,
                // Shots are aimed from here but launched from the feet, so anywhere else would make them miss.
                specialPoint = node.AddChild("Muzzle"),
                explosion = figure.Node.AddChild(Fx.Picture("EnemyFx/Dash", scale: look.DrawnSize / 2).Hidden()),
                buffdebuffController = UnitBars.StatusIcons(),
            }
        );
        unit.vfxSkill = unit.explosion;
        health.ai_owner = unit;
        unit.moveComponent = node.Add(new MoveComponent2D { knockbackImmune = rank == EnemyType.Boss });
        // The radius grows with the size up to 4, where 0.3 * 4 reaches the cap of 1.2. A higher
        // rank value gives a lower `Priority` number.
        unit.agent = node.Add(
            new NavAgent { Radius = MathF.Min(0.3f * look.DrawnSize, 1.2f), Priority = 50 - 20 * (int)rank }
        );
        node.Add(
            new CircleCollider
            {
                Radius = 0.4f,
                Layer = Layers.Enemy,
                Mask = Layers.Default,
            }
        );

        // Dividing by the size cancels the node's scale: at size 2, 0.65 becomes 0.325 in the node
        // and is 0.65 again in the world. The icons' own scale is divided for the same reason.
        var icons = node.AddChild(unit.buffdebuffController!.Node.At(0, top + 0.15f + 0.65f / look.DrawnSize));
        icons.LocalScale /= look.DrawnSize;
        node.With(UnitBars.Enemy(health, top + 0.08f, isBoss: rank == EnemyType.Boss));
        WireHits(health, figure, top, rank);
        WireDeath(unit, look);
        if (ChangingLook.Of(figure, look) is { } second)
            figure.animator.Event.Wire(node.Add(second).OnClipEvent);
        // Comes last, so that the callback finds the unit with its health, mover, agent and wiring
        // in place.
        look.Extras?.Invoke(unit, figure);
        return unit;
    }

    /// <summary>
    /// The second name must go on ending in the tag that `WireDeath` gives to
    /// `SpawnFromObjectPool`, or a death would ask for remains that have no template.
    /// </summary>
    private static (string, Func<Node>)[] TemplatesOf(EnemyLook look, EnemyType rank) =>
        [
            (RESOURCE_STR.Enemys + look.Asset, () => Build(look, rank).Node),
            (RESOURCE_STR.Enemys + look.Asset + AIPooling.DeathSuffix, () => RemainsOf(look, rank)),
        ];

    /// <summary>
    /// The scale undoes that of the enemy's node: at size 2 the node doubles and the figure halves,
    /// so the picture keeps the size it was drawn at.
    /// </summary>
    public static Figure FigureOf(EnemyLook look) =>
        Figure.Of(look.Picture, shadow: 0.6f, scale: 1 / look.DrawnSize).WithLimbs();

    private static void WireHits(Health health, Figure figure, float top, EnemyType rank)
    {
        // The flinch and the flash sit on the torso's node, the flinch with an animator of its
        // own, so a hit leaves the clip on the figure's animator running.
        var picture = figure.torso.Node;
        health.hurtSound = SoundName.Hit_Monster_Blood;
        health._damagePopupSpawner = health.Node.AddChild("Numbers", new(0, top * 0.7f)).Add<DamagePopupSpawner>();
        health.onHurt.Wire(health._damagePopupSpawner.OnDamageTaken);
        health.onHurt.Wire(
            picture.Add(new Animator { Clips = EnemyClips.Flinch() }),
            static (flinch, _) => flinch.Restart(EnemyClips.Hurt)
        );
        // The whole town fires at a boss: without a pause between them, his flashes would wash him out.
        var flash = rank == EnemyType.Boss ? new FlashSprite { amount = 0.3f, pause = 0.25f } : new FlashSprite();
        health.onHurtColor.Wire(picture.Add(flash), static (flash, color) => flash.Flash(color));
    }

    private static void WireDeath(AIComponent unit, EnemyLook look)
    {
        var died = unit.enemyHealth.onDeath;
        // A boss's cry comes with its drops.
        if (unit.enemyType != EnemyType.Boss)
            unit.enemyHealth.deadSound = SoundName.Enemy_Die;
        died.Wire(
            unit.Node.Add(
                new SpawnFromObjectPool { tagEnemyDeath = look.Asset + AIPooling.DeathSuffix }
            ).SpawnEnemyDeathFX
        );
        if (unit.enemyType == EnemyType.Elite)
            died.Wire(unit.SpawnExp);
        // `Require` finds the `SpawnFromObjectPool` added above, so that step has to stay before
        // this one.
        if (unit.enemyType == EnemyType.Boss)
            died.Wire(unit.Node.Require<SpawnFromObjectPool>().DropBossChest);
        died.Wire(unit.LeaveField);
    }

    /// <summary>
    /// `ChangingLook.HandOn` copies sprites by index, so the figure in the remains needs its
    /// pictures in the same number and order as the living enemy's.
    /// </summary>
    public static Node RemainsOf(EnemyLook look, EnemyType rank)
    {
        var node = rank == EnemyType.Boss ? BossDeath.Build(look) : Fallen(look);
        // It takes over the look that he had last.
        return ChangingLook.Of(node.GetInChildren<Figure>()!, look) is { } second ? node.With(second) : node;
    }

    private static Node Fallen(EnemyLook look)
    {
        // `Death` takes a height in world units: a body 1.5 high at size 2 goes down from 3.
        var fall = look.Body.Death(look.Body.Height * look.DrawnSize).After(look.Body.Gait);
        var figure = FigureOf(look).Animated(fall);
        // Made and placed by the size, since the figure has undone the node's scale. A body
        // without bits of its own gets `Puff`.
        figure.Node.With((look.Body.Bits ?? Puff)(look.DrawnSize).At(0, 0.4f * look.DrawnSize));
        var node = new Node(look.Asset + AIPooling.DeathSuffix) { LocalScale = new Vector2(look.DrawnSize) }.With(
            figure.Node
        );
        figure.animator.Ended.Wire(node.Hide);
        return node;
    }

    private static Node Puff(float size) => Fx.Puff(Gloom, 0.45f * size, 5);
}
