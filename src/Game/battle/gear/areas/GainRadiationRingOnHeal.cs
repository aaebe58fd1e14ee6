namespace kwb.Equipment;

/// <summary>Every heal of the hero is also a damaging pulse, whose kills are nobody's.</summary>
public class GainRadiationRingOnHeal : Rune
{
    public float radius = 3;
    public Node? radiatorRingObject;

    /// <summary>A multiple of the amount healed.</summary>
    public float damageMultiple = 16;

    protected override void Init() => Listen(playerHealth.onHeal, PulseHP);

    private void PulseHP(float hp)
    {
        if (radiatorRingObject is null)
            return;
        var damage = player.radiationBuffDamage * damageMultiple * hp;
        Pulse(radiatorRingObject, Sized(radius) * player.radiationBuffRange, enemy => enemy.enemyHealth.Hurt(-damage));
    }
}
