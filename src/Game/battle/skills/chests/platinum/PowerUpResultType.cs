namespace kwb.UI;

/// <summary>A try's result as the screens get it.</summary>
public enum PowerUpResultType
{
    Fail,
    AddItem,
    RarityUp,
}
