/*
 * Runs a gun's ultimate as a routine that fires, waits and counts timeDurationUltimateSkill down.
 * The level is fixed at the start for rate, reach and target count, while each volley takes a
 * fresh recipe from UltimateSkillController. The controller can end the storm early by setting the
 * time left to zero.
 */
namespace kwb;

/// <summary>Silences the gun and fires volley after volley, one projectile at each of the closest enemies.</summary>
public class UltimateSkillPowerShoot : UltimateSkill
{
    private Routine? volleys;

    protected override void Begin()
    {
        // Two loops would both count down the same time left, so the old one goes first.
        volleys?.Stop();
        // On the battle: were a jump pad to cut it short, the gun would not fire again that night.
        volleys = GameController.instance.Run(FireVolleys(levelUltimateSkill - 1));
    }

    private IEnumerator<Wait> FireVolleys(int level)
    {
        var controller = UltimateSkillController.Instance;
        var interval = ultimateSkillData.listFireRate.AtLevel(level);
        controller.activeUltimateSkill = true;
        timeDurationUltimateSkill = ultimateSkillData.listDuration.AtLevel(level);
        // The test is strict: 3 seconds at an interval of 0.5 give five volleys, as the loop ends
        // with 0.5 left.
        while (timeDurationUltimateSkill > interval && !playerController.playerHealth.isDead)
        {
            FireVolley(level);
            // Without a wait the time left would never fall, so such a record gets a single
            // volley.
            if (interval <= 0)
                break;
            yield return Wait.Seconds(interval);
            timeDurationUltimateSkill -= interval;
        }
        playerController.gun.isCastSkill = controller.activeUltimateSkill = false;
    }

    private void FireVolley(int level)
    {
        var gun = playerController.gun;
        var reach = playerController
            .stats[StatType.Player_Range]
            .ModifyMultiplier(ultimateSkillData.listAreaSize.AtLevel(level));
        var targets = AIController.SharedInstance.GetNumberEnemyClosest(
            Position,
            reach,
            ultimateSkillData.listNumberOfProjecttiles.AtLevel(level)
        );
        gun.isCastSkill = targets.Count > 0;
        if (targets.Count == 0)
            return;
        gun.aim = targets[0].Position - Position;
        gun.PlayShotSound();
        gun.gunObj?.Get<GunPose>()?.Kick();
        var recipe = UltimateSkillController.Instance.GetProjectileRecipe();
        // One list for the whole volley: its shots share the record of hits.
        List<AIComponent> hits = [];
        foreach (var target in targets)
        {
            var shot = ProjectileFactory.SharedInstance.SpawnProjectile(recipe, target.Position - Position, Position);
            shot?.targetEnemy = target.Node;
            shot?.volleyHits = hits;
        }
    }
}
