namespace kwb;

/// <summary>A weapon that chases enemies, the faster the higher the summons' attack speed.</summary>
public sealed class SeekerWeapon : WeaponSummon
{
    public SeekEnemy seeker = null!;
    public float baseAcceleration;

    protected override void Init()
    {
        Watch(summonAtkSpdMod, Tune);
        Tune();
    }

    private void Tune() => seeker.acceleration = summonAtkSpdMod.Modify(baseAcceleration);
}
