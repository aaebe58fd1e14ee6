/*
 * Reads map JSON into objects, with a converter for points, point lists and colours. Read takes
 * the file's text through Content.Read and deserializes it with the shared Settings, which route
 * those three types to ReadJson.
 */
using Newtonsoft.Json;

namespace kwb;

/// <summary>Reads the files of content/maps, in which points and colours are texts. A misspelt key is an error.</summary>
public sealed class MapJson : JsonConverter
{
    private static readonly JsonSerializerSettings Settings = new()
    {
        Converters = [new MapJson()],
        MissingMemberHandling = MissingMemberHandling.Error,
    };

    public override bool CanWrite => false;

    public static T Read<T>(string file) =>
        Content.Read(file, text => JsonConvert.DeserializeObject<T>(text, Settings));

    public override bool CanConvert(Type type) =>
        type == typeof(Vector2) || type == typeof(Vector2[]) || type == typeof(Color);

    public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        // A number, an array, an object or null has no string value here, so each ends in this
        // error with its place in the JSON.
        var text = reader.Value as string ?? throw new FormatException($"{reader.Path} must be a text.");
        // Repeated blanks are dropped: "0,0  4,2" gives two points, and an empty text gives an
        // empty array.
        return type == typeof(Color) ? Color.Hex(text)
            : type == typeof(Vector2) ? ParsePoint(text)
            : Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), ParsePoint);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();

    /// <summary>
    /// Takes exactly two parts, so "3,-2" passes, while "3" and "3,-2,1" are refused.
    /// </summary>
    private static Vector2 ParsePoint(string text) =>
        text.Split(',') is [var x, var y]
            ? new Vector2(float.Parse(x), float.Parse(y))
            : throw new FormatException($"\"{text}\" is not a point.");
}
