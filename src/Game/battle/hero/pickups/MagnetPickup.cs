/*
 * Sends experience pickups flying to the collector; MagnetGoldPickup reuses Attract with a wider
 * choice.
 */
namespace kwb.Pickups;

/// <summary>Draws in all the experience on the map.</summary>
public class MagnetPickup : Pickup
{
    protected override void UsePickup(Node pickupper)
    {
        MapInitializer.instance.numberMagnet++;
        Attract(pickupper, static pickup => pickup is XPPickup);
    }

    protected static void Attract(Node collector, Predicate<Pickup> isDrawn)
    {
        AudioManager.Instance.PlaySound(SoundName.Magnet_Pick_Up);
        Battlefield.Hero.ShowVFXMagnet();
        // The true marks a magnet's pull, which also takes over flights already begun.
        foreach (var pickup in Scene.FindAll<Pickup>().FindAll(isDrawn))
            pickup.OnPickup(collector, true);
    }
}
