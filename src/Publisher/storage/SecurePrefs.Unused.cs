namespace UlmoSDK.Common;

public static partial class SecurePrefs
{
    public static void SetInt(string key, int value) => Handler.SetInt(key, value);

    public static int GetInt(string key, int defaultValue) => Handler.GetInt(key, defaultValue);

    public static void SetFloat(string key, float value) => Handler.SetFloat(key, value);

    public static float GetFloat(string key, float defaultValue) => Handler.GetFloat(key, defaultValue);

    public static void SetBool(string key, bool value) => Handler.SetBool(key, value);

    public static bool GetBool(string key, bool defaultValue) => Handler.GetBool(key, defaultValue);

    public static void DeleteKey(string key) => Handler.DeleteKey(key);

    public static void DeleteAll() => Handler.DeleteAll();

    public static bool HasKey(string key) => Handler.HasKey(key);
}
