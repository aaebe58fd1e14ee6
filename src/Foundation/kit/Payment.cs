namespace kwb;

/// <summary>What the press of a button takes. <see cref="Selectable.Cost"/> names it, a currency by the path of its icon.</summary>
public static class Payment
{
    public const string Nothing = nameof(Nothing),
        Video = VideoMark.Video,
        Money = nameof(Money),
        Wood = "Icons/Wood";

    /// <summary>Good for many things, so the player may be saving it. A key or a ticket is for one.</summary>
    private static readonly string[] Savings =
    [
        Money,
        Wood,
        Theme.IconOf(ResourceType.Gold),
        Theme.IconOf(ResourceType.Gem),
    ];

    public static bool IsPrice(string? cost) => cost is not (null or Nothing or Video);

    public static bool IsDear(string? cost) => Savings.Contains(cost);
}
