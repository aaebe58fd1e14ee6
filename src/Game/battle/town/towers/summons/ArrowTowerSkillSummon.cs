namespace kwb;

/// <summary>Two archers who take turns to lob an arrow at the nearest enemy. One may draw while the other still does.</summary>
public sealed class ArrowTowerSkillSummon : SkillAttackingSummon
{
    /// <summary>Where the arrows leave from.</summary>
    public Node originTransform = null!;
    public Figure anim1 = null!,
        anim2 = null!;

    private int bonusArcher;

    // The search starts at the tower's foot, so that it matches the ring shown in the menu.
    protected override bool Attack()
    {
        if (this.ClosestEnemy(Position) is { } target)
            Run(Shoot(bonusArcher++ % 2 == 0 ? anim2 : anim1, target));
        // The arrow sounds as it leaves.
        return false;
    }

    private IEnumerator<Wait> Shoot(Figure archer, AIComponent target)
    {
        var recipe = AttackSkillUtility.GetProjectileRecipe(this);
        var halfDraw = Wait.Seconds(skillData.listFireRate[OnGameCurrentLevel] / 2);
        archer.Face(target.Position.X - Position.X);
        yield return halfDraw;
        archer.animator.Restart(ANIM_FIELD.Attack);
        yield return halfDraw;
        var origin = originTransform.Position;
        var arrow = ProjectileFactory.SharedInstance.SpawnProjectile(recipe, target.Position - origin, origin);
        arrow?.targetEnemy = target.Node;
        AttackSkillUtility.PlaySkillSound(this);
    }
}
