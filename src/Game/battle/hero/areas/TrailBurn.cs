namespace kwb;

/// <summary>One patch of the burning trail behind the hero or a shot.</summary>
public class TrailBurn : Component, IGroundArea
{
    /// <summary>Only units whose tag contains this are hurt.</summary>
    public string hitTag = GAME_TAGE.Enemy;
    public float damage;

    /// <summary>Seconds between pulses.</summary>
    public float interval;

    /// <summary>The radius per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    /// <summary>Shown by one patch of each four, and a little different each time; null if all show theirs.</summary>
    public Node? flame;

    private static readonly Random Flicker = new(1);
    private static int laid,
        aflame;

    private IAI? ai_owner;
    private Action<AIComponent>? burn;
    private float time;

    public float offsetDistance { get; private set; }

    public static bool IsCollisionFence(Node other) => other.Tag == GAME_TAGE.HarmfulToPlayer;

    public void SetValue(float damage, float interval) =>
        (this.damage, this.interval, time, ai_owner) = (damage, interval, interval, Battlefield.Hero);

    protected override void OnEnable()
    {
        offsetDistance = radiusTrigger * MathF.Abs(Node.LocalScale.X);
        if (flame is null)
            return;
        if ((laid = (laid + 1) % 4) == 0)
            aflame = Flicker.Next(4);
        flame.SetActive(laid == aflame);
        flame.LocalPosition = new Vector2(Flicker.NextSingle() - 0.5f, Flicker.NextSingle() - 0.5f);
        flame.LocalScale = new Vector2(Flicker.Next(2) * 2 - 1, 1) * (1 + 0.5f * Flicker.NextSingle());
    }

    protected override void OnStep()
    {
        if ((time += Clock.StepDelta) < interval)
            return;
        time -= interval;
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, offsetDistance, burn ??= Burn);
    }

    private void Burn(AIComponent enemy)
    {
        if (enemy.Node.Tag.Contains(hitTag))
            enemy.enemyHealth.Hurt(-damage, Color.Clear, false, ai_owner);
    }
}
