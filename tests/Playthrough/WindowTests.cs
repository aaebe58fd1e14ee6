/*
 * Drives real windows on a virtual display with real mouse and key events, and judges the programs
 * by pixels, window geometry, output or log. Most input tests go through WithTestCard, which opens
 * a sample window with a lamp in its middle. The lamp starts red, and left clicks take it to
 * green, blue and red again; a right click or a held key makes it white, and lost focus black.
 * AwaitLamp waits for a colour, so each step is seen before the next one begins.
 */
using SkiaSharp;

namespace Duskmere.Playthrough;

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// The middle of the screen, where the lamp is clicked and its pixel read.
    /// </summary>
    private const int X = VirtualDisplay.Width / 2,
        Y = VirtualDisplay.Height / 2;

    private readonly string folder = Directory.CreateTempSubdirectory("duskmere-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [SkippableFact]
    public void EachClickOnTheRealWindowChangesItsPixelsOnce() =>
        WithTestCard(display =>
        {
            display.Click(X, Y);
            AwaitLamp(display, 0x00ff00);
            // This click misses the lamp. Were it counted, the next one would lead to red instead
            // of blue.
            display.Click(X, Y + 150);
            display.Click(X, Y);
            AwaitLamp(display, 0x0000ff);
            display.Click(X, Y, right: true);
            AwaitLamp(display, 0xffffff);
        });

    [SkippableFact]
    public void WhoTakesTheKeysAwayTakesTheFocusToo() =>
        WithTestCard(display =>
        {
            // A key that comes up meanwhile is not held on, and can be struck again.
            display.Do("keydown", "e");
            // Waiting here makes sure that the key arrived before the keyboard is taken.
            AwaitLamp(display, 0xffffff);
            using (display.TakeKeyboard())
                display.Do("keyup", "e");
            display.Click(X, Y);
            AwaitLamp(display, 0x00ff00);
            display.Do("keydown", "e");
            AwaitLamp(display, 0xffffff);

            // The key is still held, yet the lamp must go black: losing the keys has to count as
            // losing the focus.
            using (display.TakeKeyboard())
                AwaitLamp(display, 0x000000);
            display.Click(X, Y);
            AwaitLamp(display, 0x0000ff);

            // A button that was held as the focus went clicks nothing, however late it comes up.
            display.Do("mousedown", "1");
            using (display.TakeKeyboard())
                AwaitLamp(display, 0x000000);
            display.Do("mouseup", "1");
            // The lamp last stood at blue, so one click gives red. If the late release counted as
            // a click too, this one would give green.
            display.Click(X, Y);
            AwaitLamp(display, 0xff0000);
        });

    [SkippableFact]
    public void NoInputMethodComesBetweenTheKeysAndTheGame()
    {
        VirtualDisplay.Require();
        using var display = new VirtualDisplay();
        // The method must be on offer before the game starts, as a program looks for one while it
        // opens its window.
        using var method = display.OfferInputMethod();
        string tool = Path.Combine(AppContext.BaseDirectory, "Playtest.dll");
        // In the plain C locale there is nothing to ask a method for.
        string[] wishes = ["LC_ALL=C.UTF-8", "XMODIFIERS=@im=deaf"];
        // Launched sets no variable but DISPLAY, so env passes the others on.
        using var game = new Launched("env", [.. wishes, "dotnet", tool, "window", "TestCard"], display.Name);
        // A game that turned to the deaf method would hang and never show its lamp.
        AwaitLamp(display, 0xff0000);
    }

    [SkippableFact]
    public void AnotherScreenFillsTheFullScreenAndKeepsTheWindowInView()
    {
        Skip.IfNot(
            VirtualDisplay.IsAvailable && Launched.IsInstalled("xrandr"),
            "It needs Xvfb, xdotool and xrandr, of which one is not installed."
        );
        WithTestCard(display =>
        {
            display.Do("key", "F11");
            AwaitWindow(display, place => place == (0, 0, VirtualDisplay.Width, VirtualDisplay.Height));
            display.Shrink(640, 480);
            AwaitWindow(display, static place => place == (0, 0, 640, 480));
            display.Do("key", "F11");
            // Back from the full screen, the window must lie wholly inside the smaller screen,
            // with a gap on every side.
            AwaitWindow(
                display,
                static place =>
                    place is (> 0, > 0, < 640, < 480) && place.X + place.Width < 640 && place.Y + place.Height < 480
            );
        });
    }

    [SkippableFact]
    public void AScriptTapsAndTakesAPictureOnWhateverDisplayThereIs()
    {
        // Systems other than Linux are taken to have a display; on Linux the variable decides.
        bool hasDisplay =
            !OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));
        if (!hasDisplay)
            VirtualDisplay.Require();
        // Null stands for the display that is already there: using accepts it, and the tool then
        // inherits DISPLAY.
        using var display = hasDisplay ? null : new VirtualDisplay();
        string script = Path.Combine(folder, "steps.txt"),
            shot = Path.Combine(folder, "shot.png");
        File.WriteAllLines(script, ["tap Lamp", $"shot {shot}", "tap Nothing"]);
        using var tool = Launched.Ours(
            "Playtest",
            ["script", script, "--sample", "TestCard", "--size", "1600x900"],
            display?.Name
        );

        var (code, _, errors) = tool.Finish();
        Assert.Contains("Line 3", errors);
        Assert.Equal(1, code);
        using var picture = SKBitmap.Decode(shot);
        // The lamp is in the middle of 1600x900 and green after one tap; 150 pixels to the right
        // is outside it.
        Assert.Equal(SKColors.Lime, picture.GetPixel(800, 450));
        Assert.NotEqual(SKColors.Lime, picture.GetPixel(950, 450));
    }

    [SkippableFact]
    public void TheGameStartsOverDamagedPreferencesAndASecondCopyIsTurnedAway()
    {
        VirtualDisplay.Require();
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{ torn");
        using var display = new VirtualDisplay();
        using var game = Launched.Ours("Duskmere", ["--data", folder], display.Name);
        // More than 100 colours mean that the first copy is really up, so the second is not
        // started too early.
        display.WaitFor("a picture", pixels => pixels.Distinct().Count() > 100);

        // This copy has no display either, but must complain of the running game, so that check
        // has to come first.
        using var second = Launched.Ours("Duskmere", ["--data", folder], display: "");
        var (code, _, errors) = second.Finish();
        Assert.Equal(1, code);
        Assert.Contains("already running", errors);
        Assert.Contains("preferences.json", File.ReadAllText(Path.Combine(folder, "duskmere.log")));
    }

    [SkippableFact]
    public void WhileItIsPlayedTheGameAsksTheDesktopToKeepTheScreenAwake()
    {
        Skip.IfNot(
            VirtualDisplay.IsAvailable && Launched.IsInstalled("dbus-monitor"),
            "It needs Xvfb, xdotool and dbus-monitor, of which one is not installed."
        );
        string game = Path.Combine(AppContext.BaseDirectory, "Duskmere.dll");
        using var display = new VirtualDisplay();
        // The session has a message bus of its own, with the monitor listening in the background.
        // The timeout ends a game that would otherwise play on.
        using var desktop = new Launched(
            "dbus-run-session",
            ["sh", "-c", $"dbus-monitor & timeout 60 dotnet '{game}' --data '{folder}'"],
            display.Name
        );
        string? heard;
        // The loop ends at the wanted message or at the end of the output. There ReadLine gives
        // null, which is not equal to false, and the assertion fails.
        do heard = desktop.Output.ReadLine();
        while (heard?.Contains("member=Inhibit") == false);
        Assert.NotNull(heard);
    }

    [SkippableFact]
    public void WithoutADisplayTheGameSaysSoInOneLine()
    {
        Launched.RequireLinux();
        using var game = Launched.Ours("Duskmere", ["--data", folder], display: "");
        // Compares everything at once: exit code 1, nothing on the output and exactly this line
        // among the errors.
        Assert.Equal((1, "", Engine.Desktop.Window.NoDisplay + "\n"), game.Finish());
    }

    [Theory]
    [InlineData("127.0.0.1:7350", "should be http://127.0.0.1:7350")]
    [InlineData("town.example", "should be https://town.example")]
    [InlineData("http://town.example", "begins with https://")]
    [InlineData("https://town.example/duskmere", "ends with its host or port")]
    public void AnAddressThatCannotBePlayedOnIsRefusedWithWhatItLacks(string server, string hint)
    {
        // Without a display, the hint can only appear if the address is checked before a window is
        // opened.
        using var game = Launched.Ours("Duskmere", ["--data", folder, "--server", server], display: "");
        var (code, _, errors) = game.Finish();
        Assert.Equal(1, code);
        Assert.Contains(hint, errors);
    }

    private static void WithTestCard(Action<VirtualDisplay> act)
    {
        VirtualDisplay.Require();
        using var display = new VirtualDisplay();
        using var game = Launched.Ours("Playtest", ["window", "TestCard"], display.Name);
        // Input sent before the card is drawn could be lost, so the test's steps wait for the
        // first red.
        AwaitLamp(display, 0xff0000);
        act(display);
    }

    private static void AwaitWindow(VirtualDisplay display, Predicate<(int X, int Y, int Width, int Height)> condition)
    {
        // Kept outside IsMet so that a failure can show the last geometry.
        string place = "";
        Assert.True(SpinWait.SpinUntil(IsMet, TimeSpan.FromSeconds(30)), $"The window stays at {place}.");

        bool IsMet()
        {
            Thread.Sleep(100);
            place = display.Do("search", "--name", "^TestCard$", "getwindowgeometry", "--shell");
            // xdotool prints lines such as X=0, beginning with the window's number. That is entry
            // 0 and is passed over; entries 1 to 4 are X, Y, width and height.
            int[] numbers =
            [
                .. place.Split('\n').Where(line => line.Contains('=')).Select(line => int.Parse(line.Split('=')[1])),
            ];
            return condition((numbers[1], numbers[2], numbers[3], numbers[4]));
        }
    }

    /// <summary>
    /// The pixels come row by row, so the lamp is at 300 * 800 + 400 = 240400.
    /// </summary>
    private static void AwaitLamp(VirtualDisplay display, int color) =>
        display.WaitFor($"a lamp of #{color:x6}", pixels => pixels[Y * VirtualDisplay.Width + X] == color);
}
