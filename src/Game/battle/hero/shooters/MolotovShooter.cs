namespace kwb;

/// <summary>Throws at the closest enemy for the skills that aim, and around a ring for the rest.</summary>
public class MolotovShooter : RingShooter
{
    private const float SearchRange = 30;

    /// <summary>Each round starts at a new random angle.</summary>
    public bool isRandomStartPosition = true;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        var skill = SummonSkillId;
        var needsTarget = skill is SkillId.BlackHawk or SkillId.WhiteEagle or SkillId.Mortar or SkillId.AcidBottle;
        if (
            (needsTarget || skill == SkillId.MechaPhoenix)
            && AIController.SharedInstance.GetClosestAI(Position, SearchRange) is { } enemy
        )
            Throw(recipe, enemy.Position - Position, enemy.Position);
        else if (!needsTarget && ArmRing(recipe))
        {
            if (isRandomStartPosition && IsAtRoundStart)
                ShuffleStart();
            Throw(recipe, NextPlace(), Vector2.Zero);
        }
    }

    private void Throw(in ProjectileRecipe recipe, Vector2 direction, Vector2 target)
    {
        ProjectileFactory.SharedInstance.targetenemy = target;
        Spawn(recipe, direction);
        onShoot.Invoke();
    }
}
