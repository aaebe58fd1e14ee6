namespace Duskmere.Playtest;

/// <summary>
/// A night on open ground, with the hero alone among enemies that nothing fells: whatever they lose, he has dealt. Each
/// keeps to its post, and walks back when a push or a black hole has moved it.
/// </summary>
internal sealed class SparringField : Component
{
    private const float Unbeatable = 1e8f;
    private const float WalkingSpeed = 3.5f;

    /// <summary>The hero's, and the circle that he runs.</summary>
    private const float RunningSpeed = 5,
        RunningRadius = 9;

    /// <summary>As in a night: a pack on one side, and some all around, the nearest at arm's length.</summary>
    public static readonly Vector2[] Crowd =
    [
        .. Enumerable.Range(0, 7).Select(i => Maths.Direction(i * 75) * (2 + i * 0.8f)),
        .. Enumerable.Range(0, 7).Select(i => new Vector2(5, 2) + Maths.Direction(i * 60) * MathF.Min(i, 1.2f)),
    ];

    /// <summary>Out of the main base's reach.</summary>
    private static readonly Vector2 Middle = new(0, 28);

    private readonly List<(AIComponent Enemy, Vector2 Post)> partners = [];
    private double dealt;
    private bool isChase;

    /// <summary>Called in every frame, for what a player would do.</summary>
    public Action? Play { get; set; }

    /// <param name="posts">Where the enemies stand, seen from the hero.</param>
    public static SparringField Open(DrivenGame game, params IEnumerable<Vector2> posts)
    {
        game.StartQuietNight();
        return Place(game, posts);
    }

    /// <summary>In a quiet night that has begun.</summary>
    public static SparringField Place(DrivenGame game, params IEnumerable<Vector2> posts)
    {
        game.Hero.Position = Middle;
        var field = EngineTest.Place(new SparringField());
        foreach (var post in posts)
        {
            var enemy = game.SpawnDummy(Middle + post, hp: Unbeatable, damage: 0);
            enemy.enemyHealth.onHurt.Add(change => field.dealt -= change);
            field.partners.Add((enemy, enemy.Position));
        }
        return field;
    }

    /// <summary>The damage that the hero deals in so many seconds. The same seed gives the same bout.</summary>
    /// <param name="isChase">He runs in circles, with the enemies on his heels.</param>
    public double Bout(DrivenGame game, float seconds, int seed, bool isChase = false)
    {
        Chance.Seed(seed);
        this.isChase = isChase;
        Battlefield.Hero.Position = Middle;
        foreach (var (enemy, post) in partners)
            enemy.Position = post;
        dealt = 0;
        game.RunFor(seconds);
        return dealt;
    }

    /// <summary>As while an ultimate lasts, so that the gun's luck does not blur what else is dealt.</summary>
    public void RestTheGun() => Play = () => UltimateSkillController.Instance.activeUltimateSkill = true;

    protected override void OnFrame()
    {
        var hero = Battlefield.Hero;
        if (isChase)
            hero.Position =
                Middle
                + RunningRadius * Maths.Direction(float.RadiansToDegrees(RunningSpeed / RunningRadius) * Clock.Time);
        foreach (var (enemy, post) in partners)
            enemy.Position = enemy.Position.MovedTowards(
                isChase ? hero.Position + (post - Middle) / 2 : post,
                WalkingSpeed * Clock.Delta
            );
        Play?.Invoke();
    }
}
