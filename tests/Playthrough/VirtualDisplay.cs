using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Duskmere.Playthrough;

/// <summary>A display of the test's own, with a real mouse to click and pixels to read.</summary>
internal sealed class VirtualDisplay : IDisposable
{
    public const int Width = 800,
        Height = 600;

    private const string X11 = "libX11.so.6";

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("duskmere-display-");
    private readonly Launched server;

    public VirtualDisplay()
    {
        server = new Launched(
            "Xvfb",
            ["-displayfd", "1", "-noreset", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder.FullName]
        );
        Name = ":" + server.Output.ReadLine();
    }

    public static bool IsAvailable => Launched.IsInstalled("Xvfb") && Launched.IsInstalled("xdotool");
    public string Name { get; }

    /// <summary>Skips the test where there can be no display, unless everything is to be tested.</summary>
    public static void Require() =>
        Skip.IfNot(
            IsAvailable || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("CI")),
            "It needs Xvfb and xdotool, which are not installed."
        );

    /// <summary>Presses and releases with no time in between, as a touchpad does.</summary>
    public void Click(int x, int y, bool right = false) =>
        Do("mousemove", $"{x}", $"{y}", "sleep", "0.2", "click", right ? "3" : "1");

    /// <summary>Does what these words ask of xdotool.</summary>
    /// <returns>What it answers.</returns>
    public string Do(params string[] words) => Run("xdotool", words);

    /// <summary>Changes the size, as another screen does.</summary>
    public void Shrink(int width, int height)
    {
        string[] numbers = [$"{width}", "700", "800", "900", $"{height}", "603", "607", "624"];
        Run("xrandr", ["--newmode", "Small", "40", .. numbers]);
        Run("xrandr", ["--addmode", "screen", "Small"]);
        Run("xrandr", ["--output", "screen", "--mode", "Small"]);
    }

    /// <summary>Takes the keys, but not the focus, from the window that has it, as a locked screen does.</summary>
    /// <returns>Gives them back as it is disposed.</returns>
    public IDisposable TakeKeyboard() => new KeyboardTaker(Name);

    /// <summary>Offers an input method that never answers: who turns to it waits for ever.</summary>
    public IDisposable OfferInputMethod() => new DeafInputMethod(Name);

    /// <summary>Waits for the picture, as rows of 0xRRGGBB, to meet a condition.</summary>
    public void WaitFor(string what, Func<int[], bool> condition) =>
        Assert.True(
            SpinWait.SpinUntil(() => condition(ReadPixels()), TimeSpan.FromSeconds(90)),
            $"The display never showed {what}."
        );

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
    }

    private string Run(string program, string[] words)
    {
        using var hand = new Launched(program, words, Name);
        var (code, answer, _) = hand.Finish();
        Assert.Equal(0, code);
        return answer;
    }

    private int[] ReadPixels()
    {
        Thread.Sleep(100);
        byte[] dump = File.ReadAllBytes(Path.Combine(folder.FullName, "Xvfb_screen0"));
        int start = dump.Length - 4 * Width * Height;
        return
        [
            .. Enumerable
                .Range(0, Width * Height)
                .Select(i => BinaryPrimitives.ReadInt32LittleEndian(dump.AsSpan(start + 4 * i)) & 0xffffff),
        ];
    }

    [DllImport(X11)]
    private static extern nint XOpenDisplay([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(X11)]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport(X11)]
    private static extern void XCloseDisplay(nint display);

    private sealed class DeafInputMethod : IDisposable
    {
        private readonly nint display;

        public DeafInputMethod(string name)
        {
            const nint ListOfNames = 4;
            display = XOpenDisplay(name);
            nint root = XDefaultRootWindow(display),
                own = XInternAtom(display, "@server=deaf", 0);
            XSetSelectionOwner(display, own, root, 0);
            XChangeProperty(display, root, XInternAtom(display, "XIM_SERVERS", 0), ListOfNames, 32, 0, own, 1);
            // What it would be asked for. Nobody asks before these words are known.
            foreach (string question in (string[])["LOCALES", "TRANSPORT"])
                XInternAtom(display, question, 0);
            XSync(display, 0);
        }

        public void Dispose() => XCloseDisplay(display);

        [DllImport(X11)]
        private static extern nint XInternAtom(
            nint display,
            [MarshalAs(UnmanagedType.LPUTF8Str)] string name,
            int mustBe
        );

        [DllImport(X11)]
        private static extern void XSetSelectionOwner(nint display, nint selection, nint window, nint time);

        [DllImport(X11)]
        private static extern void XChangeProperty(
            nint display,
            nint window,
            nint property,
            nint kind,
            int bits,
            int mode,
            in nint values,
            int count
        );

        [DllImport(X11)]
        private static extern void XSync(nint display, int discards);
    }

    private sealed class KeyboardTaker : IDisposable
    {
        private readonly nint display;

        public KeyboardTaker(string name)
        {
            const int GoesOn = 1;
            display = XOpenDisplay(name);
            Assert.Equal(0, XGrabKeyboard(display, XDefaultRootWindow(display), 0, GoesOn, GoesOn, 0));
        }

        public void Dispose() => XCloseDisplay(display);

        [DllImport(X11)]
        private static extern int XGrabKeyboard(
            nint display,
            nint window,
            int forItsOwner,
            int pointer,
            int keys,
            nint time
        );
    }
}
