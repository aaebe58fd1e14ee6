namespace kwb;

/// <summary>The burning end of a death ray. It hurts each enemy that it passes once a second, and leaves it vulnerable.</summary>
public class DeathRay : Component
{
    private const float Vulnerability = 0.15f;
    private const float VulnerableSeconds = 5;
    private const float RehitSeconds = 1;

    public LineRenderer lineRenderer = null!;

    /// <summary>The beam's frames; the last is never shown.</summary>
    public Sprite[] animMeterials = [];

    /// <summary>Seconds per frame.</summary>
    public float change_timer = 0.2f;

    private readonly Dictionary<AIComponent, float> hitTimes = [];
    private readonly List<Trail> listEffect = [];
    private float timer;
    private int change;

    /// <summary>Moves from where it is to a point, lit from <paramref name="source"/>, and then hides.</summary>
    public void Sweep(ProjectileRecipe recipe, Vector2 source, Vector2 to, float seconds)
    {
        Action<AIComponent> sear = Sear;
        hitTimes.Clear();
        lineRenderer.Width = recipe.size;
        lineRenderer.Set(source, Position);
        Node.MoveTo(to, seconds)
            .Eased(Ease.InOutCubic)
            .OnUpdate(() =>
            {
                lineRenderer.Set(source, Position);
                AIController.SharedInstance.ActionOnEnemiesInArea(Position, recipe.areaSize, sear);
            })
            .OnComplete(Node.Hide);

        void Sear(AIComponent enemy)
        {
            enemy.ApplyIncreaseReciveDamage(Vulnerability, VulnerableSeconds, false);
            if (hitTimes.TryGetValue(enemy, out var hit) && Clock.Time - hit < RehitSeconds)
                return;
            hitTimes[enemy] = Clock.Time;
            enemy.enemyHealth.Hurt(-recipe.damage, Color.Clear, false, recipe.ai_owner);
        }
    }

    protected override void OnCreate() => Node.GetAllInChildren(includeInactive: true, listEffect);

    protected override void OnEnable()
    {
        timer = change_timer;
        listEffect.ForEach(static trail => trail.Clear());
    }

    protected override void OnFrame()
    {
        if ((timer -= Clock.Delta) > 0)
            return;
        timer = change_timer;
        lineRenderer.Sprite = animMeterials[change];
        if (++change >= animMeterials.Length - 1)
            change = 0;
    }
}
