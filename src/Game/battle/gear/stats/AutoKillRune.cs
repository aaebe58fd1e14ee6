namespace kwb.Equipment;

/// <summary>The hero's shots may kill anything but a boss outright.</summary>
public class AutoKillRune : Rune
{
    /// <summary>The chance, from 0 to 1.</summary>
    public float autoKillPercent;

    protected override void Init() => WhenHeroShotHits(OnImpact);

    private void OnImpact(Projectile _, AIComponent enemy)
    {
        if (Chance.Roll(autoKillPercent) && enemy.enemyType != EnemyType.Boss && !enemy.enemyHealth.isDead)
            enemy.Execute(player);
    }
}
