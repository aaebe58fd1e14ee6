using System.Globalization;

namespace kwb.Data;

/// <summary>Writes a rarity as the digits of its number, in quotes; reads that, a plain number or a name.</summary>
public sealed class RarityConverter : JsonConverter<Rarity>
{
    public override void WriteJson(JsonWriter writer, Rarity value, JsonSerializer serializer) =>
        writer.WriteValue(((int)value).ToString(CultureInfo.InvariantCulture));

    public override Rarity ReadJson(
        JsonReader reader,
        Type type,
        Rarity existing,
        bool hasExisting,
        JsonSerializer serializer
    ) =>
        Enum.TryParse(Convert.ToString(reader.Value, CultureInfo.InvariantCulture), ignoreCase: true, out Rarity rarity)
            ? rarity
            : throw new JsonSerializationException($"Not a rarity at '{reader.Path}'.");
}
