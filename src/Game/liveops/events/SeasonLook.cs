namespace kwb.UI.LiveOpsLottery;

/// <summary>What sets one kind of season apart on its screens.</summary>
/// <param name="EventName">For analytics, and the stem of its text keys.</param>
public sealed record SeasonLook(EventLiveOpsType Type, string EventName, Tone Tone)
{
    public static readonly SeasonLook Autumn = new(EventLiveOpsType.Autumn, "AUTUMN", Tone.Accent),
        Bingo = new(EventLiveOpsType.Lottery, "BINGO", Tone.Pink),
        Turkey = new(EventLiveOpsType.Turkey, "TURKEY_HUNTING", Tone.Teal);

    public string Window => $"LiveOps/Window_{Type}";
    public string Banner => $"LiveOps/Banner_{(int)Type}";
    public string Emblem => $"LiveOps/icon_events_liveops_{(int)Type}";

    public static SeasonLook Of(EventLiveOpsType type) =>
        type switch
        {
            EventLiveOpsType.Lottery => Bingo,
            EventLiveOpsType.Turkey => Turkey,
            _ => Autumn,
        };

    public string Key(string part) => $"SEASON_{EventName}_{part}";
}
