namespace kwb;

/// <summary>What gems are spent on in battle.</summary>
public enum GEM_SOURCE
{
    TRADER = 0,
    GEM_BUILDING = 1,
    DEMOLITION = 2,
    TOWN_MOD = 3,
}
