namespace kwb;

// Help for the unlucky: weak picks earn a better offer, and lost battles earn difficulty (DDS) points that bring it sooner.
public sealed partial class TownModManager
{
    public enum END_TYPE
    {
        LOSE,
        RETRY,
        QUIT,
        WIN,
    }

    private const string LossesKey = "TOWNMOD_COUNT_LOSE",
        PointsKey = "TOWNMOD_DDS_POINT";

    /// <summary>Picks since the last that was super rare or better, and since the last of the top rarity.</summary>
    public int countEpic,
        countLegend;
    public int countRetry;

    /// <summary>The counts at which the lower rarities are no longer offered.</summary>
    public int pity_epic_threshold = 3,
        pity_legend_threshold = 7;

    /// <summary>Factor on the hero's experience.</summary>
    public float player_xp_multi = 1;

    public static int countLose
    {
        get => BattlePrefs.GetInt(LossesKey);
        set => BattlePrefs.SetInt(LossesKey, value);
    }

    public static int DDSPoint
    {
        get => BattlePrefs.GetInt(PointsKey);
        set => BattlePrefs.SetInt(PointsKey, value);
    }

    private PityConfig Pity => dataConfigs.pityConfigs;

    public void AddDDSEndPoint(END_TYPE end_type)
    {
        switch (end_type)
        {
            case END_TYPE.WIN:
                DDSPoint = countLose = 0;
                break;
            case END_TYPE.LOSE:
                DDSPoint += Pity.LosePoints.AtOrLast(countLose++);
                break;
            case END_TYPE.RETRY:
                DDSPoint += Pity.RetryPoints.AtOrLast(countRetry++);
                break;
        }
        // At once: the next try may go on in the same battle.
        UpdatePityData();
    }

    /// <summary>Points without a row of their own take the last row, not the nearest.</summary>
    public void UpdatePityData()
    {
        var row = Pity.pityConfigDatas.Find(row => row.loseCount == DDSPoint) ?? Pity.pityConfigDatas[^1];
        (pity_epic_threshold, pity_legend_threshold, player_xp_multi) = (
            row.pity_epic_threshold,
            row.pity_legend_threshold,
            row.player_xp_multi
        );
    }

    private void ResetPity()
    {
        countEpic = countLegend = countRetry = 0;
        if (Pity.Retry_pity_reset)
            DDSPoint = Enumerable.Range(0, countLose).Sum(loss => Pity.LosePoints.AtOrLast(loss));
        UpdatePityData();
    }

    private void CountPick(TownModRarity rarity)
    {
        countEpic = rarity == TownModRarity.RARE ? countEpic + 1 : 0;
        countLegend = rarity == TownModRarity.SUPER_SUPER_RARE ? 0 : countLegend + 1;
    }
}
