namespace kwb.RuneSystem;

/// <summary>The next building level costs nothing. It is kept in the preferences, so that a restart neither loses nor renews it.</summary>
public sealed class TownModFreeBuildRune : TownModRune
{
    private const string ActiveKey = "TownModFreeBuildRune_Active",
        UsedKey = "TownModFreeBuildRune_Used";

    public static bool Active
    {
        get => BattlePrefs.GetInt(ActiveKey) == 1;
        set => BattlePrefs.SetInt(ActiveKey, value ? 1 : 0);
    }

    public static bool Used
    {
        get => BattlePrefs.GetInt(UsedKey) == 1;
        set => BattlePrefs.SetInt(UsedKey, value ? 1 : 0);
    }

    public override float? Memory
    {
        get => Active ? 1 : 0;
        set => (Active, Used) = (value > 0, value == 0);
    }

    public override bool IsSpent => !Town.IsNextBuildFree;

    public static void Forget() => Active = Used = false;

    protected override void Init(float x, float y)
    {
        if (!IsRestoring)
            (Active, Used) = (true, false);
        if (Town.IsNextBuildFree)
            Level.UpgradePriceValue();
        Undo(Forget);
    }
}
