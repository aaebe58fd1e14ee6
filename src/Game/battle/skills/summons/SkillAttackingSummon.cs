namespace kwb;

// TODO(battle/skills): a stand-in.
public class SkillAttackingSummon : Component
{
    public bool freezeTower;
}
