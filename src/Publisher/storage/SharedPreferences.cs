using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace UlmoSDK.Common;

/// <summary>Records kept in the preference store as encrypted JSON.</summary>
public static class SharedPreferences
{
    private static StringEncryptor? _encryptor;

    private static StringEncryptor Encryptor =>
        _encryptor ??= new(
            Encoding.UTF8.GetBytes(Ulmo.Settings.Storage.DataKey),
            Encoding.UTF8.GetBytes(Ulmo.Settings.Storage.DataIV)
        );

    public static void SaveData<T>(string key, T data)
    {
        UlmoLog.Log(" >> SharedPreferences :: Save SP :: decrypt data : " + key);
        Prefs.Player.SetString(key, Encryptor.Encrypt(JsonConvert.SerializeObject(data)));
        Prefs.Save();
    }

    /// <summary>A value that does not decrypt is tried as plain JSON; failing that it counts as absent.</summary>
    public static bool TryLoadData<T>(string key, out T? data)
    {
        data = default;
        if (!Prefs.Player.Has(key))
            return false;

        var stored = Prefs.Player.GetString(key);
        if (TryRead(() => Encryptor.Decrypt(stored), out data))
        {
            UlmoLog.Log(" >> SharedPreferences :: Load SP :: decrypt data : " + key);
            return true;
        }
        UlmoLog.Log("Failed to decrypt data : " + key);
        return TryRead(() => stored, out data);
    }

    private static bool TryRead<T>(Func<string> json, out T? data)
    {
        try
        {
            data = JsonConvert.DeserializeObject<T>(json());
            return true;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException)
        {
            data = default;
            return false;
        }
    }

    // Nothing in the game calls what follows.

    public static void DeleteKey(string key)
    {
        UlmoLog.Log(" >> SharedPreferences :: Delete :: " + key);
        Prefs.Player.Delete(key);
    }
}
