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

    /// <summary>It stands in the first byte, which therefore never looks like that of an older receipt.</summary>
    private const int WindowBits = 18;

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
            DELETE FROM receipts WHERE account = $1
                AND id <= (SELECT id FROM receipts WHERE account = $1 ORDER BY id DESC LIMIT 1 OFFSET $2);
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

    /// <summary>
    /// Most answers hold the whole profile, whose many items are much alike. Brotli takes little memory for it; zlib's
    /// blocks for each answer splinter the heap of every thread that ever makes one.
    /// </summary>
    internal static byte[] Pack(string answer)
    {
        byte[] plain = Encoding.UTF8.GetBytes(answer);
        byte[] packed = new byte[BrotliEncoder.GetMaxCompressedLength(plain.Length)];
        return BrotliEncoder.TryCompress(plain, packed, out int length, quality: 1, WindowBits)
            ? packed[..length]
            : throw new InvalidOperationException("The answer does not fit into the room that the packer asked for.");
    }

    /// <summary>Older receipts hold the plain text, which begins with a bracket, or gzip's packing of it.</summary>
    internal static string Unpack(byte[] packed)
    {
        using var bytes = new MemoryStream(packed);
        using Stream plain = packed switch
        {
            [(byte)'{' or (byte)'[', ..] => bytes,
            [0x1f, 0x8b, ..] => new GZipStream(bytes, CompressionMode.Decompress),
            _ => new BrotliStream(bytes, CompressionMode.Decompress),
        };
        using var reader = new StreamReader(plain, Encoding.UTF8);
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
