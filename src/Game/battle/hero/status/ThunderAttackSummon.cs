namespace kwb;

// TODO(battle/hero): a stand-in.
public class ThunderAttackSummon : SkillAttackingSummon
{
    public int thundersPerAttack;
}
