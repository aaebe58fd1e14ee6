using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Under X11 a locked screen, or a window switcher, takes the keys but leaves the window its focus, and the library says
/// nothing. So the window is told that it has lost the focus once that lasts, and that it has it again.
/// </summary>
/// <param name="display">A connection to the X server that nobody else reads; 0 elsewhere.</param>
internal sealed class TakenKeyboard(nint display)
{
    private const string X11 = "libX11.so.6";

    /// <summary>Seconds. A key that sets the volume takes the keyboard for less.</summary>
    private const double Patience = 0.5;

    private const int KeyReleased = 3,
        FocusCame = 9,
        FocusWent = 10;

    /// <summary>How the focus came or went: the keys alone were taken, or given back, or it moved while they were taken.</summary>
    private const int ByTaking = 1,
        ByGivingBack = 2,
        WhileTaken = 3;

    private nint window;
    private bool wasFocused,
        isTold;
    private double takenAt = double.PositiveInfinity;

    /// <summary>To be called in each frame.</summary>
    public void Watch()
    {
        if (display == 0)
            return;
        bool isFocused = Raylib.IsWindowFocused();
        if (isFocused && !wasFocused)
            FindWindow();
        wasFocused = isFocused;
        while (XPending(display) > 0)
        {
            XNextEvent(display, out var news);
            Hear(news);
        }
        if (isTold || Raylib.GetTime() < takenAt + Patience)
            return;
        isTold = true;
        Tell(FocusWent);
    }

    /// <summary>The library does not tell which it is, but it has the focus.</summary>
    private unsafe void FindWindow()
    {
        const nint FocusChanges = 1 << 21;
        XGetInputFocus(display, out nint focused, out _);
        // The lowest numbers stand for no window.
        if (focused <= 1 || focused == window)
            return;
        window = focused;
        // A window may be gone by now, and the usual answer to any mistake is to end the process.
        XSetErrorHandler(&Ignore);
        XSelectInput(display, window, FocusChanges);
    }

    private void Hear(in Message news)
    {
        // The server also speaks of other things, unasked.
        if (news.Kind is not (FocusCame or FocusWent) || news.Window != window)
            return;
        bool isTaken = (news.Kind, news.Mode) is (FocusWent, ByTaking) or (FocusCame, WhileTaken);
        takenAt = isTaken ? Raylib.GetTime() : double.PositiveInfinity;
        if (news.Mode == ByGivingBack)
        {
            LetGoOfKeys();
            if (isTold)
                Tell(FocusCame);
        }
        isTold = false;
    }

    /// <summary>Whoever had the keyboard has heard of the keys that came up meanwhile, and the window has not.</summary>
    private unsafe void LetGoOfKeys()
    {
        byte* held = stackalloc byte[32];
        XQueryKeymap(display, held);
        for (int key = 8; key < 256; key++)
            if ((held[key / 8] & (1 << (key % 8))) == 0)
                Tell(KeyReleased, key);
    }

    private void Tell(int kind, int key = 0)
    {
        var message = new Message
        {
            Kind = kind,
            Window = window,
            Key = key,
        };
        XSendEvent(display, window, 0, 0, message);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint mistake) => 0;

    /// <summary>It also sends off what has been told.</summary>
    [DllImport(X11)]
    private static extern int XPending(nint display);

    [DllImport(X11)]
    private static extern void XNextEvent(nint display, out Message news);

    [DllImport(X11)]
    private static extern void XGetInputFocus(nint display, out nint window, out int fallback);

    [DllImport(X11)]
    private static extern void XSelectInput(nint display, nint window, nint kinds);

    [DllImport(X11)]
    private static extern unsafe void XQueryKeymap(nint display, byte* keys);

    [DllImport(X11)]
    private static extern void XSendEvent(nint display, nint window, int spreads, nint kinds, in Message message);

    [DllImport(X11)]
    private static extern unsafe void XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    /// <summary>What is read here of the messages, which all take the same room.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Message
    {
        [FieldOffset(0)]
        public int Kind;

        [FieldOffset(32)]
        public nint Window;

        [FieldOffset(40)]
        public int Mode;

        [FieldOffset(84)]
        public int Key;
    }
}
