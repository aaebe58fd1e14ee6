namespace kwb;

/// <summary>A text of <see cref="LocalizationSystem"/>, by its key.</summary>
public readonly record struct LocalizedString(string key)
{
    /// <summary>Empty when there is no such key.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public string Text => key is null ? "" : LocalizationSystem.GetLocalizedValue(key) ?? "";
}
