namespace kwb;

/// <summary>Turns an enemy id into a live enemy on the map, and counts those that are out.</summary>
public sealed class HordeSpawner : Component
{
    private const float RisingTime = 0.5f;

    // Raised by the difficulty modifiers. The elite ones also apply to bosses.
    public float spawnRateMulitplier = 1;
    public float healthMultiplier = 1;
    public float eliteHealthMultiplier = 1;
    public float enemyDamageMultiplier = 1;
    public float eliteDamageMultiplier = 1;
    public float speedMultiplier = 1;
    public float eliteSpeedMultiplier = 1;
    public bool forceEnemyknockbackImmune;

    /// <summary>Red, round the whole window.</summary>
    public ScreenFlash? screenFlash;

    /// <summary>Every enemy id that has been set up in this battle.</summary>
    [Transient]
    public List<int> listMobInSpawner = [];

    private readonly HashSet<string> countedPools = [];

    /// <summary>Spawns one enemy, scaled by the stage and the difficulty. Null for an id that is unknown.</summary>
    public AIComponent? Spawn(int enemy_id, float HP, float damage, Vector2 pos)
    {
        if (GameDataManager.enemy.Find(enemy_id) is not { } kind || Prepare(kind, HP, damage) is not { } unit)
            return null;
        unit.moveComponent?.knockbackImmune |= forceEnemyknockbackImmune;
        Enter(unit, pos);
        return unit;
    }

    public void Remember(int enemyId)
    {
        if (!listMobInSpawner.Contains(enemyId))
            listMobInSpawner.Add(enemyId);
    }

    public int CountAllActiveMob()
    {
        countedPools.Clear();
        var count = 0;
        foreach (var id in listMobInSpawner)
        {
            if (countedPools.Add(AIUtilities.GetAIAssetName(id)))
                count += CountActiveObjects(id);
        }
        return count;
    }

    /// <summary>The shown units of the pool that an enemy id draws from.</summary>
    public int CountActiveObjects(int objectPoolTag)
    {
        if (AIPooling.SharedInstance.GetAllPooledAIs(AIUtilities.GetAIAssetName(objectPoolTag)) is not { } pool)
            return 0;
        var count = 0;
        foreach (var unit in pool)
            count += unit.Node.IsActive ? 1 : 0;
        return count;
    }

    private AIComponent? Prepare(EnemyKind kind, float hp, float damage)
    {
        var isMob = kind is Mob;
        if (EnemySetup.Take(kind, isMob ? speedMultiplier : eliteSpeedMultiplier) is not { } unit)
            return null;
        EnemySetup.SetupEnemyHPOnStage(unit, hp, isMob ? healthMultiplier : eliteHealthMultiplier);
        EnemySetup.SetupEnemyDamageOnStage(unit, damage, isMob ? enemyDamageMultiplier : eliteDamageMultiplier);
        return unit;
    }

    private void Enter(AIComponent unit, Vector2 position)
    {
        var level = LevelManager.Current;
        if (unit.id == EnemyIds.AppearingBoss && level?.specialSpawnPoints is [var lair, ..])
            position = lair.Position;
        unit.Position = position;
        unit.Node.Show();
        unit.animator.Node.FadeIn();
        if (unit.id == EnemyIds.RisingBoss)
        {
            level?.decoHide?.Hide();
            unit.PlayAnim(EnemyClips.Spawn);
            unit.StopOnAttack(RisingTime, force_stop: true);
        }
        unit.FacesLeft = AIController.SharedInstance.TowardsHero(unit).X < 0;
    }
}
