namespace kwb.Pickups;

/// <summary>Makes the hero a giant for a while.</summary>
public class MushroomPickup : TonicPickup
{
    protected override void UsePickup(Node pickupper)
    {
        AudioManager.Instance.PlaySound(SoundName.Mushroom_PickUp);
        Battlefield.Hero.ActiveMushroom();
    }
}
