namespace kwb;

/// <summary>Each kill of some kinds of enemy lowers one stat, up to a total.</summary>
public class SingleStatChangeOnKill : Rune
{
    public StatType stat_change;
    public List<EnemyType> types = [];
    public float percentage_reduce = 0.05f;
    public float maxPercentageCD = 1;

    protected override void Init() => WhenHeroKills(OnKillEnemy);

    protected override void ApplyGrowth(int steps) => Add(StatLayer.Equipment, stat_change, -steps * percentage_reduce);

    private void OnKillEnemy(AIComponent enemy)
    {
        if (types.Contains(enemy.enemyType))
            GrowUpTo(maxPercentageCD, percentage_reduce);
    }
}
