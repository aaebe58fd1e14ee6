namespace kwb.Data;

public sealed class EnemyWeaknessDataConfigResponse2 : SnakeEnvelope<EnemyWeaknessDataConfigResponse>;

public sealed class EnemyWeaknessDataConfigResponse
{
    public required EnemyWeaknessDataConfig data;
}

/// <summary>Which types and roles hit which harder. Its rows name a strength by a code: "X", "Y", "M" or "N".</summary>
public sealed class EnemyWeaknessDataConfig
{
    /// <summary>The shares that X and M add to a hit, and that Y and N take from it.</summary>
    public float type_X,
        type_Y,
        role_M,
        role_N;
    public List<EnemyWeaknessTypeData> listEnemyWeaknessTypeData = [];
    public List<EnemyWakenessRoleData> listEnemyWeaknessRoleData = [];
    public List<RoleData> listRoleData = [];

    public float ValueOf(string? code) =>
        code switch
        {
            "X" => type_X,
            "Y" => -type_Y,
            "M" => role_M,
            "N" => -role_N,
            _ => 0,
        };
}

/// <summary>A pair of types: the code of the first's hits on the second, and that of the hits back.</summary>
public sealed class EnemyWeaknessTypeData
{
    public AI_WEAKNESS_TYPE fromType,
        toType;
    public required string value_of_X,
        value_of_Y;
}

/// <summary>A pair of roles: the code of the first's hits on the second, and that of the hits back.</summary>
public sealed class EnemyWakenessRoleData
{
    public AI_WEAKNESS_ROLE fromRole,
        toRole;
    public required string value_1,
        value_2;
}

/// <summary>The role of a tower, dojo or enemy id.</summary>
public sealed class RoleData
{
    public int id;
    public AI_WEAKNESS_ROLE role;
}

/// <summary>The share that one type adds to its hits on another.</summary>
public readonly record struct EnemyWeakTypeValue(AI_WEAKNESS_TYPE fromType, AI_WEAKNESS_TYPE toType, float value);

/// <summary>The share that one role adds to its hits on another.</summary>
public readonly record struct EnemyWeakRoleValue(AI_WEAKNESS_ROLE fromRole, AI_WEAKNESS_ROLE toRole, float value);
