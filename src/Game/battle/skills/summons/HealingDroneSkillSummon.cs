namespace kwb;

// TODO(battle/skills): a stand-in.
public class HealingDroneSkillSummon : SkillAttackingSummon
{
    public Node go_effect = null!;
    public List<AI_TYPE> listTargetType = [];
}
