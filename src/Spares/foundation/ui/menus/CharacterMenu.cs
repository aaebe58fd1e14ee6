namespace kwb.UI;

/// <summary>A choice of heroes.</summary>
public sealed class CharacterMenu : ToggleGroupMenu<HeroData>;
