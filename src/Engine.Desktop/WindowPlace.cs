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

    private readonly Stored stored = LocalJson.Read<Stored>(remembered) ?? new Stored();

    private static bool IsFullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    /// <summary>Asks the preferences at once, since the game may change them next, and reads the answer beside the caller.</summary>
    public static Task<WindowPlace> Read()
    {
        string remembered = Prefs.Machine.GetString(Key);
        return Task.Run(() => new WindowPlace(remembered));
    }

    /// <summary>As the player left it, or fitted to the display: a landscape one shows far more of the battlefield.</summary>
    public void Restore()
    {
        if (!IsOnSomeDisplay())
        {
            var display = Display(Raylib.GetCurrentMonitor());
            var size = display.Size * StartingShare;
            size.X = MathF.Min(size.X, size.Y * StartingShape);
            if (display.Width < display.Height)
                size = Viewport.Canvas * MathF.Min(size.X / Viewport.Canvas.X, size.Y / Viewport.Canvas.Y);
            Put(Rect.Around(display.Center, size));
        }
        else
            Put(new Rect(stored.x, stored.y, stored.width, stored.height));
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
    }

    public void Remember()
    {
        if (!IsFullScreen)
            Measure();
        Save();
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

    /// <summary>A display may have gone since, and a window beyond all of them could not be dragged back.</summary>
    private bool IsOnSomeDisplay()
    {
        var titleBar = new Vector2(stored.x + stored.width / 2, stored.y);
        return stored.width > 0
            && Enumerable.Range(0, Raylib.GetMonitorCount()).Any(monitor => Display(monitor).Contains(titleBar));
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
