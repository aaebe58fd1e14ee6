/*
 * Heals a living hero by a share of his maximum hit points plus a flat bonus.
 */
namespace kwb.Pickups;

/// <summary>A heart.</summary>
public class HPPickup : TonicPickup
{
    /// <summary>Share of the maximum hit points that it heals.</summary>
    public float amountRate = 0.3f;

    protected override void UsePickup(Node pickupper)
    {
        // Counted even when there is no living hero to heal.
        MapInitializer.instance.numberHeart++;
        if (HeroOf(pickupper) is not { playerHealth.isDead: false } hero)
            return;
        AudioManager.Instance.PlaySound(SoundName.Recover_HP);
        hero.onPickup.Invoke();
        // With 200 maximum, a healing factor of 1 and a flat 5, it heals 65.
        hero.HealWithPopup(
            hero.playerHealth.maxHP * amountRate * hero.stats[StatType.HealingEffect].Bvalue()
                + hero.stats[StatType.MeatHeal].Tvalue(),
            Position
        );
    }
}
