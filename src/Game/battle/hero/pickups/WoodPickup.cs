namespace kwb.Pickups;

/// <summary>A log to build with.</summary>
public class WoodPickup : ResourcePickup
{
    public const string WoodPickupEvent = "WoodXPPickup.WoodPickupEvent";

    /// <summary>The tutorial's arrow points at it. Set it after showing the pickup.</summary>
    [Transient]
    public bool isWoodTutorial;

    protected override string Notification => WoodPickupEvent;

    protected override void Grant(PlayerController hero)
    {
        // Dawn lists what was picked up. What lies about by day is built with before the night.
        if (LevelManager.Current is not { nightMode: false })
            BattlePickups.Add(ItemIds.Wood, amount);
        hero.playerWood.GainWood(amount);
        DamagePopupFactory.SharedInstance.SpawnDamagePopup(DamagePopupFactory.Wood, hero.Position, $"+{amount}");
    }

    protected override void UsePickup(Node pickupper)
    {
        base.UsePickup(pickupper);
        LevelManager.Current?.SaveBattleData();
        GameController.instance.battleTutorial?.TutorialOnWoodCollected();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (Node.LocalScale, isWoodTutorial) = (Vector2.One, false);
    }
}
