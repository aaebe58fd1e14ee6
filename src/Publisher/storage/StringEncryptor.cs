/*
 * Turns text into UTF-8 bytes, encrypts them under the constructor's key and IV and writes the
 * result as Base64; decryption runs the same steps backwards, so both sides need the same pair.
 */
using System.Security.Cryptography;
using System.Text;

namespace UlmoSDK.Common;

/// <summary>AES-CBC between a text and Base64. The IV is fixed, so equal texts encrypt alike.</summary>
public sealed class StringEncryptor(byte[] key, byte[] iv)
{
    public string Encrypt(string plainText) => Convert.ToBase64String(EncryptToBytes(plainText));

    public string Decrypt(string cipherText) => DecryptBytes(Convert.FromBase64String(cipherText));

    internal byte[] EncryptToBytes(string plainText)
    {
        using var aes = Cipher();
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), iv);
    }

    internal string DecryptBytes(ReadOnlySpan<byte> cipher)
    {
        using var aes = Cipher();
        return Encoding.UTF8.GetString(aes.DecryptCbc(cipher, iv));
    }

    private Aes Cipher()
    {
        // Made anew for each call and disposed by the caller. Only the key is set, since the IV
        // goes in with the CBC call.
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
