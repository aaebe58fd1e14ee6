using System.Security.Cryptography;
using System.Text;

namespace kwb.Data;

/// <summary>Hashes of UTF-8 text as lower-case hexadecimal, the form in which they travel.</summary>
public static class Digest
{
    /// <summary>For telling files apart; not for secrets.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static string Sha256(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
