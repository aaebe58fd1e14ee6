namespace kwb;

/// <summary>The grades of chest.</summary>
public enum ChestDropType
{
    None,
    Silver,
    Gold,
    Platinum,
}
