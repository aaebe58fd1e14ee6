/*
 * Holds a copy of the EvoSkill record that UpgradeSkill last received.
 */
namespace kwb;

// TODO(battle/skills): a stand-in.
public class SkillEvoSummon : Summon
{
    [Transient]
    public EvoSkill skillData = null!;

    public virtual void UpgradeSkill(SkillData record) => skillData = ((EvoSkill)record).Copy();
}
