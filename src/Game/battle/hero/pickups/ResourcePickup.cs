namespace kwb.Pickups;

/// <summary>Gold, wood or gems: a drop that is also swept in at the end of the wave, and totalled for the end screens.</summary>
public abstract class ResourcePickup : Pickup
{
    public int amount;

    /// <summary>Shows the amount, if there is one.</summary>
    public WorldText? valueRewardWood;

    protected override bool ReportsSpawn => false;

    protected abstract string Notification { get; }
    protected virtual SoundName Sound => SoundName.EXP_Pick_Up;

    public void SetValueRewardWood(int value)
    {
        amount = value;
        valueRewardWood?.Text = $"+{value}";
    }

    /// <summary>Gives it to the hero, and counts it among what was picked up.</summary>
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
            Grant(hero);
        }
        this.PostNotification(Notification);
    }
}
