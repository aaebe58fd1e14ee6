namespace kwb.TitleScreen;

/// <summary>The order of what opens by itself. Up to <see cref="Features"/>, a scene's first day waits for it.</summary>
public enum PopupTurn
{
    LevelUp,
    Chapter,
    Features,
    Loadout,
    Guides,
    Gifts,
    Offers,
    Campaigns,
}
