namespace kwb.Pickups;

/// <summary>A reward that is only shown: it lies for a moment and flies to the hero by itself.</summary>
public class RewardPickup : Pickup
{
    /// <summary>Equipment lies twice as long.</summary>
    public bool checkEquipmentDropE;

    protected override bool ReportsSpawn => false;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            return;
        this.StartDelayMethod(checkEquipmentDropE ? 1 : 0.5f, () => OnPickup(Battlefield.Hero.pickupRange, false));
        checkEquipmentDropE = false;
    }
}
