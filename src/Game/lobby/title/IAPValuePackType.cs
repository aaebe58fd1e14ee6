namespace kwb.UI;

/// <summary>The three timed packs that have a button in the lobby.</summary>
public enum IAPValuePackType
{
    CombatCare = 1,
    Eqpt = 2,
    Adventure = 3,
}
