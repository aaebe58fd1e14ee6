using System.Text;

namespace Duskmere.Engine;

/// <summary>What a server answered, whatever its status.</summary>
public sealed record HttpAnswer(int Status, byte[] Body)
{
    public HttpAnswer(int status, string text)
        : this(status, Encoding.UTF8.GetBytes(text)) { }

    /// <summary>The "date" header, if there was a sound one.</summary>
    public string? Date { get; init; }

    /// <summary>By their names in lower case.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    public bool IsSuccess => Status is (>= 200 and <= 299) or 304;

    public string Text => field ??= Encoding.UTF8.GetString(Body);
}
