namespace kwb.Data;

/// <summary>The answer to /gold_mine and /play_gold_mine.</summary>
public class GoldMineDataResponse : CamelEnvelope<GoldMineData>;

/// <summary>The plays left in today's gold mine.</summary>
public class GoldMineData
{
    public int playRemain;

    /// <summary>Seconds until today's mine closes.</summary>
    public int timeEndDailyEvent;
}
