namespace kwb.Tracking;

/// <summary>The fixed offers, as analytics knows them.</summary>
public enum IAM_ID
{
    FIRST_PURCHASE,
    RESTORRE_PURCHASE,
    MONTHLY_CARD,
    STARTER_PACK,
    GROWTH_FUND,
    NEC_GOLD,
    NEC_GEM,
    NEC_DESIGN,
}

/// <summary>A new player's way from the login to the end of a battle.</summary>
public enum FUNNEL_DEFAULT_STEP
{
    LOGIN,
    LOBBY,
    GAME_ENTER,
    GAME_FINISH,
}
