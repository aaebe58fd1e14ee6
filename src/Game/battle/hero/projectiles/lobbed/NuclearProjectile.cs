/*
 * Flies a shell by two tweens in turn and hurts the enemies around the place where it lands.
 * TakeOff lifts it for a second, then MoveToDirection marks the target and starts the long path,
 * whose end calls SpawnExplosive. The inherited step is emptied, so the tweens alone move it.
 */
namespace kwb;

/// <summary>A shell that climbs out of sight and drops on its target. A critical one may leave radiation.</summary>
public class NuclearProjectile : LobbedProjectile
{
    private const float RiseSeconds = 1;
    private const float Ceiling = 150;
    private const float Upwards = 90;

    /// <summary>Where it explodes; by default at the shell.</summary>
    public Node? posSpawnExplosive;

    public override void SetupRotate(bool rotate) => (speed, vector) = (0, Vector2.Zero);

    public void SpawnExplosive()
    {
        var (spot, dealt) = ((posSpawnExplosive ?? Node).Position, damage);
        Town.PlayAt(SoundName.Rocket_Explode, spot);
        ObjectPooler.SharedInstance.Spawn(explosionOPTag, spot, _explosionSize);
        // The callback has to run before HurtEnemies reads dealt. Without an owner or a critical
        // hit, dealt stays at the plain damage.
        ai_owner?.CheckCritDamage(
            damage,
            (isCritical, value) =>
            {
                if (!isCritical)
                    return;
                dealt = value;
                Irradiate(spot, Town.Bonus);
            }
        );
        HarmfulHelper.HurtEnemies(spot, MathF.Abs(_explosionSize.X), dealt, ai_owner);
        Node.Hide();
    }

    protected override void TakeOff(Vector2 direction)
    {
        // The rise is added so that life outlasts the flight: a recipe lifetime of 3 gives 4
        // seconds, and the shell lands after 1 + 2.9.
        SetLifeTime(_projectileRecipe.lifeTimeDuration + RiseSeconds);
        Node.Rotation = Upwards;
        Node.MoveYTo(Position.Y + 2, RiseSeconds).OnComplete(() => MoveToDirection(direction));
    }

    protected override void OnStep() { }

    private void MoveToDirection(Vector2 direction)
    {
        // The direction is used at full length, as an offset from the shooter, so it must not be
        // normalized.
        var (start, target) = (Position, shooterPos + direction);
        Vector2[] path =
        [
            start,
            new(start.X, start.Y + Ceiling),
            new((start.X + target.X) / 2, start.Y + 45),
            new(target.X, start.Y + Ceiling),
            target,
        ];
        SpawnMissileTarget(target, _projectileRecipe.areaSize / 3);
        Node.MoveThrough(path, MathF.Max(_projectileRecipe.lifeTimeDuration - 0.1f, 0), reached: TurnAt)
            .Eased(Ease.InQuart)
            .OnComplete(SpawnExplosive);

        void TurnAt(int waypoint)
        {
            // Points the shell along the next leg: down after waypoint 1, up after 2. The last
            // waypoint has no next leg and keeps the rotation.
            if (waypoint + 1 < path.Length)
                Node.Rotation = path[waypoint + 1].Y < path[waypoint].Y ? -Upwards : Upwards;
        }
    }

    private void Irradiate(Vector2 spot, IG_Battle_Bonus bonus)
    {
        if (
            bonus.NUCLEAR_TOWER_Radian_Timer <= 0
            || MolotovFactory.SharedInstance.GetPooledMolotovBurnObject(GroundTemplates.Radiation) is not { } zone
        )
            return;
        zone.lifeTime.SetLifeTime(bonus.NUCLEAR_TOWER_Radian_Timer);
        (zone.ai_owner, zone.Position) = (ai_owner, spot);
        zone.Node.LocalScale = _explosionSize * bonus.NUCLEAR_TOWER_Radian_Size;
        // Scales the shell's own damage, not the critical value that the blast deals.
        zone.SetDamage(bonus.NUCLEAR_TOWER_Radian_Damage * damage);
        zone.Node.Show();
    }
}
