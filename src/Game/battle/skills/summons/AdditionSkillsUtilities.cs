namespace kwb;

/// <summary>Gives buildings and crews their attack summons. A callback learns whether there is one, and gets it if so.</summary>
public static class AdditionSkillsUtilities
{
    public static void GenerateSkillAttackSummon(
        IAI owner,
        SkillData skill,
        Action<bool, SkillAttackingSummon>? callback,
        float range
    )
    {
        var summon = LoadResourcesController
            .Instance.LoadAttackSkillByName(SkillId.TemplateName(skill.id))
            ?.Copy(owner.GetHealth().Node);
        if (summon is not null)
        {
            summon.Node.LocalPosition = Vector2.Zero;
            summon.ai_owner = owner;
            summon.SetAttackRange(range);
            summon.UpgradeSkill(skill, 0);
        }
        callback?.Invoke(summon is not null, summon!);
    }

    public static void GenerateActiveSkillBySkillID(
        IAI owner,
        int skillID,
        Action<bool, SkillAttackingSummon>? callback,
        float range
    )
    {
        if (GameDataManager.buildingSkill.activeSkillsDict.TryGetValue(skillID, out var skill))
            GenerateSkillAttackSummon(owner, skill.Copy(), callback, range);
        else
            callback?.Invoke(false, null!);
    }

    /// <summary>Sets a summon up again, with its own skill, at a level index.</summary>
    public static void UpgradePrivateSkill(SkillAttackingSummon summon, int level) =>
        summon.UpgradeSkill(summon.SourceRecord!, level);
}
