namespace kwb;

/// <summary>The kinds of tower and dojo. The value is the kind's <c>buildingID</c> in the building table.</summary>
public enum ACTIVE_BUILDING_TYPE
{
    NONE = 0,
    ROCKET_TOWER = 2,
    MACHETTE_DOJO = 5,
    CROSSBOW_DOJO = 6,
    SHOTGUN_DOJO = 7,
    ACID_TOWER = 8,
    SOUNDWAVE_DOJO = 9,
    LIGHTNING_TOWER = 10,
    PLASMA_DOJO = 11,
    LASERBEAM_DOJO = 12,
    DRILL_DOJO = 14,
    NUCLEAR_TOWER = 16,
    FLAMETHORWER_DOJO = 17,
    SPIKE_TOWER = 18,
    WRESTLER_DOJO = 19,
    NANOSHIELD_TOWER = 20,
    DEATHRAY_TOWER = 22,
    SHINOBI_DOJO = 23,
    PLASMA_TOWER = 24,
    EXPLOSIVE_DOJO = 25,
    ICESHATTER_DOJO = 26,
    BURIAL_DOJO = 27,
    ARROW_TOWER = 29,
    MAIN_BASE_ARROW = 30,
}
