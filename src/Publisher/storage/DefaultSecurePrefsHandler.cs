using System.Security.Cryptography;
using System.Text;

namespace UlmoSDK.Common;

/// <summary>Secure preferences inside the plain store: names and values are encrypted under a key derived from a pass phrase.</summary>
public sealed class DefaultSecurePrefsHandler(StorageSettings settings) : ISecurePrefsHandler
{
    private const int ValueSaltBytes = 32;
    private const int KeyBytes = 32;
    private const int Iterations = 1000;

    private readonly byte[] nameSalt = Encoding.UTF8.GetBytes(settings.NameSalt);

    public void SetString(string key, string value)
    {
        if (Encrypt(key, isKey: true) is { } name && Encrypt(value, isKey: false) is { } stored)
            Prefs.Machine.SetString(name, stored);
    }

    public string GetString(string key, string defaultValue) =>
        (StoredName(key) is { } name ? Decrypt(Prefs.Machine.GetString(name)) : null) ?? defaultValue;

    public bool HasKey(string key) => StoredName(key) is not null;

    public void DeleteKey(string key)
    {
        if (StoredName(key) is { } name)
            Prefs.Machine.Delete(name);
    }

    /// <summary>Deletes this handler's entries only, known by the salt that their names begin with.</summary>
    public void DeleteAll()
    {
        // Whole groups of three bytes read the same in Base64 whatever follows them.
        var prefix = Convert.ToBase64String(nameSalt, 0, nameSalt.Length / 3 * 3);
        foreach (
            var name in Prefs.Machine.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).ToList()
        )
            Prefs.Machine.Delete(name);
    }

    /// <summary>Base64 of the salt and the cipher, or null on failure. A name always gives the same text.</summary>
    public string? Encrypt(string text, bool isKey)
    {
        try
        {
            var salt = isKey ? nameSalt : RandomNumberGenerator.GetBytes(ValueSaltBytes);
            return Convert.ToBase64String([.. salt, .. EncryptorFor(salt).EncryptToBytes(text)]);
        }
        catch (Exception error) when (error is CryptographicException or ArgumentException)
        {
            Log.Warning("Encryption failed: " + error.Message);
            return null;
        }
    }

    /// <summary>A stored value's text, or null when it is damaged.</summary>
    public string? Decrypt(string text)
    {
        try
        {
            var bytes = Convert.FromBase64String(text);
            return EncryptorFor(bytes[..ValueSaltBytes]).DecryptBytes(bytes.AsSpan(ValueSaltBytes));
        }
        catch (Exception error) when (error is CryptographicException or ArgumentException or FormatException)
        {
            Log.Warning("Decryption failed: " + error.Message);
            return null;
        }
    }

    private string? StoredName(string key) =>
        Encrypt(key, isKey: true) is { } name && Prefs.Machine.Has(name) ? name : null;

    private StringEncryptor EncryptorFor(byte[] salt) =>
        new(
            Rfc2898DeriveBytes.Pbkdf2(settings.PassPhrase, salt, Iterations, HashAlgorithmName.SHA1, KeyBytes),
            Encoding.UTF8.GetBytes(settings.PrefsIV)
        );

    // Nothing in the game calls what follows.

    public void Save() => Prefs.Save();
}
