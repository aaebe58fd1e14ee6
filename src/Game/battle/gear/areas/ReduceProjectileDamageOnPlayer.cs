namespace kwb.Equipment;

/// <summary>Softens the first shots of a battle that hit the hero; each also pushes enemies back and clears a few of their shots.</summary>
public class ReduceProjectileDamageOnPlayer : Rune
{
    public const float PulseRadius = 4;

    /// <summary>The pulse, which hides itself; there is no other while it shows.</summary>
    public Node? effect;

    /// <summary>At most 10, for which the first hit is stopped whole.</summary>
    public int numberBulletBlock = 10;
    public float knockbackForce = 3.2f;

    protected override void Init()
    {
        Supersedes<ReduceProjectileDamageOnPlayer>(GearId.WardenPlate);
        Listen(playerHealth.onHurtFromProjectile, OnHurtFromProjectile);
        Set(() => ref player.numberBulletBlock, numberBulletBlock);
    }

    /// <summary>What he has spent before.</summary>
    protected override void ApplyGrowth(int steps) => player.numberBulletBlock -= steps;

    private void OnHurtFromProjectile()
    {
        Gathered.steps++;
        if (effect is not { IsActive: false })
            return;
        effect.Show();
        var radius = Sized(PulseRadius);
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            radius,
            enemy => enemy.PushFrom(Position, knockbackForce)
        );
        foreach (var shot in ProjectileHelper.ShotsNear(Position, radius))
        {
            if (shot.Node.Tag == GAME_TAGE.EProjectile)
                shot.Node.Hide();
        }
    }
}
