namespace kwb;

/// <summary>Builds projectile templates: <c>ShotBuilder.Build("Bolt", "Shots/BaseBolt").Arcing().Node</c>.</summary>
public static class ShotBuilder
{
    /// <summary>The height at which a standing unit's shots are drawn.</summary>
    public const float ChestHeight = 1.2f;

    /// <param name="name">Also its pool tag, unless it is a gun's.</param>
    /// <param name="sprite">Drawn flying to the right; null for a shot that brings its own look.</param>
    /// <param name="hitRadius">At size 1, measured to an enemy's feet.</param>
    public static Projectile Build(string name, string? sprite, float hitRadius = 0.8f) =>
        Build<Projectile>(name, sprite, hitRadius);

    /// <inheritdoc cref="Build(string, string?, float)"/>
    public static T Build<T>(string name, string? sprite, float hitRadius = 0.8f)
        where T : Projectile, new()
    {
        var shot = new T
        {
            radiusTrigger = hitRadius,
            harm = new(),
            move = new() { rotateTowardsMove = true },
            _timeToLive = new() { lifetime = 2 },
        };
        var node = new Node(name) { Tag = GAME_TAGE.Bullet }
            .With(shot)
            .With(shot.harm)
            .With(shot.move)
            .With(shot._timeToLive);
        if (sprite is not null)
            shot.objectImage = node.AddChild(Fx.Picture(sprite, DrawLayer.Shots)).Require<SpriteRenderer>();
        return shot;
    }

    extension<T>(T shot)
        where T : Projectile
    {
        /// <summary>Lobs it onto its target instead of flying straight.</summary>
        public T Arcing()
        {
            shot.isCurve = true;
            return shot;
        }

        /// <summary>Shots travel and hit on the ground, where the units' feet are, but are seen above it.</summary>
        public T Lifted(float height = ChestHeight)
        {
            shot.objectImage!.Node.Lift = height;
            return shot;
        }

        /// <summary>Makes it enemy fire, which finds the town's units by touch.</summary>
        public T Hostile()
        {
            shot.Node.Tag = GAME_TAGE.EProjectile;
            shot.Node.Add(
                new CircleCollider
                {
                    Radius = shot.radiusTrigger,
                    Layer = Layers.EnemyProjectile,
                    Mask = Layers.Player | Layers.Blade,
                }
            );
            return shot;
        }

        public T Trailing(Color color, float width = 0.4f, float seconds = 0.15f)
        {
            shot.trail = (shot.objectImage?.Node ?? shot.Node).Add(
                new Trail
                {
                    Color = color,
                    Width = width,
                    Lifetime = seconds,
                }
            );
            return shot;
        }

        public T Pushing()
        {
            shot.kb = shot.Node.Add<Knockback>();
            return shot;
        }

        /// <summary>Gives its picture states; it starts in the first.</summary>
        public T Animated(params IEnumerable<Clip> clips)
        {
            shot.animator = shot.objectImage!.Node.Add(new Animator { Clips = new ClipSet(clips) });
            return shot;
        }
    }
}
