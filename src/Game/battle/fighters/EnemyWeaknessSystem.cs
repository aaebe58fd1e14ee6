namespace kwb;

/// <summary>
/// How much harder one type or role of unit hits another. No weakness table ships, so every hit counts as it is and
/// no unit has a role.
/// </summary>
public sealed class EnemyWeaknessSystem
{
    public readonly List<EnemyWeakTypeValue> listEnemyWeakTypeValue = [];
    public readonly List<EnemyWeakRoleValue> listEnemyWeakRoleValue = [];

    public static EnemyWeaknessSystem ShareInstance { get; } = new();

    public EnemyWeaknessDataConfig? dataConfigs => GameDataManager.enemyWeaknessDataConfig;

    public float GetDamageModifyType(AI_WEAKNESS_TYPE fromAI, AI_WEAKNESS_TYPE toAI)
    {
        foreach (var pair in listEnemyWeakTypeValue)
        {
            if (pair.fromType == fromAI && pair.toType == toAI)
                return pair.value;
        }
        return 0;
    }

    public float GetDamageModifyRole(AI_WEAKNESS_ROLE fromAI, AI_WEAKNESS_ROLE toAI)
    {
        foreach (var pair in listEnemyWeakRoleValue)
        {
            if (pair.fromRole == fromAI && pair.toRole == toAI)
                return pair.value;
        }
        return 0;
    }

    public AI_WEAKNESS_ROLE GetAIWeaknessRoleFromID(int id) =>
        dataConfigs?.listRoleData.Find(row => row.id == id)?.role ?? AI_WEAKNESS_ROLE.NONE;

    /// <summary>The factor on the damage that the victim takes from the sender.</summary>
    public float DamageFactor(IAI sender, IAI victim) =>
        (1 + GetDamageModifyType(sender.GetAIWeaknessType(), victim.GetAIWeaknessType()))
        * (1 + GetDamageModifyRole(sender.GetAIWeaknessRole(), victim.GetAIWeaknessRole()));

    // Nothing in the game calls what follows.

    /// <summary>Takes in the data store's table: each of its rows gives a value for both directions.</summary>
    public void UpgradeData()
    {
        if (dataConfigs is not { } table)
            return;
        foreach (var row in table.listEnemyWeaknessTypeData)
        {
            listEnemyWeakTypeValue.Add(new(row.fromType, row.toType, table.ValueOf(row.value_of_X)));
            listEnemyWeakTypeValue.Add(new(row.toType, row.fromType, table.ValueOf(row.value_of_Y)));
        }
        foreach (var row in table.listEnemyWeaknessRoleData)
        {
            listEnemyWeakRoleValue.Add(new(row.fromRole, row.toRole, table.ValueOf(row.value_1)));
            listEnemyWeakRoleValue.Add(new(row.toRole, row.fromRole, table.ValueOf(row.value_2)));
        }
    }
}
