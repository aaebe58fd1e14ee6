namespace Duskmere.Server;

/// <summary>
/// A stored time in Unix seconds, 0 for never. It moves back with a clock that is put back, so a wait or an offer has as
/// long to run as it had. Every time that a player's state counts from or waits for is one of these; the end of
/// something that he owns is a plain number, which no clock takes from him.
/// </summary>
[JsonConverter(typeof(AsNumber))]
public sealed class Moment(long seconds = 0)
{
    public long Seconds { get; private set; } = seconds;

    public bool IsSet => Seconds != 0;

    public static implicit operator Moment(long seconds) => new(seconds);

    public static implicit operator long(Moment moment) => moment.Seconds;

    public void PullBack(long by) => Seconds -= IsSet ? by : 0;

    /// <summary>The clock is back at the furthest that it has been: what grew until then does not grow again.</summary>
    public void CatchUp(long furthest, long now) =>
        Seconds = IsSet && Seconds <= now ? Math.Max(Seconds, furthest) : Seconds;

    private sealed class AsNumber : JsonConverter<Moment>
    {
        public override void WriteJson(JsonWriter writer, Moment? value, JsonSerializer serializer) =>
            writer.WriteValue(value?.Seconds ?? 0);

        public override Moment ReadJson(
            JsonReader reader,
            Type type,
            Moment? old,
            bool hasOld,
            JsonSerializer serializer
        ) => serializer.Deserialize<long>(reader);
    }
}
