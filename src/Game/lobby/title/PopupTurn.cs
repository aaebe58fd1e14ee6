namespace kwb.TitleScreen;

/// <summary>The order of what opens by itself. Up to <see cref="Features"/>, a scene's first day waits for it.</summary>
public enum PopupTurn
{
    LevelUp,
    Chapter,
    Features,

    /// <summary>What the player has asked for himself, so that it waits for nothing but a clear screen.</summary>
    Wishes,
    Loadout,
    Guides,
    Gifts,
    Offers,
    Campaigns,
}
