namespace kwb;

/// <summary>Every <c>projectile_count</c>-th rocket is a mega rocket with these factors; a count of 0 means never.</summary>
public record struct MegaRocketModify(int projectile_count, float damage_multi, float area_multi);
