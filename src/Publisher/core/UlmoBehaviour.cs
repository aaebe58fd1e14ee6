namespace UlmoSDK.Core;

/// <summary>The object behind <see cref="Ulmo"/>: starts the SDK from its packaged settings and switches its environment.</summary>
public sealed partial class UlmoBehaviour : Singleton<UlmoBehaviour>
{
    private const string FirstRunKey = "UlmoFirstRunVisitedFlag";

    private UlmoSettings? _settings;
    private bool isIdFileChecked;
    private UlmoConfiguration? _configuration;
    private DeviceType deviceType;
    private string? locale;

    /// <summary>True on the first start after installation, and on the first with another server.</summary>
    public bool IsFirstRun { get; private set; }

    private CoreSettings Core => GetSettings().Core;

    public void Initialize()
    {
        _configuration = new UlmoConfiguration(AppInfo.ProductName, AppInfo.Version);
        LoadSettings();
        InitDeviceType();
        InitializeWebLayers();

        IsFirstRun = !(SharedPreferences.TryLoadData(FirstRunKey, out bool visited) && visited);
        if (IsFirstRun)
            SharedPreferences.SaveData(FirstRunKey, true);

        UlmoLog.LogWarning(" ##### Ulmo SDK Initialized #####");
        _ = UlmoTimeScheduler.Instance;
    }

    public UlmoSettings LoadSettings()
    {
        _settings = UlmoSettings.Load();
        Core.Initialize();
        UlmoLog.Log(
            $"- Ulmo Settings --------------\n {Core.Env}\n {Core.AppIdentifier}\n {Core.AuthenticationHost}\n{new string('-', 30)}"
        );
        return _settings;
    }

    public void ChangeEnv(UlmoEnv targetEnv)
    {
        Core.Initialize(targetEnv);
        InitializeWebLayers();
    }

    /// <summary>Loads the settings when they are asked for before <see cref="Initialize"/>.</summary>
    public UlmoSettings GetSettings() => _settings ?? LoadSettings();

    public UlmoEnv GetCurrentEnv() => Core.Env;

    public string GetAppVersion() => _configuration?.AppVersion ?? "0.0.0";

    public bool IsSupportOfflineMode() => Core.OfflineMode;

    /// <summary>The id under which the guest account is known; each environment keeps its own copy.</summary>
    public string GetDeviceUniqueIdentifier()
    {
        var key = UlmoSecurePrefKeys.DeviceUniqueIdKey;
        var id = SecurePrefs.GetString(key, "");
        // A damaged copy may still decrypt, to the id of a stranger.
        if (!Guid.TryParse(id, out _))
            SecurePrefs.SetString(key, id = Device.Id);
        else if (!isIdFileChecked)
            // Each of the two copies mends the other: with both gone, the player would be a stranger.
            Device.IdOr(id);
        isIdFileChecked = true;
        return id;
    }

    /// <summary>The publisher's services know this game by one device type, whatever it runs on.</summary>
    public void InitDeviceType() => deviceType = DeviceType.Android;

    public DeviceType GetDeviceType()
    {
        if (deviceType == DeviceType.None)
            InitDeviceType();
        return deviceType;
    }

    public string GetDeviceModel() => Device.Model is { Length: > 0 } model ? model : "Unknown";

    public string GetLocale() => locale ??= Device.Culture.Name;

    public string GetLanguage() => Device.LanguageCode.ToUpperInvariant();

    public string GetCountry() => Device.Region;

    public string GetTimeOffset() =>
        (Device.UtcOffset < TimeSpan.Zero ? "-" : "+") + Device.UtcOffset.ToString(@"hh\:mm");

    public string GetRefreshToken() => UlmoDataStorage.RefreshToken;

    private void InitializeWebLayers()
    {
        UlmoWebRequest.Instance?.Initialize(Core);
        if (Core.EnableExternalUserId)
            UlmoSDK.Common.UlmoSignedWebRequest.Instance?.Initialize(Core);
    }
}
