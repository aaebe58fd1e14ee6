namespace kwb;

/// <summary>A mark on the ground that, after a while, pushes enemies away and bursts into the hero's bullets.</summary>
public sealed class BulletGlyph : Spawn
{
    private const float PushSeconds = 0.1f;

    /// <summary>Seconds.</summary>
    public float timeToActivate;
    public int numOfBullets;
    public float baseDamageMultiplier;
    public Node knockbackObject = null!;

    public float damageMultiplier => player.stats[StatType.SummonDamage].Modify(baseDamageMultiplier);

    protected override void OnEnable() => Run(Charge());

    private IEnumerator<Wait> Charge()
    {
        yield return Wait.Seconds(timeToActivate - PushSeconds);
        knockbackObject.Show();
        yield return Wait.Seconds(PushSeconds);
        var recipe = GunUtility.GetProjectileRecipe(player.gun);
        recipe.size *= 0.5f;
        recipe.knockback *= 0.1f;
        BulletRing.Fire(recipe, Position, numOfBullets, damageMultiplier);
        knockbackObject.Hide();
        Node.Hide();
    }
}
