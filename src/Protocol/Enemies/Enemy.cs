using System.Diagnostics.CodeAnalysis;

/// <summary>The "enemy" table: every kind of enemy and every enemy skill, looked up by id.</summary>
public sealed class Enemy
{
    public List<Mob> listMob = [];
    public List<Elite> listElite = [];
    public List<Boss> listBoss = [];
    public List<EnemySkill> listEnemySkill = [];

    [JsonIgnore]
    public readonly Dictionary<int, Mob> MobDict = [];

    [JsonIgnore]
    public readonly Dictionary<int, Elite> EliteDict = [];

    [JsonIgnore]
    public readonly Dictionary<int, Boss> BossDict = [];

    [JsonIgnore]
    public readonly Dictionary<int, EnemySkill> EnemySkillDict = [];

    /// <summary>Indexes the lists once they are loaded. Of two rows with one id, the later is found.</summary>
    public void BindData()
    {
        Index(listMob, MobDict, mob => mob.id);
        Index(listElite, EliteDict, elite => elite.id);
        Index(listBoss, BossDict, boss => boss.id);
        Index(listEnemySkill, EnemySkillDict, skill => skill.id);
    }

    public bool GetMob(int id, [NotNullWhen(true)] out Mob? mob) => MobDict.TryGetValue(id, out mob);

    public bool GetElite(int id, [NotNullWhen(true)] out Elite? elite) => EliteDict.TryGetValue(id, out elite);

    public bool GetBoss(int id, [NotNullWhen(true)] out Boss? boss) => BossDict.TryGetValue(id, out boss);

    public bool GetEnemySkill(int id, [NotNullWhen(true)] out EnemySkill? skill) =>
        EnemySkillDict.TryGetValue(id, out skill);

    /// <summary>The mob, else the elite, else the boss with this id.</summary>
    public EnemyKind? Find(int id) =>
        MobDict.GetValueOrDefault(id) ?? (EnemyKind?)EliteDict.GetValueOrDefault(id) ?? BossDict.GetValueOrDefault(id);

    private static void Index<T>(List<T>? rows, Dictionary<int, T> index, Func<T, int> idOf)
    {
        index.Clear();
        foreach (var row in rows ?? [])
            index[idOf(row)] = row;
    }
}

/// <summary>The envelope that the "enemy" table arrives in.</summary>
public sealed class DataEnemyResponse
{
    public int errorCode;
    public DataEnemy data = new();
}

/// <summary>The payload of <see cref="DataEnemyResponse"/>.</summary>
public sealed class DataEnemy
{
    [JsonProperty("config")]
    public Enemy enemy = new();
}
