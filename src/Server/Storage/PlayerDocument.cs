using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>
/// A player as stored. A new field with a sound default needs nothing: a build that does not know it refuses the document
/// as newer. A field that is renamed, reshaped or dropped needs a step in <see cref="Upgrades"/>.
/// </summary>
internal static class PlayerDocument
{
    /// <summary>Entry n takes a document from version n to n + 1. Add to the end; never edit an entry.</summary>
    private static readonly Action<JObject>[] Upgrades = [FirstUpgrade.Apply, SecondUpgrade.Apply];

    private static readonly JsonSerializerSettings Strict = new(WireJson.Settings)
    {
        MissingMemberHandling = MissingMemberHandling.Error,
    };

    /// <summary>Passes over the names of deeds, features and the like that this build does not know either.</summary>
    private static readonly JsonSerializerSettings Lenient = new(WireJson.Settings)
    {
        Error = (_, problem) =>
            problem.ErrorContext.Handled = problem.ErrorContext.Error.InnerException is ArgumentException,
    };

    public static int Version => Upgrades.Length;

    /// <summary>Null for a document that a newer build wrote.</summary>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static Player? Read(string json)
    {
        if (!json.StartsWith($"{{\"Version\":{Version},", StringComparison.Ordinal))
        {
            var document = WireJson.Read<JObject>(json) ?? throw new JsonException("The document is empty.");
            int version = document[nameof(Player.Version)]?.ToObject<int?>(JsonSerializer.Create()) ?? 0;
            if (version > Version)
                return null;
            json = Upgraded(document, version);
        }
        try
        {
            return JsonConvert.DeserializeObject<Player>(json, Strict);
        }
        catch (JsonSerializationException) when (IsReadable(json))
        {
            return null;
        }
    }

    private static string Upgraded(JObject document, int version)
    {
        try
        {
            foreach (var upgrade in Upgrades[version..])
                upgrade(document);
        }
        catch (Exception problem)
            when (problem
                    is ArgumentException
                        or InvalidOperationException
                        or InvalidCastException
                        or FormatException
                        or OverflowException
            )
        {
            throw new JsonException($"The document is not one of version {version}.", problem);
        }
        document[nameof(Player.Version)] = Version;
        return document.ToString(Formatting.None);
    }

    /// <summary>Whether all is sound, apart from fields and names that this build does not know.</summary>
    private static bool IsReadable(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<Player>(json, Lenient) is { Account: > 0 };
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
