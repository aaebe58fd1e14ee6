namespace Duskmere.Server;

internal static class DiscountPeriods
{
    /// <summary>The day, week or month that holds a time.</summary>
    public static Period PeriodAt(this TypeDailyDiscount kind, long time) =>
        kind switch
        {
            TypeDailyDiscount.Daily => Period.Day(time),
            TypeDailyDiscount.Weekly => Period.Week(time),
            _ => Period.Month(time),
        };
}
