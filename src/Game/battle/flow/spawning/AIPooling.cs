namespace kwb;

/// <summary>The pools of enemies, by asset. Each day it makes what the coming night will need; a pool grows on demand.</summary>
public sealed class AIPooling : Component
{
    public const string DeathSuffix = "_Death";

    /// <summary>Seconds into a night before it can end.</summary>
    private const float ShortestNight = 5;
    private const int MobSkillObjects = 20;
    private const int BossSkillObjects = 5;
    private const float LootScatter = 2;

    /// <summary>
    /// A unit stays away for so long before it comes back as another: whoever aims at it, from frame to frame or over the
    /// draw of a bow, then sees that it is gone. What takes longer remembers its <see cref="AIComponent.Life"/>.
    /// </summary>
    private const float RestSeconds = 1;

    // What RewardKillBoss drops.
    public Node? designPickupObject;
    public Node? equipmentChestObject;

    /// <summary>Copy 0 of each list is the pattern for growth, and is never handed out.</summary>
    private readonly Dictionary<string, List<AIComponent>> aisDict = [];

    /// <summary>The index of the copy that each pool handed out last.</summary>
    private readonly Dictionary<string, int> cache_pooling = [];

    public static AIPooling SharedInstance => Scene.Sole<AIPooling>()!;

    /// <summary>Prepares a wave's pools, then reports the seconds before which its night cannot be over.</summary>
    public void AddAIsToPoolByWave(List<WaveSpawn> listDataSpawn, Action<float> time_check)
    {
        var largestCounts = new Dictionary<string, int>();
        var wait_timer_check_end = ShortestNight;
        foreach (var row in listDataSpawn)
        {
            wait_timer_check_end = MathF.Max(wait_timer_check_end, row.delaySpawnTime);
            if (GameDataManager.enemy.Find(LevelManager.EnemyOf(row)) is not { } kind)
            {
                ReportUnknown(LevelManager.EnemyOf(row));
                continue;
            }
            largestCounts[kind.asset] = Math.Max(largestCounts.GetValueOrDefault(kind.asset), row.totalSpawn);
            if (kind is LesserEnemy lesser)
                PreloadSkillObject(lesser.skillID, MobSkillObjects);
            else if (kind is Boss boss)
                boss.skills.ForEach(skill => PreloadSkillObject(skill, BossSkillObjects));
        }
        foreach (var (asset, count) in largestCounts)
            NewAddEnemyToPool(asset, count);
        time_check(wait_timer_check_end);
    }

    public static void PreloadSkillObject(int skillID, int poolSize)
    {
        if (GameDataManager.enemy.GetEnemySkill(skillID, out var skill))
            EnemySkillsUtilities.AddObjectToPool(skill.pool_str, poolSize);
    }

    /// <summary>Makes the pools of an asset and of its death effect, unless they exist or the asset is unknown.</summary>
    public void NewAddEnemyToPool(string pool_string, int amount)
    {
        if (
            aisDict.ContainsKey(pool_string)
            || Templates.Find(RESOURCE_STR.Enemys + pool_string) is not { } template
            || !template.TryGet<AIComponent>(out _)
        )
            return;
        var pool = aisDict[pool_string] = [];
        for (var i = 0; i <= Math.Max(amount, 0); i++)
            pool.Add(HiddenCopyOf(template));
        cache_pooling[pool_string] = 1;
        if (Templates.Find(RESOURCE_STR.Enemys + pool_string + DeathSuffix) is { } death)
            ObjectPooler.SharedInstance.AddObject(pool_string + DeathSuffix, death, amount);
    }

    /// <summary>A hidden unit for the caller to set up and show. They take turns; if all are in use, the pool grows.</summary>
    public AIComponent? Take(string asset)
    {
        if (!aisDict.TryGetValue(asset, out var pool))
            return null;
        var next = pool.FindIndex(Math.Min(cache_pooling[asset] + 1, pool.Count), IsFree);
        if (next < 0)
            next = FirstFreeOrNew(pool);
        cache_pooling[asset] = next;
        return pool[next];
    }

    /// <summary>The pool's live list, or null for an asset without one.</summary>
    public List<AIComponent>? GetAllPooledAIs(string asset_name) => aisDict.GetValueOrDefault(asset_name);

    /// <summary>Drops the designs and equipment chests that the stage promises for a boss.</summary>
    public void RewardKillBoss(Node boss)
    {
        if (GameDataManager.Instance.playMode is PlayMode.GoldMine or PlayMode.Trials)
            return;
        var stage = SelectedMap.Stage;
        var dailyBonus = GameDataManager.Instance.playMode == PlayMode.DailyChallenge ? 1 : 0;
        var designs = stage.dropDesign + Luck(stage.dropDesignBonus) + dailyBonus;
        Scatter(designPickupObject, designs);
        var chests = dailyBonus + Luck(stage.dropEquipment1) + Luck(stage.dropEquipment2);
        Scatter(equipmentChestObject, chests);

        var map = MapInitializer.instance;
        map.numberEquipmentDrop += chests;
        map.numberDesignDrop += designs;

        static int Luck(float odds) => Chance.Range(0, 100) / 100f < odds ? 1 : 0;

        void Scatter(Node? loot, int count)
        {
            for (var i = 0; i < count; i++)
                loot?.Copy(boss.Position + LootScatter * Chance.InCircle).Show();
        }
    }

    private static bool IsFree(AIComponent unit) => !unit.Node.ActiveSelf && Clock.Time - unit.LeftAt >= RestSeconds;

    private int FirstFreeOrNew(List<AIComponent> pool)
    {
        if (pool.FindIndex(1, IsFree) is >= 0 and var free)
            return free;
        pool.Add(HiddenCopyOf(pool[0].Node));
        return pool.Count - 1;
    }

    private AIComponent HiddenCopyOf(Node unit) => unit.CopyHidden(Node).Require<AIComponent>();

    /// <summary>A night without its enemies would be won for nothing.</summary>
    private static void ReportUnknown(int enemyId)
    {
        if (enemyId != LevelManager.NoEnemy)
            DamagedContentException.Report(
                "data/leveldata_townmod.json",
                $"sends enemy {enemyId}, which enemy.json lacks"
            );
    }

    // Nothing in the game calls what follows.

    public void PoolAI(string pool_string, Action<bool, AIComponent> callback)
    {
        var unit = Take(pool_string);
        callback(unit is not null, unit!);
    }

    /// <summary>The first hidden unit, out of turn.</summary>
    public AIComponent? GetPoolAI(string pool_string) =>
        aisDict.TryGetValue(pool_string, out var pool) ? pool[FirstFreeOrNew(pool)] : null;
}
