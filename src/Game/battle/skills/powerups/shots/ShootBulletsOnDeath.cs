namespace kwb;

/// <summary>An enemy that the hero kills bursts into small, slow bullets.</summary>
public sealed class ShootBulletsOnDeath : HeroEffect
{
    /// <summary>Bursts under way at a time, for all of these effects together.</summary>
    private const int maxBullets = 3;

    public int numOfBullets;
    public float damageMultiplier;

    private static int currentBullets;

    protected override void OnFirstFrame() =>
        WhenHeroKills(enemy =>
        {
            if (currentBullets < maxBullets)
                Run(Burst(enemy.Node));
        });

    private IEnumerator<Wait> Burst(Node dead)
    {
        currentBullets++;
        try
        {
            yield return Wait.Frame;
            if (AIUtilities.IsEnemyGO(dead))
            {
                // Too small to open a black hole, of which a felled pack would else leave a hundred.
                var recipe = GunUtility.GetProjectileRecipe(Hero.gun) with
                {
                    size = 0.5f,
                    areaSize = 0,
                };
                recipe.projectileSpeed *= 0.35f;
                recipe.knockback *= 0.1f;
                BulletRing.Fire(recipe, dead.Position, numOfBullets, damageMultiplier);
            }
            yield return Wait.Frame;
            yield return Wait.Frame;
        }
        finally
        {
            // Also when the battle ends in the middle of a burst.
            currentBullets--;
        }
    }
}
