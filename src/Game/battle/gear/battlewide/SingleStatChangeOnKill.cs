namespace kwb;

/// <summary>Each kill of some kinds of enemy lowers one stat, up to a total.</summary>
public class SingleStatChangeOnKill : Rune
{
    public StatType stat_change;
    public List<EnemyType> types = [];
    public float percentage_reduce = 0.05f;
    public float maxPercentageCD = 1;

    private float totalPercentage;

    protected override void Init() => WhenHeroKills(OnKillEnemy);

    private void OnKillEnemy(AIComponent enemy)
    {
        if (totalPercentage >= maxPercentageCD || !types.Contains(enemy.enemyType))
            return;
        totalPercentage += percentage_reduce;
        Add(StatLayer.Equipment, stat_change, -percentage_reduce);
    }
}
