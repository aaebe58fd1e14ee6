using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>Facts about the machine the game runs on, and its browser.</summary>
public static class Device
{
    // A file of its own: the guest account hangs on it, and must outlive damaged preferences.
    internal const string IdFile = "device-id";

    /// <summary>32 random hexadecimal digits, made once for each data folder.</summary>
    public static string Id => IdOr(Guid.NewGuid().ToString("N"));

    /// <summary>False before the first start in a data folder, and where the id has been lost.</summary>
    public static bool HasId => Guid.TryParse(DataFolder.ReadText(IdFile), out _);

    public static string Name => Environment.MachineName;

    public static string Model => $"Desktop {RuntimeInformation.OSArchitecture}";

    public static string OsRelease => RuntimeInformation.OSDescription;

    /// <summary>The player's culture, for reporting only: the game formats in the invariant one.</summary>
    public static CultureInfo Culture { get; set; } =
        CultureInfo.InstalledUICulture is { Name.Length: > 0 } installed ? installed : CultureInfo.InvariantCulture;

    /// <summary>The language's English name, such as "French".</summary>
    public static string LanguageName => Culture.Name == "" ? "English" : Culture.EnglishName.Split(" (")[0];

    /// <summary>The two-letter language code, such as "fr".</summary>
    public static string LanguageCode => Culture.Name == "" ? "en" : Culture.TwoLetterISOLanguageName;

    /// <summary>The two-letter region code, such as "FR"; empty when the system names none.</summary>
    public static string Region => Culture.Name.Split('-').Skip(1).FirstOrDefault(part => part.Length == 2) ?? "";

    /// <summary>Set by a game whose screen should not go dark while it is played.</summary>
    public static bool KeepsScreenAwake { get; set; }

    public static TimeSpan UtcOffset => TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);

    /// <summary>The stored id; where that is lost or damaged, <paramref name="spare"/> is stored in its place.</summary>
    public static string IdOr(string spare)
    {
        DataFolder.KeepPrivate(IdFile);
        if (Guid.TryParse(DataFolder.ReadText(IdFile), out var stored))
            return stored.ToString("N");
        if (DataFolder.Exists(IdFile))
            DataFolder.SetAside(IdFile);
        DataFolder.TryWriteText(IdFile, spare);
        return spare;
    }

    /// <summary>Opens a web or mail address in the player's own program. Anything else is refused.</summary>
    public static void OpenLink(string? address)
    {
        if (
            !Uri.TryCreate(address, UriKind.Absolute, out var link)
            || link.Scheme is not ("https" or "http" or "mailto")
        )
        {
            Log.Warning($"\"{address}\" is not a link that can be opened.");
            return;
        }
        Log.Info($"Opening {link}");
        if (Background.Lockstep)
            return; // Nobody is watching a run on a virtual clock.
        try
        {
            Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception error)
        {
            Log.Warning($"Could not open {link}: {error.Message}");
        }
    }
}
