namespace kwb;

/// <summary>Every projectile hit, whoever fired it, hurts a second time by a fixed amount.</summary>
public sealed class FlatDamageUp : HeroEffect
{
    public int damage;

    protected override void OnFirstFrame() => WhenHit(enemy => enemy.enemyHealth.Hurt(-damage));
}
