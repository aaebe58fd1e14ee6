namespace kwb;

// TODO(battle/hero): a stand-in.
public class EnemyWeaknessSystem
{
    public static EnemyWeaknessSystem ShareInstance { get; } = new();

    public float GetDamageModifyType(AI_WEAKNESS_TYPE fromAI, AI_WEAKNESS_TYPE toAI) => 0;

    public float GetDamageModifyRole(AI_WEAKNESS_ROLE fromAI, AI_WEAKNESS_ROLE toAI) => 0;

    public AI_WEAKNESS_ROLE GetAIWeaknessRoleFromID(int id) => AI_WEAKNESS_ROLE.NONE;
}
