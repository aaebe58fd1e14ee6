/*
 * Shows an error box by whatever means the platform has, and blocks until it is closed. Show picks
 * the way: user32 on Windows, CoreFoundation on macOS, and elsewhere a helper program run as a
 * child process, tried in turn until one can be started. A missing native library ends in a log
 * line and a missing program in the next attempt, so neither reaches the caller.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Duskmere.Engine.Desktop;

/// <summary>The system's own message box, for a reason that has no window to stand in. It waits for the player's OK.</summary>
public static class Notice
{
    private const uint ErrorIcon = 0x10,
        InFront = 0x10000;

    /// <summary>Some boxes keep a long line as it is.</summary>
    private const int LineLength = 70;

    /// <summary>Silent on a machine that has none to show.</summary>
    public static void Show(string title, string text)
    {
        try
        {
            if (OperatingSystem.IsWindows())
                MessageBoxW(0, text, title, ErrorIcon | InFront);
            else if (OperatingSystem.IsMacOS())
                ShowMacAlert(title, text);
            else if (HasDisplay())
                ShowWithDesktopsTool(title, text);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"There is no message box: {error.Message}");
        }
    }

    /// <summary>
    /// One variable that is set and not empty is enough, be it X11's or Wayland's.
    /// </summary>
    private static bool HasDisplay() =>
        new[] { "DISPLAY", "WAYLAND_DISPLAY" }.Any(name =>
            !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name))
        );

    /// <summary>Each desktop brings one of these.</summary>
    private static void ShowWithDesktopsTool(string title, string text)
    {
        // The chain stops at the first program that could be started. Only xmessage gets its text
        // wrapped here.
        _ =
            Ran("zenity", "--error", "--no-markup", "--width=420", "--title", title, "--text", text)
            || Ran("kdialog", "--title", title, "--error", text)
            || Ran("xmessage", "-center", "-title", title, "-buttons", "OK:0", Wrap(text));
    }

    /// <summary>
    /// True means that the program was started and has ended, whatever its exit code, so closing
    /// one box does not bring up the next.
    /// </summary>
    private static bool Ran(string program, params string[] arguments)
    {
        try
        {
            var start = new ProcessStartInfo(program, arguments)
            {
                RedirectStandardError = true,
                RedirectStandardOutput = true,
            };
            using var process = Process.Start(start)!;
            process.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            // Process.Start throws this when the program is not installed.
            return false;
        }
    }

    private static string Wrap(string text)
    {
        // Starts with an empty line so that there is a last one to add to; TrimStart takes off the
        // space which joining to it leaves.
        var lines = new List<string> { "" };
        foreach (string word in text.Split(' '))
            if (lines[^1].Length + word.Length > LineLength)
                lines.Add(word);
            else
                lines[^1] = $"{lines[^1]} {word}".TrimStart();
        return string.Join('\n', lines);
    }

    private static void ShowMacAlert(string title, string text)
    {
        // The timeout of 0 waits without limit, and without button titles the system puts its own
        // OK.
        const uint StopIcon = 0;
        CFUserNotificationDisplayAlert(
            0,
            StopIcon,
            0,
            0,
            0,
            MacText.Create(title),
            MacText.Create(text),
            0,
            0,
            0,
            out _
        );
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern void MessageBoxW(nint owner, string text, string title, uint kind);

    [DllImport(MacText.Foundation)]
    private static extern void CFUserNotificationDisplayAlert(
        double timeout,
        nuint flags,
        nint icon,
        nint sound,
        nint localization,
        nint header,
        nint message,
        nint defaultButton,
        nint alternateButton,
        nint otherButton,
        out nuint response
    );
}
