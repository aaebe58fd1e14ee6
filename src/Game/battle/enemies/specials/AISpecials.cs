namespace kwb.AISpecials;

/// <summary>Only plays the special animation.</summary>
public sealed record AIChangeAnimationSpecial : AISpecial
{
    public override void Use(AIComponent enemy, Node target) => enemy.animator.SetTrigger(ANIM_FIELD.Special);
}

/// <summary>A special that begins with a wind-up of so many seconds.</summary>
public abstract record WoundUpSpecial(float windupTime) : AISpecial
{
    protected void WindUp(AIComponent enemy, Action release)
    {
        enemy.animator.SetTrigger(ANIM_FIELD.Windup);
        enemy.StartDelayMethod(
            windupTime,
            () =>
            {
                enemy.animator.SetTrigger(ANIM_FIELD.Special);
                release();
            }
        );
    }
}

/// <summary>Shows the enemy's child with one tag, and after the wind-up its child with the other.</summary>
public sealed record AILasersSpecial(float windupTime, string windupTag, string laserTag) : WoundUpSpecial(windupTime)
{
    public override void Use(AIComponent enemy, Node target)
    {
        Show(windupTag);
        WindUp(enemy, () => Show(laserTag));

        void Show(string tag) => enemy.Node.Children.LastOrDefault(child => child.Tag == tag)?.Show();
    }
}

/// <summary>Runs at where the target stood when the wind-up began.</summary>
public sealed record AIRunAtSpecial(float windupTime, float runSpeed) : WoundUpSpecial(windupTime)
{
    public override void Use(AIComponent enemy, Node target)
    {
        var velocity = runSpeed * enemy.Position.DirectionTo(target.Position);
        WindUp(enemy, () => enemy.moveComponent?.vector = velocity);
    }
}

/// <summary>Fires a pooled shot with the damage and lifetime that it has.</summary>
public sealed record AIShootSpecial(string projectileOPTag, float projectileSpeed) : AISpecial
{
    public override void Use(AIComponent enemy, Node target)
    {
        if (EnemyShootHelper.Take(projectileOPTag, enemy, enemy.specialPoint.Position) is not { } shot)
            return;
        shot.vector = projectileSpeed * shot.Position.DirectionTo(target.Position);
        shot.Node.Show();
    }
}

/// <summary>Works the enemy's spawner a number of times.</summary>
public sealed record AISpawnSpecial(float spawnWinduptime, int numSpawns) : AISpecial
{
    public override void Use(AIComponent enemy, Node target)
    {
        enemy.Run(SpawnAll(enemy.Node.GetInChildren<Spawner>()));
        enemy.animator.SetTrigger(ANIM_FIELD.Special);
    }

    private IEnumerator<Wait> SpawnAll(Spawner? spawner)
    {
        for (var i = 0; i < numSpawns; i++)
        {
            yield return Wait.Seconds(spawnWinduptime);
            spawner?.Spawn();
        }
    }
}

/// <summary>Blinks for so many seconds, then dies.</summary>
public sealed record AISuicideSpecial(float timeToActivate) : AISpecial
{
    private const float BlinkPeriod = 0.2f;

    public override void Use(AIComponent enemy, Node target)
    {
        enemy.StartDelayMethod(timeToActivate, () => enemy.enemyHealth.AutoKill(null));
        if (enemy.Node.GetInChildren<FlashSprite>() is { } flash)
            enemy.Run(Blink(flash));
    }

    private IEnumerator<Wait> Blink(FlashSprite flash)
    {
        for (var count = 0f; count < timeToActivate - BlinkPeriod; count += BlinkPeriod / 2)
        {
            flash.Flash();
            yield return Wait.Seconds(BlinkPeriod);
        }
    }
}
