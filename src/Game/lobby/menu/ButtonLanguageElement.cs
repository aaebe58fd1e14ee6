namespace kwb;

/// <summary>The button of one language: a click loads its texts and announces the change.</summary>
public sealed class ButtonLanguageElement : Component
{
    public const string ChangeLangue = LOCHelper.LanguageChanged;

    public LanguageType languageType;

    /// <summary>The looks of the current language and of any other.</summary>
    public Node yellow = null!,
        gray = null!;
    public Label _name = null!;
    public Button _btnLanguageBtn = null!;

    private Language Language => Language.All[(int)languageType];

    /// <summary>The server's entry for this language; null if it is not served.</summary>
    public ConfigData? DataFile =>
        GameDataManager.gameVersionData?.configDatas?.Find(entry => entry.name == Language.DataName);

    public void InitData()
    {
        _name.Style = _name.Style with { Script = LanguageFontData.Packaged.NationLanguageDataByType(languageType) };
        _name.Text = Language.OwnName;
        var isCurrent = LOCHelper.GetCurrentLanguage() == Enum.GetName(languageType);
        yellow.SetActive(isCurrent);
        gray.SetActive(!isCurrent);
    }

    public void ChangeLanguage()
    {
        InitData();
        // Storing a language that cannot be loaded would stop the next start.
        if (DataFile is not { } file)
            return;
        LOCHelper.Choose(Language);
        if (ReadKept(file) is { } kept)
            Apply(kept);
        else
            Protocol_Set.Protocol_GetGameConfig_Request<LanguageDatas>(file, Apply, null);
    }

    public void LoadBtnLanguage() => this.PostNotification(ChangeLangue);

    protected override void OnCreate() => _btnLanguageBtn.AddListener(ChangeLanguage);

    protected override void OnEnable() => InitData();

    protected override void OnFrame() => InitData();

    private static LanguageDatas? ReadKept(ConfigData file)
    {
        if (DataFileCache.Find(file) is not { } json)
            return null;
        try
        {
            return WireJson.Read<LanguageDatas>(json) is { data: not null } kept ? kept : null;
        }
        catch (Newtonsoft.Json.JsonException exception)
        {
            Log.Warning(exception.Message);
            return null;
        }
    }

    private void Apply(LanguageDatas loaded)
    {
        // The player may have chosen again while the file was on its way.
        if (LOCHelper.Current != Language)
            return;
        GameDataManager.languageDatas = loaded.data;
        LOCHelper.BuildLanguageCache(loaded.data?.data);
        LoadBtnLanguage();
    }
}
