namespace kwb;

/// <summary>Keeps a battle's pools of power-ups, and draws choices whose prerequisites are met.</summary>
public sealed partial class PowerupGenerator : Component
{
    private const int HighestDrawnLevel = 4;
    private const int ActiveChoicesFirst = 3;

    public static bool CanReroll;

    public PowerupPoolProfile profile = new();
    public PowerupPoolProfile devilDealProfile = new();

    private List<Powerup> devilPool = [];

    /// <summary>The latest wave whose night has given the hero one.</summary>
    private int latestWave;

    public static PowerupGenerator Instance => Scene.Sole<PowerupGenerator>()!;

    public List<Powerup> powerupPool { get; private set; } = [];
    public List<Powerup> takenPowerups { get; } = [];
    public Dictionary<string, int> powerUpLevels { get; } = [];
    public Dictionary<PowerupType, List<string>> selectedPowerUps { get; } =
        new()
        {
            [PowerupType.Active] = [],
            [PowerupType.Passive] = [],
            [PowerupType.Evo] = [],
        };

    /// <summary>Those that the hero has picked up, without what his gear brings.</summary>
    public IEnumerable<Powerup> Found => takenPowerups.Intersect(profile.powerupPool);

    /// <summary>A night that is fought again brings no second one.</summary>
    public bool IsDueTonight => LevelManager.Current.currentWave > latestWave;

    [RunShare("powerups")]
    private static RunShare Taken() => RunShare.Of<Haul>(() => Instance.Describe(), haul => Instance.Restore(haul));

    /// <summary>The hero picks one up from the ground.</summary>
    public void Take(Powerup powerup)
    {
        latestWave = LevelManager.Current.currentWave;
        RemoveFromPool(powerup);
        powerup.ApplyAndNotify(Battlefield.Hero.Node);
    }

    public List<Powerup> GetRandom(int num) => GetRandom(num, powerupPool);

    /// <summary>Distinct choices; fewer than asked for when the pool has no more that qualify.</summary>
    public List<Powerup> GetRandom(int num, List<Powerup> pool)
    {
        var candidates = pool.FindAll(powerup =>
            PrereqsMet(powerup) && powerup.level <= HighestDrawnLevel && CheckLevelChoice(powerup)
        );
        Chance.Shuffle(candidates);
        return [.. candidates.Distinct().Take(num)];
    }

    public bool PrereqsMet(Powerup powerup) =>
        powerup is { anyPrereqFulfill: true, prereqs: [var first, ..] }
            ? takenPowerups.Contains(first)
            : powerup.prereqs.TrueForAll(takenPowerups.Contains);

    public bool CheckLevelChoice(Powerup powerup) =>
        powerup.powerupType == PowerupType.Active
        || selectedPowerUps.Values.Sum(names => names.Count) >= ActiveChoicesFirst;

    /// <summary>Counts the power-up as taken, whether or not the pool held it.</summary>
    public void RemoveFromPool(Powerup powerup)
    {
        powerupPool.Remove(powerup);
        takenPowerups.Add(powerup);
    }

    // The pools are filled here already, because equipment runes take from them on the first frame.
    protected override void OnCreate()
    {
        CanReroll = false;
        if (Scene.FindAll<PowerupGenerator>().Exists(other => other != this))
        {
            Node.Destroy();
            return;
        }
        (powerupPool, devilPool) = ([.. profile.powerupPool], [.. devilDealProfile.powerupPool]);
        foreach (var powerup in powerupPool.Where(powerup => powerup.nameString != ""))
            powerUpLevels.TryAdd(powerup.nameString, 0);
    }

    private Haul Describe() =>
        new() { wave = latestWave, names = [.. Found.Select(powerup => powerup.nameStringID.key)] };

    private void Restore(Haul haul)
    {
        foreach (
            var powerup in profile.powerupPool.Where(powerup => haul.names?.Contains(powerup.nameStringID.key) == true)
        )
            Take(powerup);
        latestWave = haul.wave;
    }

    private struct Haul
    {
        public int wave;
        public List<string>? names;
    }
}
