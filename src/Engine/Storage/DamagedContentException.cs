using System.Xml;
using Newtonsoft.Json;

namespace Duskmere.Engine;

/// <summary>A packaged file cannot be used. The message is for a person: it names the file and the way out.</summary>
public sealed class DamagedContentException : Exception
{
    private DamagedContentException(string message, Exception? cause)
        : base(message, cause) { }

    /// <summary>Tells the host, from any thread. Thrown in a hook, the exception itself would only reach the log.</summary>
    public static event Action<DamagedContentException>? Reported;

    /// <param name="fault">Follows the file's name: "is missing".</param>
    public static DamagedContentException Report(string name, string fault, Exception? cause = null)
    {
        var damage = new DamagedContentException(
            $"The file content/{name} {fault}. Mend it, or install the game again; saved games are not affected.",
            cause
        );
        Reported?.Invoke(damage);
        return damage;
    }

    /// <summary>For what a reader threw. One that has more to say than a line number throws a <see cref="FormatException"/>.</summary>
    public static DamagedContentException Report(string name, Exception cause)
    {
        // What quotes unreadable bytes tells a person nothing.
        if (cause.Message.Contains('\uFFFD'))
            return Report(name, "is damaged");
        return Report(
            name,
            cause switch
            {
                JsonReaderException { LineNumber: > 0 and var line } => $"is damaged at line {line}",
                JsonSerializationException { LineNumber: > 0 and var line } => $"is damaged at line {line}",
                XmlException { LineNumber: > 0 and var line } => $"is damaged at line {line}",
                FormatException => $"is damaged ({cause.Message.TrimEnd('.')})",
                IOException or UnauthorizedAccessException => "cannot be read",
                _ => "is damaged or incomplete",
            },
            cause
        );
    }
}
