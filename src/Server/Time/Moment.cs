namespace Duskmere.Server;

/// <summary>
/// A stored time in Unix seconds, 0 for never. It moves back with a clock that is put back, so a wait or an offer has as
/// long to run as it had. Every time that a player's state counts from or to is one of these.
/// </summary>
[JsonConverter(typeof(AsNumber))]
public sealed class Moment(long seconds = 0) : IStoredTime
{
    public long Seconds { get; private set; } = seconds;

    public bool IsSet => Seconds != 0;

    public static implicit operator Moment(long seconds) => new(seconds);

    public static implicit operator long(Moment moment) => moment.Seconds;

    void IStoredTime.PullBack(long by, long now) => Seconds -= IsSet ? by : 0;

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
