namespace kwb.RuneSystem;

// What the kinds are made of. A jump pad hides the hero and its runes for a moment, so none of this depends on being shown.
public partial class Rune
{
    protected StatsHolder stats => player.stats;
    protected Health playerHealth => player.playerHealth;
    protected bool IsHeroStill => player.moveVec == Vector2.Zero;

    protected static ObjectPooler OP => ObjectPooler.SharedInstance;

    private static ProjectileImpactEvents Impacts => ProjectileImpactEvents.SharedInstance;

    /// <summary>Runs a timed sequence on the battle, where hiding the hero cannot cut it short.</summary>
    protected static Routine Begin(IEnumerator<Wait> steps) => GameController.instance.Run(steps);

    /// <summary>Times how long something has held without a break; true, and starting over, once that exceeds the limit.</summary>
    protected static bool HasHeld(bool holds, ref float timer, float delta, float limit)
    {
        timer = holds ? timer + delta : 0;
        if (timer <= limit)
            return false;
        timer = 0;
        return true;
    }

    protected void Join<T>(List<T> list, T entry)
    {
        list.Add(entry);
        Undo(() => list.Remove(entry));
    }

    /// <summary>Something that the rune has put into the world goes with it.</summary>
    protected void Own(Node node) => Undo(node.Destroy);

    /// <summary>Calls at once and then at an interval, until cancelled or the rune ends.</summary>
    protected Alarm Repeat(float seconds, Action action)
    {
        var alarm = Alarm.Every(0, seconds, action, owner: this);
        AtEnd(alarm.Cancel);
        return alarm;
    }

    protected void WhenHeroShotHits(Action<Projectile, AIComponent> handler) =>
        ListenToHeroShots(Impacts.AddHitEnemyObserver, Impacts.RemoveHitEnemyObserver, handler);

    protected void WhenHeroShotKills(Action<Projectile, AIComponent> handler) =>
        ListenToHeroShots(Impacts.AddKillEnemyObserver, Impacts.RemoveKillEnemyObserver, handler);

    /// <summary>The hero's attack value, applied to a multiple of it.</summary>
    protected float Attack(float multiple = 1) => stats[StatType.BulletDamage].ModifyMultiplier(multiple);

    protected float Sized(float size) => stats[StatType.ProjectileSize].ModifyMultiplier(size);

    /// <summary>A share of the hero's maximum hit points, through the healing stat.</summary>
    protected float HealingOf(float share) => playerHealth.maxHP * share * stats[StatType.HealingEffect].Modify(0);

    protected void HealShare(float share)
    {
        if (!playerHealth.isDead)
            player.HealWithPopup(HealingOf(share), Position);
    }

    protected void HurtShare(float share)
    {
        playerHealth.Hurt(-MathF.Floor(playerHealth.maxHP * share));
        player.playerCollider.SpawnHitBlood();
    }

    protected int WoodSteps(int woodPerStep) => woodPerStep == 0 ? 0 : (int)player.playerWood.totalWood / woodPerStep;

    /// <summary>Shows a child of radius 1 at a radius for a second, and acts on the enemies within it.</summary>
    protected void Pulse(Node look, float radius, Action<AIComponent> action)
    {
        look.Hide();
        look.LocalScale = new Vector2(radius);
        look.Show();
        After(1, look.Hide);
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, radius, action);
    }

    private void ListenToHeroShots(
        Action<Action<Projectile, AIComponent>> add,
        Action<Action<Projectile, AIComponent>> remove,
        Action<Projectile, AIComponent> handler
    )
    {
        Action<Projectile, AIComponent> filter = (shot, enemy) =>
        {
            if (shot.ai_owner == player)
                handler(shot, enemy);
        };
        add(filter);
        AtEnd(() => remove(filter));
    }
}
