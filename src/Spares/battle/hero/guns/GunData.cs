namespace kwb;

/// <summary>A gun as its description panel shows it. Battles read the weapon table instead.</summary>
public sealed class GunData
{
    public LocalizedString nameStringID;
    public LocalizedString descriptionStringID;
    public float damage;

    /// <summary>Seconds between shots.</summary>
    public float shotCooldown;
    public float reloadDuration;
    public int maxAmmo;
    public int numOfProjectiles;

    public string nameString => nameStringID.Text;
    public string description => descriptionStringID.Text;
}
