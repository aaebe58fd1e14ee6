/*
 * Each attack call lets go of a first beam whose target is lost, then tries to start each idle
 * beam through Fire. Fire picks a target with Toughest and hands it to the weapon, whose own
 * routine then deals the damage and calls back when it ends. Each beam is kept off the other's
 * current target.
 */
namespace kwb;

/// <summary>Holds a beam on the enemy with the most hit points and, with its rune, a weaker one on another.</summary>
public sealed class PlasmaAttackSkillSummon : SkillAttackingSummon
{
    /// <summary>Shown while a beam fires.</summary>
    public Node flash_eff = null!;
    public PlasmaWeapon first_weapon = null!,
        second_weapon = null!;

    [Transient]
    public BuildingTower? buildingTower;

    /// <summary>
    /// The search takes an action that returns nothing, so Compare reads its exception from spared
    /// and leaves its result in toughest. The delegate is kept to avoid making a new one for each
    /// search.
    /// </summary>
    private Action<AIComponent>? compare;
    private AIComponent? toughest,
        spared;

    protected override bool Attack()
    {
        // Only the first beam lets go of a target that walks away.
        if (first_weapon.current_target is { } target && (!target.CanBeHit || !IsInRange(target)))
        {
            first_weapon.ResetWeapon();
            // ResetWeapon stops the beam's routine before it can call back, so the tower is put to
            // rest here.
            Rest();
        }
        if (first_weapon.current_target is null)
            Fire(first_weapon, 1, except: second_weapon.current_target, Rest);
        // The bonus is both switch and damage share: at zero the second beam never starts.
        if (Town.Bonus.PLASMA_TOWER_SecondDamage > 0 && second_weapon.current_target is null)
            Fire(
                second_weapon,
                Town.Bonus.PLASMA_TOWER_SecondDamage,
                except: first_weapon.current_target,
                flash_eff.Hide
            );
        return true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        flash_eff.Hide();
    }

    /// <summary>
    /// Squares are compared, with half the enemy's size as slack: range 4 and size 2 allow 17, a
    /// distance of about 4.12.
    /// </summary>
    private bool IsInRange(AIComponent enemy) =>
        Position.SquaredDistanceTo(enemy.Position) <= attackRange * attackRange + enemy.size * 0.5f;

    private void Fire(PlasmaWeapon weapon, float damageShare, AIComponent? except, Action finished)
    {
        if (Toughest(except) is not { } target)
            return;
        if (weapon == first_weapon && use_circle_finder)
            Town.PlayAt(soundOff, Position);
        flash_eff.Show();
        weapon.StartAttack(target, this, damageShare, finished);
        animAtkCallback?.Invoke();
    }

    private AIComponent? Toughest(AIComponent? except)
    {
        (toughest, spared) = (null, except);
        this.ForEachEnemy(Position, attackRange, compare ??= Compare);
        return toughest;
    }

    private void Compare(AIComponent enemy)
    {
        // Only more hit points displace the current choice, so of equals the first one found
        // stays.
        if (enemy != spared && (toughest is null || enemy.enemyHealth.HP > toughest.enemyHealth.HP))
            toughest = enemy;
    }

    private void Rest()
    {
        flash_eff.Hide();
        buildingTower?.CurrentTower?.PlayIdle();
    }
}
