namespace kwb.Player;

/// <summary>The hero's experience and in-run level. Levels are gained one at a time, twice a second at most.</summary>
public class PlayerXP : Component
{
    private const float checkInterval = 0.5f;

    /// <summary>With the new total.</summary>
    public Signal<float> OnXPChanged = new();
    public Signal<int> OnLevelChanged = new();

    private float timer;

    public StatMod xpMultiplier { get; } = new();
    public float totalXP { get; private set; }
    public int level { get; private set; } = 1;

    public bool isMaxLevel => level > LastLevel;

    /// <summary>The total that completes the present level.</summary>
    public float xpToLevel => TotalToComplete(Math.Max(ShownLevel, 1));
    public float prevExpToLevel => TotalToComplete(ShownLevel - 1);
    public float currentExpInLevel => totalXP - prevExpToLevel;
    public float currentExpToNextLevel => xpToLevel - prevExpToLevel;

    private float fraction;

    private static List<TownModLevelUpData> Levels => GameDataManager.townModeDataConfigs?.levelUpConfig ?? [];

    /// <summary>The last level that experience can complete.</summary>
    private static int LastLevel => Levels.Count - 1;

    private int ShownLevel => isMaxLevel ? LastLevel - 1 : level;

    /// <summary>What is left over goes to the next gain, or a bonus of a third would be lost on the smallest orbs.</summary>
    public void GainXP(float amount)
    {
        if (isMaxLevel)
            return;
        if (amount > 0)
        {
            amount = xpMultiplier.ModifyMultiplier(GameController.instance.multipleBioFuelValue * amount);
            if (TownModManager.Instance is { isEnableTownMod: true } mods)
                amount *= mods.player_xp_multi;
        }
        var whole = MathF.Round(amount + fraction);
        fraction += amount - whole;
        SetXP(totalXP + whole);
    }

    public void SetXP(float exp) => OnXPChanged.Invoke(totalXP = exp);

    /// <summary>Restores a level; it does not count as gained.</summary>
    public void SetLevel(int level)
    {
        this.level = level;
        OnXPChanged.Invoke(totalXP);
    }

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (timer < checkInterval)
            return;
        timer = 0;
        if (!isMaxLevel && totalXP >= xpToLevel)
            OnLevelChanged.Invoke(++level);
    }

    private static float TotalToComplete(int level) =>
        level >= 1 && level <= Levels.Count ? Levels[level - 1].expSum : 0;

    // Nothing in the game calls what follows.

    /// <summary>Does nothing: only experience raises the level.</summary>
    public void LevelUp() { }
}
