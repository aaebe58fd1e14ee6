namespace kwb;

/// <summary>What the press of a button takes. <see cref="Selectable.Cost"/> names it, a currency by the path of its icon.</summary>
public static class Payment
{
    public const string Nothing = nameof(Nothing),
        Video = VideoMark.Video,
        Money = nameof(Money),
        Wood = "Icons/Wood",
        Chest = nameof(Chest),
        Day = nameof(Day);

    public static bool IsPrice(string? cost) => cost is not (null or Nothing or Video);
}
