/*
 * Carries a bottle to its landing spot by tween and lights a pooled fire there. TakeOff picks and
 * marks the spot, and the end of the tween calls SpawnExplosive, which hides the bottle even if
 * the pool yields no fire.
 */
namespace kwb;

/// <summary>A bottle thrown in a high arc, out of every enemy's reach. It leaves burning ground.</summary>
public class MolotovProjectile : LobbedProjectile
{
    private const float ArcHeight = 10;
    private const float LeastFlightSeconds = 2;
    private const float TopSpeed = 15;
    private const float Lifetime = 5;

    /// <summary>Played on landing.</summary>
    public SoundName soundName;

    // The recipe's lifetime is that of the fire.
    public override void SetLifeTime(float value) => base.SetLifeTime(Lifetime);

    public void SpawnExplosive()
    {
        Town.PlayAt(soundName, Position);
        if (MolotovFactory.SharedInstance.GetPooledMolotovBurnObject(explosionOPTag) is { } fire)
        {
            var recipe = _projectileRecipe;
            (fire.ai_owner, fire.checkGadgetSkill) = (ai_owner, isGadgetSkill);
            (fire.Position, fire.Node.LocalScale) = (Position, _explosionSize);
            fire.SetValue(damage, recipe.interval, recipe.StatisticsId);
            fire.debuffReceiveAddonDamage = recipe.addonDamageReceivebyAcid;
            fire.lifeTime.SetLifeTime(recipe.lifeTimeDuration);
            // Shown last, so that the fire is enabled with its owner, damage and lifetime already
            // in place.
            fire.Node.Show();
        }
        Node.Hide();
    }

    protected override void TakeOff(Vector2 direction)
    {
        var (start, target) = (Position, PickLanding(direction));
        SpawnMissileTarget(target, 5);
        // Distance over top speed, but never under the least time: 45 units take 3 seconds, while
        // 15 units still take 2.
        Node.MoveAlong(PointAt, MathF.Max(LeastFlightSeconds, start.DistanceTo(target) / TopSpeed))
            .Eased(Ease.Linear)
            .OnComplete(SpawnExplosive);

        Vector2 PointAt(float t)
        {
            // The halves meet at 0.5. The throw starts gently and slows into the landing: at three
            // quarters of the time, about 82% of the way is done.
            var along = t < 0.5f ? 0.5f * MathF.Pow(2 * t, 1.2f) : 1 - 0.5f * MathF.Pow(2 * (1 - t), 1.5f);
            return ProjectileHelper.Parabola(start, target, ArcHeight, along);
        }
    }

    protected override void OnStep() { }
}
