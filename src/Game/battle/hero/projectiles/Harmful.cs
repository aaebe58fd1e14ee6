namespace kwb;

/// <summary>Deals a projectile's damage. On its own it is an area, as wide as its scale, that hurts each enemy on entering.</summary>
public class Harmful : Component
{
    public float damageAmount;
    public Color colorFlash = Color.White;

    /// <summary>The weapon or skill under which the damage is totalled.</summary>
    public int IDForCalculateTotalDamage;

    /// <summary>Look for enemies in the area at every physics step. Read when it is shown.</summary>
    public bool isUseFixedUpdate;

    /// <summary>Look for enemies in the area once, when shown.</summary>
    public bool harmful_on_enable;
    public IAI? ai_owner;

    private readonly List<Health> _ref_healths = [];

    /// <summary>The units already hurt, for as long as they stay in the area.</summary>
    private readonly List<Health> _save_healths = [];

    public void HurtEnemy(Health health, bool thisIsBow = false)
    {
        if (isUseFixedUpdate)
            _save_healths.Add(health);
        SkillGenerator.Instance?.AddSkillDamage(IDForCalculateTotalDamage, damageAmount, ai_owner);
        Hurt(health, thisIsBow);
    }

    public void HurtAlly(Health health, bool thisIsBow = false)
    {
        Hurt(health, thisIsBow);
        AIUtilities.SpawnHitBlood(health.Node);
    }

    public void ProcessDamage()
    {
        _ref_healths.Clear();
        AIController.SharedInstance.GetAIsHealthInArea(_ref_healths, Position, MathF.Abs(Node.LocalScale.X));
        _save_healths.KeepOnly(_ref_healths);
        for (var i = 0; i < _ref_healths.Count; i++)
        {
            if (!_save_healths.Contains(_ref_healths[i]))
                HurtEnemy(_ref_healths[i]);
        }
    }

    protected override void OnEnable()
    {
        _save_healths.Clear();
        WantSteps(isUseFixedUpdate);
        if (harmful_on_enable && AIController.SharedInstance.IsAlive())
            ProcessDamage();
    }

    protected override void OnStep()
    {
        if (isUseFixedUpdate && ai_owner is not null && ai_owner.IsHitEnemy())
            ProcessDamage();
    }

    private void Hurt(Health health, bool thisIsBow)
    {
        if (thisIsBow && health.HP < damageAmount)
            Battlefield.Hero.gun.RestoreBows();
        health.Hurt(-damageAmount, colorFlash, false, ai_owner);
    }
}
