namespace kwb.Pickups;

/// <summary>Something that does the hero good at once. A fallen one leaves it lying until he has risen.</summary>
public abstract class TonicPickup : Pickup
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (Battlefield.LivingHero is not null)
            base.OnTriggerEnter(other);
    }

    /// <summary>He may rise on the spot.</summary>
    protected override void OnTriggerStay(Collider other) => OnTriggerEnter(other);
}
