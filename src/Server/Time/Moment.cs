namespace Duskmere.Server;

/// <summary>
/// A stored time in Unix seconds, 0 for never. It moves with a clock that is put back and right again, so a wait has as
/// long to run as it had, and what has grown stays (<see cref="Calendar"/> says when it may grow again). Every time that a
/// player's state counts from or waits for is one of these; the end of something that he owns is a plain number, which no
/// clock takes from him.
/// </summary>
[JsonConverter(typeof(AsNumber))]
public sealed class Moment(long seconds = 0)
{
    public long Seconds { get; private set; } = seconds;

    public bool IsSet => Seconds != 0;

    public static implicit operator Moment(long seconds) => new(seconds);

    public static implicit operator long(Moment moment) => moment.Seconds;

    public void Move(long by) => Seconds += IsSet ? by : 0;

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
