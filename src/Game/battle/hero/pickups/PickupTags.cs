namespace kwb.Pickups;

/// <summary>The pool tags of the pickups that enemies, crates and chests drop.</summary>
public static class PickupTags
{
    public const string Wood = "SmallWoodPickUp";
    public const string Gem = "PF_DiamondPickUp";
    public const string Gold = "PF_GoldXPPickup";
    public const string Experience = "SmallXP";

    /// <summary>The path of the coin's template, for those who make copies of their own.</summary>
    public const string UnpooledGold = "Prefab/" + Gold;
}
