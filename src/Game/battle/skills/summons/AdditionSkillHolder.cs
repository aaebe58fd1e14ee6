/*
 * Keeps the attack summons made for a building's skill ids so that they can be levelled and hidden
 * together. GenerateSkills adds to what is already held, without a check for repeated ids.
 * UpgradeSkills then reaches the summons added before it ran.
 */
namespace kwb;

/// <summary>The extra attack summons of one building.</summary>
public sealed class AdditionSkillHolder
{
    public readonly List<SkillAttackingSummon> aditionSkills = [];

    /// <summary>One summon per id that has one; the callback gets each.</summary>
    public void GenerateSkills(
        IAI owner,
        IEnumerable<int> skillIDs,
        Action<bool, SkillAttackingSummon>? callback,
        float range
    )
    {
        foreach (var id in skillIDs)
            AdditionSkillsUtilities.GenerateActiveSkillBySkillID(owner, id, Keep, range);

        void Keep(bool made, SkillAttackingSummon summon)
        {
            if (!made)
                return;
            // The summon is already set up at level index 0, but joins the list after this call.
            callback?.Invoke(true, summon);
            aditionSkills.Add(summon);
        }
    }

    public void UpgradeSkills(Action<SkillAttackingSummon>? callback, int level)
    {
        foreach (var summon in aditionSkills)
        {
            AdditionSkillsUtilities.UpgradePrivateSkill(summon, level);
            callback?.Invoke(summon);
        }
    }

    public void Clear()
    {
        aditionSkills.ForEach(summon => summon.Node.Hide());
        aditionSkills.Clear();
    }
}
