namespace kwb.Pickups;

/// <summary>Gold, wood or gems: a drop that is also swept in at the end of the wave, and totalled for the end screens.</summary>
public abstract class ResourcePickup : Pickup
{
    public int amount;

    /// <summary>Shows the amount, if there is one.</summary>
    public WorldText? valueRewardWood;

    protected override bool ReportsSpawn => false;

    /// <summary>The item id, which as text is also the preference that holds the battle's total.</summary>
    protected abstract int ItemId { get; }
    protected abstract string Notification { get; }

    /// <summary>Dawn lists it among what was picked up.</summary>
    protected virtual bool IsOfTheNight => true;
    protected virtual SoundName Sound => SoundName.EXP_Pick_Up;

    public void SetValueRewardWood(int value)
    {
        amount = value;
        valueRewardWood?.Text = $"+{value}";
    }

    protected abstract void Grant(PlayerController hero);

    protected override void UsePickup(Node pickupper)
    {
        ExpAutoSpawner.listResources.Remove(this);
        UsePickupFake(pickupper);
    }

    protected override void UsePickupFake(Node pickupper)
    {
        if (HeroOf(pickupper) is { } hero)
        {
            AudioManager.Instance.PlaySoundAt(Sound, Position);
            if (IsOfTheNight)
                BattlePickups.Add(ItemId, amount);
            Grant(hero);
        }
        this.PostNotification(Notification);
    }
}
