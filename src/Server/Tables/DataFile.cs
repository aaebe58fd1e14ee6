namespace Duskmere.Server;

/// <summary>A table in its envelope. The client hashes the answer as it arrives, so the text never varies.</summary>
public sealed class DataFile(string name, string table)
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

    public string Name => name;
    public string Table => table;

    // Worked out when first asked for, which keeps the hashing out of the server's start. The answers are not kept: they
    // are as large as the tables, and few clients ask for one again.
    public string Version => field ??= Digest.Md5(table)[..8];
    public string Answer =>
        $$$"""{"{{{ErrorKey}}}":0,"data":{"name":"{{{name}}}","version":"{{{Version}}}","config":{{{table.Trim()}}}}}""";
    public string Md5 => field ??= Digest.Md5(Answer);

    private string ErrorKey => CamelCased.Contains(name) ? "errorCode" : "error_code";
}
