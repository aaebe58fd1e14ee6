namespace kwb;

/// <summary>Its archers belong to the summon; while that is hidden, two still ones stand in for them.</summary>
public sealed class ArrowTower : PrivateTower
{
    private const float SecondsToMan = 0.8f;

    /// <summary>Has the real archers take their post in a moment.</summary>
    public void SetupSkill()
    {
        SetManned(false);
        Alarm.After(
            SecondsToMan,
            () =>
            {
                if (Node.ActiveSelf)
                    SetManned(true);
            }
        );
    }

    /// <summary>Arrows get no bonus by enemy rank; with their rune they poison instead.</summary>
    public override float ModifyHitDamage(BuildingTower tower, float change, AIComponent enemy)
    {
        var bonus = Town.Bonus;
        if (bonus.POISON_ARROW > 0)
            PlagueSystem.SharedInstance.ApplyImpact(
                enemy,
                -(int)change,
                bonus.POISON_ARROW_CASTER,
                bonus.POISON_ARROW_INTERVAL
            );
        return change;
    }

    protected override void OnDisable()
    {
        // A preview on the empty plot goes after the chosen kind's summon has come, and must leave it alone.
        if (Node.GetInParents<BuildingTower>()?.skillAttackingSummon is ArrowTowerSkillSummon)
            SetManned(false);
    }

    private void SetManned(bool manned)
    {
        ShowPreview(!manned);
        Node.GetInParents<BuildingTower>()?.skillAttackingSummon?.Node.SetActive(manned);
    }
}
