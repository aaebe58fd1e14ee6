namespace kwb;

/// <summary>A pool of acid that lies around the tower for good and does all its damage.</summary>
public sealed class AcidTowerSkillSummon : SkillAttackingSummon
{
    public MolotovBurn molotovBurn = null!;

    protected override void Init()
    {
        base.Init();
        ForceUpdateMolotov();
    }

    // Bonuses come and go with runes, the hero's steps and the town mods, so the pool is told again on every cool-down.
    protected override bool Attack()
    {
        molotovBurn.SetDamage(AttackSkillUtility.GetDamage(this));
        molotovBurn.debuffReceiveAddonDamage = addonDamageReceivebyAcid;
        return true;
    }

    protected override void OnSkillUpgrade() => ForceUpdateMolotov();

    private void ForceUpdateMolotov()
    {
        var area = AttackSkillUtility.GetAreaSize(this);
        molotovBurn.ai_owner = ai_owner;
        molotovBurn.Node.LocalScale = new Vector2(area / 2);
        molotovBurn.Node.Show();
        molotovBurn.offsetDistance = area;
        molotovBurn.SetValue(
            AttackSkillUtility.GetDamage(this),
            AttackSkillUtility.GetSkillInterval(this),
            BuildingSkillId.AcidTower
        );
    }
}
