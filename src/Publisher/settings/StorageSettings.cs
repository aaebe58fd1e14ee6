namespace UlmoSDK.Core;

/// <summary>Keys of the SDK's stored data. What was stored under one set cannot be read under another.</summary>
public sealed class StorageSettings
{
    /// <summary>AES key and IV of the login record, 16 ASCII characters each.</summary>
    public string DataKey = "",
        DataIV = "";

    /// <summary>Pass phrase (21 characters), salt of the names (36) and IV (16) of the secure preferences.</summary>
    public string PassPhrase = "",
        NameSalt = "",
        PrefsIV = "";
}
