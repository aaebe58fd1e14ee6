/*
 * Adds gems to the battle's pickups and updates their counter, announced by the same event as
 * wood.
 */
namespace kwb.Pickups;

/// <summary>A gem for the player's profile.</summary>
public class DiamondPickup : ResourcePickup
{
    protected override string Notification => WoodPickup.WoodPickupEvent;

    protected override void Grant(PlayerController hero)
    {
        BattlePickups.Add(ItemIds.Gem, amount);
        GameController.instance.topUI?.UpdateGemText();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Undoes any scale left from before.
        Node.LocalScale = Vector2.One;
    }
}
