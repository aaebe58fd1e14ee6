namespace kwb;

/// <summary>A won chest that lies on the map until the hero carries it to the keep's yard.</summary>
public class ChestDropPickup : Pickup
{
    public ChestDropType chestType;
    public Node glowEffect = null!;

    private static BuildingMainBase Keep => MapInitializer.instance.levelManager.mainBuilding;

    protected override void UsePickup(Node pickupper)
    {
        Keep.chestDropPickupsAvaliable.Remove(this);
        Join(Keep.chestDropPickupsPickedd);
        Keep.UpdateChestByPicked();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        glowEffect.Show();
        Join(Keep.chestDropPickupsAvaliable);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        glowEffect.Hide();
    }

    private void Join(List<ChestDropPickup> chests)
    {
        if (!chests.Contains(this))
            chests.Add(this);
    }
}
