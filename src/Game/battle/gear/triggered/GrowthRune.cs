namespace kwb.RuneSystem;

/// <summary>Drops a heart every so many levels, and adds to the multiplier layer of the hero's experience.</summary>
public class GrowthRune : Rune
{
    private const int PoolSize = 100;
    private const float DropDelay = 0.1f;

    public float xpMultiplierPerLevel;
    public int levelPerHPDrop = 1;
    public Node hpPrefab = null!;

    protected override void Init()
    {
        OP.AddObject(hpPrefab.Name, hpPrefab, PoolSize);
        var (experience, share) = (player.playerXP.xpMultiplier, xpMultiplierPerLevel * level);
        experience.AddMultiplierBonus(share);
        Undo(() => experience.AddMultiplierBonus(-share));
        Listen(player.playerXP.OnLevelChanged, OnLevelChanged);
    }

    private void OnLevelChanged(int heroLevel)
    {
        if (levelPerHPDrop > 0 && heroLevel % levelPerHPDrop == 0)
            After(DropDelay, () => OP.Spawn(hpPrefab.Name, Position));
    }
}
