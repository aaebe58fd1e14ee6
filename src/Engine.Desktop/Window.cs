using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

public enum WindowKind
{
    /// <summary>Stands where the player last left it.</summary>
    Game,

    /// <summary>A small one, for a few words.</summary>
    Message,

    /// <summary>Never seen, for taking pictures.</summary>
    Hidden,
}

/// <summary>The game's window. A process has at most one.</summary>
public sealed class Window : IDisposable
{
    public const string NoDisplay = "Duskmere needs a display to open its window on, and found none.";

    private const string X11 = "libX11.so.6";

    private const int FramesPerSecond = 60;

    /// <summary>While the player is at another window.</summary>
    private const int BackgroundFramesPerSecond = 10;

    /// <summary>Seconds after which the whole picture is drawn again, since the system may have lost a part of it.</summary>
    private const double PictureLasts = 0.5;

    /// <summary>A server that has not let the game in by then is slow or failing, and must not keep a core busy.</summary>
    private const float LongestStart = 5;

    /// <summary>The codes for a missing interface, version and format, and the three systems' ways to OpenGL.</summary>
    private static readonly string[] SignsOfNoGraphics =
    [
        "Error: 65542",
        "Error: 65543",
        "Error: 65545",
        "GLX: ",
        "WGL: ",
        "NSGL: ",
    ];

    private static readonly Version OldestLibc = new(2, 35);

    /// <summary>The runtime takes either.</summary>
    private static readonly string[] OpenSsl = ["libssl.so.3", "libssl.so.1.1"];

    private readonly QuadRenderer renderer = new();
    private readonly WorldPainter world = new();
    private readonly KeptPicture kept = new();
    private readonly WindowPlace? place;
    private readonly Overture? overture;
    private DrawList list = new(),
        shown = new();

    /// <summary>The connection with which a display was looked for, if it is an X server's.</summary>
    private static nint display;

    /// <summary>When the whole of <see cref="kept"/> was last drawn.</summary>
    private double wholeAt;

    private Window(WindowPlace? place, Overture? overture) => (this.place, this.overture) = (place, overture);

    /// <summary>
    /// Called when there is no OpenGL 3.3 to draw with. It has to end the process, which would crash on its return.
    /// </summary>
    public static Action OnNoGraphics { get; set; } = () => Environment.Exit(1);

    /// <summary>What the last picture took.</summary>
    public (int Quads, int DrawCalls) Cost => (list.Quads.Length, renderer.DrawCalls);

    /// <summary>What the game needs and this system lacks, or null. Without it the process would end with a riddle.</summary>
    public static string? FindLack()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        string installed = Marshal.PtrToStringUTF8(gnu_get_libc_version())!;
        if (Version.Parse(installed) < OldestLibc)
            return $"Duskmere needs a newer Linux, such as Debian 12 or Ubuntu 22.04: glibc {OldestLibc}, where this one has {installed}.";
        if (!NativeLibrary.TryLoad(X11, out _))
            return "Duskmere needs X11 to open its window, and found no libX11. In Debian and Ubuntu, it is the package libx11-6.";
        return Array.Exists(OpenSsl, library => NativeLibrary.TryLoad(library, out _))
            ? null
            : "Duskmere needs OpenSSL 3, and found no libssl. In Debian and Ubuntu, it is the package libssl3.";
    }

    /// <summary>Null without a display.</summary>
    /// <param name="begin">
    /// Starts the game on another thread. Its first scene is played from then on, and is seen from <see cref="Run"/> on.
    /// </param>
    public static unsafe Window? TryOpen(string title, WindowKind kind = WindowKind.Game, Action? begin = null)
    {
        if (OperatingSystem.IsLinux() && !CanReachDisplay())
            return null;
        Input.Keycap = new Keycaps(display).Read;
        Raylib.SetTraceLogCallback(&OnTrace);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow
                | ConfigFlags.AlwaysRunWindow
                | ConfigFlags.HiddenWindow
                | (kind == WindowKind.Hidden ? 0 : ConfigFlags.VSyncHint)
        );
        // Read while the system makes the window.
        var reading = kind == WindowKind.Game ? WindowPlace.Read() : null;
        var overture = begin == null ? null : new Overture(begin);
        InputMethod.HideFromNextWindow();
        Raylib.InitWindow(540, 960, title);
        if (!Raylib.IsWindowReady())
        {
            overture?.Dispose();
            return null;
        }
        InputMethod.TakeFromWindow();
        Raylib.SetExitKey(KeyboardKey.Null);
        var place = reading?.GetAwaiter().GetResult();
        if (kind == WindowKind.Hidden)
            return new Window(null, overture);
        if (kind == WindowKind.Message)
            WindowPlace.PutMessage();
        place?.Restore();
        Raylib.SetWindowMinSize(180, 320);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        place?.Spread();
        return new Window(place, overture);
    }

    /// <summary>Gives the window its picture for the title bar and the task bar.</summary>
    public unsafe void SetIcon(Sprite icon)
    {
        const int Side = 128;
        using var bitmap = Rasteriser.PaintIcon(icon, Side);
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
        using var screen = new WakefulScreen();
        var keyboard = new TakenKeyboard(display);
        overture?.End();
        // The system has since said which size it gave the window, but goes on with the old surface for one more picture: an
        // empty one.
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
        double frameBegan = Raylib.GetTime();
        while (!IsClosed() && !Loop.QuitRequested)
        {
            keyboard.Watch();
            place?.Watch();
            Loop.SetAppPaused(Raylib.IsWindowMinimized());
            Loop.SetAppFocused(Raylib.IsWindowFocused());
            screen.IsHeld = Device.KeepsScreenAwake && Loop.IsAppFocused && !Loop.IsAppPaused;
            if (Loop.IsAppPaused)
            {
                Rest(0.05);
                continue;
            }
            Viewport.Pixels = Vector2.Max(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()), Vector2.One);
            devices.Feed();
            if (devices.AskedForFullScreen)
                place?.ToggleFullScreen();
            double now = Raylib.GetTime();
            Loop.Frame((float)(now - frameBegan));
            frameBegan = now;
            Raylib.SetTargetFPS(Pace());
            if (!Scene.IsYetToBegin)
                ShowChanges();
        }
        place?.Remember();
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
    public byte[] TakePicture() =>
        TakePicture(static pixels =>
        {
            using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3))!;
            return png.ToArray();
        });

    /// <summary>The same, for whoever makes something else of the pixels, which are gone afterwards.</summary>
    /// <param name="develop">Makes it.</param>
    /// <param name="scale">A smaller picture shows the same, and is taken faster.</param>
    public unsafe T TakePicture<T>(Func<SKPixmap, T> develop, float scale = 1)
    {
        Compose();
        var size = Viewport.Pixels;
        Viewport.Pixels = Vector2.Round(size * scale);
        var target = Raylib.LoadRenderTexture((int)Viewport.Pixels.X, (int)Viewport.Pixels.Y);
        Raylib.BeginTextureMode(target);
        renderer.Draw(list);
        Raylib.EndTextureMode();
        Viewport.Pixels = size;
        var image = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.ImageFlipVertical(ref image);
        var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var pixels = new SKPixmap(info, (nint)image.Data);
        T developed = develop(pixels);
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(target);
        return developed;
    }

    public void Dispose()
    {
        overture?.Dispose();
        renderer.Dispose();
        kept.Dispose();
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

    private static bool IsClosed()
    {
        if (!Raylib.WindowShouldClose())
            return false;
        if (Loop.MayClose())
            return true;
        // From the task bar, a window can be closed that does not show the question.
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        return false;
    }

    private static int Pace() =>
        !Loop.IsAppFocused ? BackgroundFramesPerSecond
        : Scene.IsLoading && Background.InFlight > 0 && Clock.RealTime < LongestStart ? Overture.FramesPerSecond
        : FramesPerSecond;

    /// <summary>While the game stands still, only what moves on the picture is worth the work.</summary>
    private void ShowChanges()
    {
        (list, shown) = (shown, list);
        Compose();
        if (Clock.Scale != 0)
        {
            wholeAt = double.NegativeInfinity;
            ShowAgain();
            return;
        }
        var changed = list.DifferenceFrom(shown);
        if (Raylib.GetTime() > wholeAt + PictureLasts)
            (changed, wholeAt) = (Viewport.Bounds, Raylib.GetTime());
        if (changed is not { } part)
        {
            Rest(1.0 / Pace());
            return;
        }
        kept.Renew(renderer, list, part);
        Raylib.BeginDrawing();
        kept.Show();
        Raylib.EndDrawing();
    }

    private static void Rest(double seconds)
    {
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        Raylib.PollInputEvents();
    }

    /// <summary>The library only logs that it found no graphics, and then crashes.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void OnTrace(int level, sbyte* format, sbyte* values)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)values);
        Log.Info(message);
        if (!Raylib.IsWindowReady() && SignsOfNoGraphics.Any(message.Contains))
            OnNoGraphics();
    }

    /// <summary>Asked beforehand, because opening a window without a display ends the process.</summary>
    private static bool CanReachDisplay() =>
        // The connection stays open: a display that loses its last client restarts, and would refuse the window.
        (display = XOpenDisplay(0)) != 0;

    [DllImport(X11)]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libc.so.6")]
    private static extern nint gnu_get_libc_version();
}
