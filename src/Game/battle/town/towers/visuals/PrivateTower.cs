namespace kwb;

/// <summary>The visual of one tower kind at one level. Kinds add their effects on hit, kill, contact and fall.</summary>
public class PrivateTower : Component
{
    public int skillId;
    public Animator[] animators = [];

    /// <summary>What stands in for the summon's own figures while the summon is hidden.</summary>
    public Node? go_preview;

    public void ShowPreview(bool on) => go_preview?.SetActive(on);

    /// <summary>Plays the state named after the skill where there is one, else the plain attack.</summary>
    public void PlayAttack(int attackSkillId)
    {
        var ownState = attackSkillId.ToString();
        foreach (var animator in animators)
            animator.Restart(animator.Has(ownState) ? ownState : ANIM_FIELD.Attack);
    }

    public void PlayIdle()
    {
        foreach (var animator in animators)
            animator.Play(ANIM_FIELD.Idle);
    }

    public void Face(float dx)
    {
        foreach (var animator in animators)
            animator.Node.Scale = animator.Node.Scale.WithX(MathF.CopySign(animator.Node.Scale.X, dx));
    }

    public virtual void OnHit(BuildingTower tower, IAI victim) { }

    public virtual void OnKill(BuildingTower tower, IAI victim) { }

    public virtual void OnDeath(BuildingTower tower, IAI? killer) { }

    public virtual void OnHurtByCollistion(BuildingTower tower, AIComponent enemy) { }

    public virtual float ModifyHitDamage(BuildingTower tower, float change, AIComponent enemy) =>
        change * tower.buildingStats.DamageFactorOn(enemy);
}

// These kinds differ only in their summons.
public sealed class NuclearTower : PrivateTower;

public sealed class PlasmaTower : PrivateTower;

public sealed class FlyingFortressTower : PrivateTower;

public sealed class NanoShieldTower : PrivateTower;
