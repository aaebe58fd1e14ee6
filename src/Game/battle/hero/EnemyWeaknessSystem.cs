namespace kwb;

/// <summary>
/// How much harder one type or role of unit hits another. No weakness table ships, so every hit counts as it is and
/// no unit has a role.
/// </summary>
public sealed class EnemyWeaknessSystem
{
    public static EnemyWeaknessSystem ShareInstance { get; } = new();

    public float GetDamageModifyType(AI_WEAKNESS_TYPE fromAI, AI_WEAKNESS_TYPE toAI) => 0;

    public float GetDamageModifyRole(AI_WEAKNESS_ROLE fromAI, AI_WEAKNESS_ROLE toAI) => 0;

    public AI_WEAKNESS_ROLE GetAIWeaknessRoleFromID(int id) => AI_WEAKNESS_ROLE.NONE;

    /// <summary>The factor on the damage that a unit of this type and role takes from the sender.</summary>
    public float DamageFactor(IAI sender, AI_WEAKNESS_TYPE type, AI_WEAKNESS_ROLE role) =>
        (1 + GetDamageModifyType(sender.GetAIWeaknessType(), type))
        * (1 + GetDamageModifyRole(sender.GetAIWeaknessRole(), role));
}
