using System.Globalization;

namespace UlmoSDK.Common;

/// <summary>A protected store of texts. Numbers and switches are kept as texts in the invariant format.</summary>
public interface ISecurePrefsHandler
{
    void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    int GetInt(string key, int defaultValue) =>
        int.TryParse(GetString(key, ""), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    float GetFloat(string key, float defaultValue) =>
        float.TryParse(GetString(key, ""), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    void SetString(string key, string value);

    string GetString(string key, string defaultValue);

    void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    bool GetBool(string key, bool defaultValue) => GetInt(key, defaultValue ? 1 : 0) != 0;

    void DeleteKey(string key);

    void DeleteAll();

    bool HasKey(string key);
}
