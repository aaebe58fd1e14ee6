using System.Security.Cryptography;
using System.Text;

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

    // Half as large as the string. A third of all tables are texts in languages that the player does not read.
    private readonly byte[] bytes = Encoding.UTF8.GetBytes(table.Trim());

    public string Name => name;
    public string Table => Encoding.UTF8.GetString(bytes);

    // Worked out when first asked for, which keeps the hashing out of the server's start. The answers are not kept: they
    // are as large as the tables, and few clients ask for one again.
    public string Version => field ??= Hash(bytes)[..8];
    public string Answer => Head + Table + Tail;
    public string Md5 => field ??= Hash(Encoding.UTF8.GetBytes(Head), bytes, Encoding.UTF8.GetBytes(Tail));

    private string Head => $$"""{"{{ErrorKey}}":0,"data":{"name":"{{name}}","version":"{{Version}}","config":""";
    private static string Tail => "}}";

    private string ErrorKey => CamelCased.Contains(name) ? "errorCode" : "error_code";

    private static string Hash(params ReadOnlySpan<byte[]> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (byte[] part in parts)
            hash.AppendData(part);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
