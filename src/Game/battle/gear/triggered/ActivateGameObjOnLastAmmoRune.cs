namespace kwb.RuneSystem;

/// <summary>Sets off a damaging area around the hero when the magazine runs empty.</summary>
public class ActivateGameObjOnLastAmmoRune : Rune
{
    public float percentBulletDamagePerLevel;
    public Harmful harm = null!;

    /// <summary>Seconds.</summary>
    public float delayAfterLastAmmo;

    protected override void Init() => Listen(player.ammo.OnAmmoChanged, OnAmmoChanged);

    private void OnAmmoChanged(int count)
    {
        if (count == 0)
            After(delayAfterLastAmmo, SetOff);
    }

    private void SetOff()
    {
        harm.damageAmount = MathF.Floor(percentBulletDamagePerLevel * player.GetOwnerBaseDamage() * level);
        harm.ai_owner = player;
        harm.Node.Show();
    }
}
