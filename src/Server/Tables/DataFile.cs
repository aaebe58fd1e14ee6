namespace Duskmere.Server;

/// <summary>A table in its envelope. The client hashes the answer as it arrives, so the text never varies.</summary>
public sealed class DataFile
{
    private static readonly HashSet<string> CamelCased =
    [
        "evolve",
        "weapon",
        "building_weapon",
        "skill",
        "building_skill",
        "reward",
        "enemy",
    ];

    public DataFile(string name, string table)
    {
        Name = name;
        Table = table;
        Version = Digest.Md5(table)[..8];
        string errorKey = CamelCased.Contains(name) ? "errorCode" : "error_code";
        Answer =
            $$$"""{"{{{errorKey}}}":0,"data":{"name":"{{{name}}}","version":"{{{Version}}}","config":{{{table.Trim()}}}}}""";
        Md5 = Digest.Md5(Answer);
    }

    public string Name { get; }
    public string Table { get; }
    public string Version { get; }
    public string Answer { get; }
    public string Md5 { get; }
}
