using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>Where the window stands and how large it is, from one run to the next, and its full screen.</summary>
internal sealed class WindowPlace(string remembered)
{
    private const string Key = "window_place";

    /// <summary>Of the display, leaving room for the title bar and a task bar.</summary>
    private const float StartingShare = 0.86f;

    /// <summary>Of the display's height, for a message beside the game's own window.</summary>
    private const float MessageShare = 0.7f;

    /// <summary>The widest window that a display is given at first.</summary>
    private const float StartingShape = 16f / 9;

    /// <summary>Seconds from one look at the displays to the next.</summary>
    private const double LookInterval = 1;

    private readonly Stored stored = LocalJson.Read<Stored>(remembered) ?? new Stored();

    /// <summary>The displays when last looked at, and those for which the window was last placed.</summary>
    private Rect[] seen = [],
        fitted = [];
    private double lookAgainAt;

    private static bool IsFullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    private static Rect[] Displays => [.. Enumerable.Range(0, Raylib.GetMonitorCount()).Select(Display)];

    /// <summary>Asks the preferences at once, since the game may change them next, and reads the answer beside the caller.</summary>
    public static Task<WindowPlace> Read()
    {
        string remembered = Prefs.Machine.GetString(Key);
        return Task.Run(() => new WindowPlace(remembered));
    }

    /// <summary>As the player left it, or fitted to the display: a landscape one shows far more of the battlefield.</summary>
    public void Restore()
    {
        if (IsInView())
            Put(new Rect(stored.x, stored.y, stored.width, stored.height));
        else
            PutAfresh();
    }

    /// <summary>
    /// To be called in each frame. A display that has come, gone or changed leaves a full screen in its old size, and may leave
    /// a window out of sight. Whoever manages the windows goes first: they are seen to once the displays have settled.
    /// </summary>
    public void Watch()
    {
        if (Raylib.GetTime() < lookAgainAt)
            return;
        lookAgainAt = Raylib.GetTime() + LookInterval;
        var displays = Displays;
        bool isSettled = displays.SequenceEqual(seen);
        seen = displays;
        if (!isSettled || displays.Length == 0 || displays.SequenceEqual(fitted) || Raylib.IsWindowMinimized())
            return;
        fitted = displays;
        if (IsFullScreen)
        {
            Put(Display(Raylib.GetCurrentMonitor()));
            return;
        }
        Measure();
        if (!stored.isMaximized && !IsInView())
            PutAfresh();
    }

    /// <summary>Over the whole display, if that is how the player left it. The window has to be in sight by then.</summary>
    public void Spread()
    {
        if (stored.isMaximized)
            Raylib.MaximizeWindow();
        if (stored.isFullScreen)
            Toggle();
    }

    /// <summary>Small enough that the window it speaks of stays in sight behind it.</summary>
    public static void PutMessage()
    {
        var display = Display(Raylib.GetCurrentMonitor());
        Put(Rect.Around(display.Center, Viewport.Canvas * (display.Height * MessageShare / Viewport.Canvas.Y)));
    }

    /// <summary>It is remembered at once, for the game may not live to close its window.</summary>
    public void ToggleFullScreen()
    {
        if (!IsFullScreen)
            Measure();
        Toggle();
        Save();
        // The window comes back to where it was, which a display may have left since.
        fitted = [];
    }

    public void Remember()
    {
        if (!IsFullScreen)
            Measure();
        Save();
    }

    /// <summary>In the display's middle, as large as the player had it, if there is room.</summary>
    private void PutAfresh()
    {
        var display = Display(Raylib.GetCurrentMonitor());
        var room = display.Size * StartingShare;
        var size = new Vector2(stored.width, stored.height);
        if (stored.width == 0 || size.X > room.X || size.Y > room.Y)
        {
            size = room with { X = MathF.Min(room.X, room.Y * StartingShape) };
            if (display.Width < display.Height)
                size = Viewport.Canvas * MathF.Min(size.X / Viewport.Canvas.X, size.Y / Viewport.Canvas.Y);
        }
        Put(Rect.Around(display.Center, size));
    }

    /// <summary>The library also puts a full screen on top of all windows, where it would cover those that the player turns to.</summary>
    private static void Toggle()
    {
        Raylib.ToggleBorderlessWindowed();
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    private void Save()
    {
        stored.isFullScreen = IsFullScreen;
        Prefs.Machine.SetString(Key, LocalJson.Write(stored));
        Prefs.Save();
    }

    private static Rect Display(int monitor)
    {
        var corner = Raylib.GetMonitorPosition(monitor);
        return new Rect(corner.X, corner.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    private static void Put(Rect area)
    {
        if (area.Width <= 0)
            return;
        Raylib.SetWindowSize((int)area.Width, (int)area.Height);
        Raylib.SetWindowPosition((int)area.Min.X, (int)area.Min.Y);
    }

    /// <summary>Notes the window's own size and place, which it has neither minimised nor maximised.</summary>
    private void Measure()
    {
        if (Raylib.IsWindowMinimized())
            return;
        stored.isMaximized = Raylib.IsWindowMaximized();
        if (stored.isMaximized)
            return;
        var corner = Raylib.GetWindowPosition();
        (stored.x, stored.y) = ((int)corner.X, (int)corner.Y);
        (stored.width, stored.height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    /// <summary>A display may have gone since, or shrunk, and left the title bar or the buttons at an edge out of reach.</summary>
    private bool IsInView()
    {
        const int Overhang = 20;
        var displays = Displays;
        int left = stored.x + Overhang,
            right = stored.x + stored.width - Overhang,
            bottom = stored.y + stored.height - Overhang;
        return stored.width > 0
            && Array.TrueForAll(
                [new Vector2(left, stored.y), new(right, stored.y), new(left, bottom), new(right, bottom)],
                corner => Array.Exists(displays, display => display.Contains(corner))
            );
    }

    private sealed class Stored
    {
        public int x,
            y,
            width,
            height;
        public bool isMaximized,
            isFullScreen;
    }
}
