namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingTower : BuildingBase
{
    public SkillAttackingSummon? skillAttackingSummon;
    public float ModifyTimelyReinforcement;
}
