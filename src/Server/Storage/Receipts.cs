using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Duskmere.Server;

/// <summary>
/// The latest answers to requests that carry a key, so that one which arrives twice is answered twice but done once.
/// An answer may hold a token, so it is sealed with its request, of which only a hash is kept.
/// </summary>
internal sealed class Receipts(Database database)
{
    /// <summary>For each account, so that a busy player cannot push out another's.</summary>
    public const int Kept = 64;

    /// <summary>Stands for the account of a request that needs no session.</summary>
    public const int Anybody = 0;

    private const int NonceBytes = 12;
    private const int TagBytes = 16;

    /// <summary>Belongs inside the request's transaction: a change and its receipt stay or go together.</summary>
    public string Once(Call call, int account, Func<string> serve)
    {
        if (call.Header("idempotency-key") is not { Length: > 0 } key)
            return serve();
        string request = string.Join('\n', call.SessionToken, key, call.Request.Method, call.Request.Path, call.Body);
        string hash = Digest.Sha256("name\n" + request);
        using var cipher = new AesGcm(SHA256.HashData(Encoding.UTF8.GetBytes("seal\n" + request)), TagBytes);
        if (database.First("SELECT answer FROM receipts WHERE hash = $1", row => (byte[])row[0], hash) is { } receipt)
            return Unseal(cipher, receipt);

        string answer = serve();
        database.Execute(
            """
            DELETE FROM receipts WHERE id IN (SELECT id FROM receipts WHERE account = $1 ORDER BY id DESC LIMIT -1 OFFSET $2);
            INSERT INTO receipts (account, hash, answer) VALUES ($1, $3, $4)
            """,
            account,
            Kept - 1,
            hash,
            Seal(cipher, answer)
        );
        return answer;
    }

    private static byte[] Seal(AesGcm cipher, string answer)
    {
        byte[] nonce = RandomNumberGenerator.GetBytes(NonceBytes);
        byte[] tag = new byte[TagBytes];
        byte[] packed = Pack(answer);
        cipher.Encrypt(nonce, packed, packed, tag);
        return [.. nonce, .. tag, .. packed];
    }

    /// <summary>Most answers hold the whole profile, whose many items are much alike.</summary>
    private static byte[] Pack(string answer)
    {
        using var packed = new MemoryStream();
        using (var packer = new GZipStream(packed, CompressionLevel.Fastest))
            packer.Write(Encoding.UTF8.GetBytes(answer));
        return packed.ToArray();
    }

    private static string Unpack(byte[] packed)
    {
        // Older receipts hold the plain text, which begins with a bracket.
        if (packed is [(byte)'{' or (byte)'[', ..])
            return Encoding.UTF8.GetString(packed);
        using var reader = new StreamReader(
            new GZipStream(new MemoryStream(packed), CompressionMode.Decompress),
            Encoding.UTF8
        );
        return reader.ReadToEnd();
    }

    private string Unseal(AesGcm cipher, byte[] receipt)
    {
        try
        {
            byte[] packed = receipt[(NonceBytes + TagBytes)..];
            cipher.Decrypt(receipt.AsSpan(0, NonceBytes), packed, receipt.AsSpan(NonceBytes, TagBytes), packed);
            return Unpack(packed);
        }
        catch (Exception problem) when (problem is CryptographicException or ArgumentException or InvalidDataException)
        {
            throw database.Damaged(problem);
        }
    }
}
