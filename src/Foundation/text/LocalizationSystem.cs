namespace kwb;

/// <summary>The texts of what is known by a <see cref="LocalizedString"/>.</summary>
public static class LocalizationSystem
{
    /// <summary>Null for a key that has no text.</summary>
    public static string? GetLocalizedValue(string key) => LOCHelper.Has(key) ? LOCHelper.GetLOCText(key) : null;
}
