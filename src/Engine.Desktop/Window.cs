using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>The game's window. A process has at most one.</summary>
public sealed class Window : IDisposable
{
    public const string NoDisplay = "Duskmere needs a display to open its window on, and found none.";

    private const int FramesPerSecond = 60;
    private const int Unlimited = 0;

    /// <summary>While the game starts: its requests follow one another, so each answer is taken up soon.</summary>
    private const int StartingFramesPerSecond = 240;

    /// <summary>A server that has not let the game in by then is slow or failing, and must not keep a core busy.</summary>
    private const float LongestStart = 5;

    /// <summary>Of the display's height, leaving room for the title bar and a task bar.</summary>
    private const float StartingHeight = 0.86f;

    private readonly QuadRenderer renderer = new();
    private readonly WorldPainter world = new();
    private readonly DrawList list = new();
    private readonly int framesPerSecond;

    private Window(int framesPerSecond) => this.framesPerSecond = framesPerSecond;

    /// <summary>What the last picture took.</summary>
    public (int Quads, int DrawCalls) Cost => (list.Quads.Length, renderer.DrawCalls);

    /// <summary>Opens a portrait window that fits the display, or a hidden one for taking pictures. Null without a display.</summary>
    public static Window? TryOpen(string title, bool hidden = false)
    {
        if (OperatingSystem.IsLinux() && !CanReachDisplay())
            return null;
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow
                | ConfigFlags.AlwaysRunWindow
                | ConfigFlags.HiddenWindow
                | (hidden ? 0 : ConfigFlags.VSyncHint)
        );
        Raylib.InitWindow(540, 960, title);
        if (!Raylib.IsWindowReady())
            return null;
        if (!hidden)
            ShowOnDisplay();
        return new Window(hidden ? Unlimited : FramesPerSecond);
    }

    /// <summary>Gives the window its picture for the title bar and the task bar.</summary>
    public unsafe void SetIcon(Sprite icon)
    {
        const int Side = 128;
        using var bitmap = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        using var rasteriser = new Rasteriser();
        canvas.Clear();
        rasteriser.Paint(canvas, icon, SKRect.Create(Side, Side));
        Raylib.SetWindowIcon(
            new Raylib_cs.Image
            {
                Data = (void*)bitmap.GetPixels(),
                Width = Side,
                Height = Side,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    /// <summary>Plays until the window is closed or the game quits.</summary>
    public void Run()
    {
        var devices = new InputDevices();
        using var audio = AudioDevice.TryOpen();
        while (!Raylib.WindowShouldClose() && !Loop.QuitRequested)
        {
            Loop.SetAppPaused(Raylib.IsWindowMinimized());
            if (Loop.IsAppPaused)
            {
                Thread.Sleep(50);
                Raylib.PollInputEvents();
                continue;
            }
            Viewport.Pixels = Vector2.Max(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()), Vector2.One);
            devices.Feed();
            Loop.Frame(Raylib.GetFrameTime());
            Raylib.SetTargetFPS(
                Scene.IsLoading && Background.InFlight > 0 && Clock.RealTime < LongestStart
                    ? StartingFramesPerSecond
                    : framesPerSecond
            );
            // The very first frame ends with the first scene, which has yet to begin.
            if (Clock.Frame > 1)
                Show();
        }
    }

    /// <summary>Draws the game as it stands into the window.</summary>
    public void Show()
    {
        Compose();
        ShowAgain();
    }

    /// <summary>Does all that <see cref="Show"/> does before the graphics card takes over.</summary>
    public void Prepare()
    {
        Compose();
        renderer.Prepare(list);
    }

    /// <summary>Draws the last picture's quads once more, without looking at the game.</summary>
    public void ShowAgain()
    {
        Raylib.BeginDrawing();
        renderer.Draw(list);
        Raylib.EndDrawing();
    }

    /// <summary>Draws the game as it stands, <see cref="Viewport.Pixels"/> large whatever the window's size, as a PNG.</summary>
    public unsafe byte[] TakePicture()
    {
        var target = Raylib.LoadRenderTexture((int)Viewport.Pixels.X, (int)Viewport.Pixels.Y);
        Compose();
        Raylib.BeginTextureMode(target);
        renderer.Draw(list);
        Raylib.EndTextureMode();
        var image = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.ImageFlipVertical(ref image);
        var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var pixels = new SKPixmap(info, (nint)image.Data);
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3))!;
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(target);
        return png.ToArray();
    }

    public void Dispose()
    {
        renderer.Dispose();
        Raylib.CloseWindow();
    }

    private void Compose()
    {
        list.Clear();
        try
        {
            world.Draw(list);
            Canvas.DrawAll(list);
        }
        catch (Exception error)
        {
            Log.Error(error, "Drawing");
        }
    }

    private static void ShowOnDisplay()
    {
        int monitor = Raylib.GetCurrentMonitor();
        var display = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (display.Y > 0)
        {
            var size = Viewport.Canvas * (display.Y * StartingHeight / Viewport.Canvas.Y);
            var corner = Raylib.GetMonitorPosition(monitor) + (display - size) / 2;
            Raylib.SetWindowSize((int)size.X, (int)size.Y);
            Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        }
        Raylib.SetWindowMinSize(180, 320);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    /// <summary>Asked beforehand, because opening a window without a display ends the process.</summary>
    private static bool CanReachDisplay()
    {
        try
        {
            // The connection stays open: a display that loses its last client restarts, and would refuse the window.
            return XOpenDisplay(0) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);
}
