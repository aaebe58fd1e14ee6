namespace kwb;

/// <summary>What code has to know of one kind of tower or dojo. Its numbers are rows of the tables.</summary>
/// <param name="Type">Its <c>buildingID</c> in the table "building".</param>
/// <param name="Item">What the player owns and levels up.</param>
/// <param name="Skill">Its row in the table "building_skill".</param>
/// <param name="Summon">Builds what fights with that skill. A crew that carries a gun needs none.</param>
public abstract record BuildingKind(ACTIVE_BUILDING_TYPE Type, int Item, int Skill, Func<Node>? Summon)
{
    public static readonly BuildingKind[] All = [.. TowerKind.Towers, .. DojoKind.Dojos];
}
