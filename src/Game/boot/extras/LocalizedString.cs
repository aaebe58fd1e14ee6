namespace kwb;

/// <summary>A text of <see cref="LocalizationSystem"/>, by its key.</summary>
public readonly record struct LocalizedString(string key);
