namespace Duskmere.Engine;

/// <summary>
/// Throws copies of a sprite that move, grow and fade. Distances are in the node's units. A particle's whole path
/// follows from its birth, so nothing is simulated, and its scatter never touches the game's own chance.
/// </summary>
public sealed class Particles : Renderer
{
    private readonly record struct Particle(
        float Birth,
        float Life,
        Vector2 Start,
        Vector2 Velocity,
        float Scale,
        float Turn,
        Vector2 Origin
    );

    private static readonly Random Scatter = new(1);

    public Sprite? Sprite;

    /// <summary>Laid over each particle in its own colours, whatever the tint.</summary>
    public Sprite? Overlay;

    /// <summary>How many are thrown at once when it is played.</summary>
    public int Burst;

    /// <summary>How many more are thrown each second.</summary>
    public float Rate;

    /// <summary>Seconds for which <see cref="Rate"/> lasts.</summary>
    public float Duration = float.PositiveInfinity;

    /// <summary>Seconds that a particle lives.</summary>
    public float Lifetime = 0.5f;

    /// <summary>Of the disc that particles start in.</summary>
    public float Radius;
    public float Speed;

    /// <summary>The middle and the width of the fan that they fly in, in degrees.</summary>
    public float Direction = 90,
        Spread = 360;

    /// <summary>How quickly they slow down; they come to rest after <c>Speed / Drag</c> units.</summary>
    public float Drag;

    /// <summary>Downward acceleration. Smoke has a negative one.</summary>
    public float Gravity;

    /// <summary>The sprite's width at birth and at death.</summary>
    public float StartSize = 1,
        EndSize = 1;

    /// <summary>The share of its life after which a particle fades.</summary>
    public float FadeFrom = 0.5f;

    /// <summary>Degrees a second. Spinning particles start at any angle.</summary>
    public float Spin;

    /// <summary>Turns each particle so that the sprite's right points along its flight.</summary>
    public bool Aligned;

    /// <summary>The share by which life, speed and size may fall short, from particle to particle.</summary>
    public float Variety = 0.4f;

    /// <summary>Particles stay where they were thrown when the node moves on.</summary>
    public bool LeftBehind;
    public bool PlayOnEnable = true;

    /// <summary>Keeps playing while the game is paused.</summary>
    public bool RealTime;

    private readonly List<Particle> particles = [];
    private float time,
        owed,
        emitUntil;
    private int waiting;

    public Particles() => Layer = DrawLayer.Effects;

    public bool IsPlaying => waiting > 0 || particles.Count > 0 || IsEmitting;
    public int Count => particles.Count;
    private bool IsEmitting => Rate > 0 && time < emitUntil;

    /// <summary>The burst is thrown at the end of the frame, so the node may still be placed after this call.</summary>
    public void Play() => (waiting, emitUntil) = (Burst, time + Duration);

    /// <summary>Throws no more; those in the air live on.</summary>
    public void Stop() => (waiting, emitUntil) = (0, 0);

    public void Clear() => particles.Clear();

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        if (Sprite == null)
            return;
        var matrix = Node.World;
        foreach (var particle in particles)
        {
            float age = time - particle.Birth,
                share = age / particle.Life;
            float travel = Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
            var position = particle.Start + particle.Velocity * travel - new Vector2(0, Gravity * age * age / 2);
            // Growth is quick at first and shrinking is late, which gives an effect its snap.
            float eased = EndSize > StartSize ? 1 - MathF.Pow(1 - share, 3) : share * share;
            float size = float.Lerp(StartSize, EndSize, eased) * particle.Scale;
            float alpha = share <= FadeFrom ? 1 : (1 - share) / (1 - FadeFrom);
            if (LeftBehind)
                matrix.Translation = particle.Origin;
            var local =
                Matrix3x2.CreateScale(size / Sprite.Size.X)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Turn + Spin * age));
            local.Translation = position;
            var place = local * matrix * view;
            var tint = paint.Tint with { A = paint.Tint.A * alpha };
            list.Sprite(Sprite, Sprite.Box, place, paint with { Tint = tint });
            if (Overlay != null)
                list.Sprite(Overlay, Overlay.Box, place, paint with { Tint = Color.White with { A = tint.A } });
        }
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisable()
    {
        Stop();
        Clear();
        time = 0;
    }

    protected override void OnLateFrame()
    {
        float seconds = RealTime ? Clock.RealDelta : Clock.Delta;
        if (IsEmitting)
            owed += Rate * seconds;
        time += seconds;
        for (int i = particles.Count - 1; i >= 0; i--)
            if (time - particles[i].Birth >= particles[i].Life)
                particles.RemoveAt(i);
        for (owed += waiting, waiting = 0; owed >= 1; owed--)
            Throw();
    }

    private void Throw()
    {
        float angle = Direction + (Scatter.NextSingle() - 0.5f) * Spread;
        var start = Maths.Direction(Scatter.NextSingle() * 360) * Radius * MathF.Sqrt(Scatter.NextSingle());
        float turn =
            Aligned ? angle
            : Spin != 0 ? Scatter.NextSingle() * 360
            : 0;
        particles.Add(
            new Particle(
                time,
                Lifetime * Vary(),
                start,
                Maths.Direction(angle) * Speed * Vary(),
                Vary(),
                turn,
                Node.Position
            )
        );
    }

    private float Vary() => 1 - Variety * Scatter.NextSingle();
}
