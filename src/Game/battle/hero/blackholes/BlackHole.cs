namespace kwb;

/// <summary>Whirls mobs and elites inwards, clings to bosses, grinds them all, and ends in a blast.</summary>
public class BlackHole : Component, IGroundArea
{
    // Units per second.
    private const float PullSpeed = 2;
    private const float HomingSpeed = 100;

    /// <summary>Degrees per second, for an enemy of size 1.</summary>
    private const float WhirlSpeed = 200;

    public SpriteRenderer picture = null!;

    /// <summary>Seconds before the picture fades from the one colour to the other.</summary>
    public float timeOpacity;
    public Color beginColor = Color.White,
        endColor = Color.White;

    /// <summary>The enemies caught in this frame.</summary>
    public readonly List<AIComponent> listGOMove = [];

    private ProjectileRecipe? _projectileRecipe;
    private BlackHoleProjectile seed = null!;
    private float time;
    private float addition = 1;
    private bool checkReadyPool;
    private Tween? fade;
    private Action<AIComponent>? pull,
        grind;

    /// <summary>The radius before growth.</summary>
    public float offsetDistance => Recipe.areaSize;

    private ProjectileRecipe Recipe => _projectileRecipe.GetValueOrDefault();

    private static Gun Gun => Battlefield.Hero.gun;

    /// <param name="seed">The shot that opened it, in whose name it strikes.</param>
    public void SetValue(ProjectileRecipe recipe, BlackHoleProjectile seed, bool spawnShield, float additon_size) =>
        (_projectileRecipe, this.seed, checkReadyPool, addition, time) = (
            recipe,
            seed,
            spawnShield,
            additon_size,
            recipe.interval
        );

    public void ColorOpacity()
    {
        picture.Color = beginColor;
        fade?.Cancel();
        fade = Tween
            .Value(0.1f, 1f, 0.35f, t => picture.Color = Color.Lerp(beginColor, endColor, t))
            .Delayed(timeOpacity)
            .For(this);
    }

    public void BigBangBlackHole()
    {
        if (_projectileRecipe is { } recipe)
            BlackHoleTemplates
                .Open<ExplodesBlackHole>(BlackHoleTemplates.BigBang, Position, recipe.areaSize, 0.1f)
                ?.SetValue(recipe, seed);
    }

    public void SetShield() =>
        BlackHoleTemplates
            .Open<ShieldBlackHole>(BlackHoleTemplates.Shield, Position, offsetDistance, Recipe.lifeTimeDuration)
            ?.offsetDistance = offsetDistance;

    protected override void OnEnable() => ColorOpacity();

    protected override void OnFrame()
    {
        if (Clock.Delta == 0)
            return;
        listGOMove.Clear();
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, offsetDistance * addition, pull ??= Pull);
        if ((time += Clock.Delta) < Recipe.interval)
            return;
        time -= Recipe.interval;
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, offsetDistance * addition, grind ??= Grind);
    }

    protected override void OnDisable()
    {
        foreach (var enemy in listGOMove)
            enemy.RemoveBlackHole(this);
        listGOMove.Clear();
        if (Scene.IsUnloading)
            return;
        BigBangBlackHole();
        if (checkReadyPool && GunId.IsEvolved(Gun.gunData.id))
            SetShield();
    }

    // An enemy held from the last frame is freed by its own check, so each is pulled every other frame.
    private void Pull(AIComponent enemy)
    {
        if (enemy.enemyType == EnemyType.Boss)
            Position = Position.MovedTowards(enemy.Position, HomingSpeed * Clock.Delta);
        else if (enemy.SetBlackHole(this))
        {
            var offset = enemy.Position.MovedTowards(Position, PullSpeed * Clock.Delta) - Position;
            var place = Position + offset.Rotated(-WhirlSpeed / enemy.size * Clock.Delta);
            enemy.Position = Navigation.Slide(enemy.Position, place - enemy.Position);
            listGOMove.Add(enemy);
            Gun.blackHoleCount++;
        }
    }

    private void Grind(AIComponent enemy)
    {
        if (enemy.Node.Tag.Contains(GAME_TAGE.Enemy) || TrailBurn.IsCollisionFence(enemy.Node))
            seed.Strike(enemy, MathF.Max(1, Recipe.damage));
    }
}
