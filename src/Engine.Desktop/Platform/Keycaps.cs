using System.Runtime.InteropServices;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Reads what stands on the player's keys, which the library reports by their place. Not under macOS, which tells it to one
/// thread alone.
/// </summary>
/// <param name="display">A connection to the X server; 0 elsewhere.</param>
internal sealed class Keycaps(nint display)
{
    private const string X11 = "libX11.so.6";

    /// <summary>The codes of the keys that have a letter, as the keyboard itself sends them.</summary>
    private static readonly Dictionary<Key, uint> Codes = new()
    {
        [Key.Q] = 16,
        [Key.W] = 17,
        [Key.E] = 18,
        [Key.P] = 25,
        [Key.A] = 30,
        [Key.S] = 31,
        [Key.D] = 32,
    };

    /// <summary>Null where it isn't Latin: such keys have the Latin letter beside it, in its usual place.</summary>
    public char? Read(Key key)
    {
        const char LastLatin = '\u024f';
        char found =
            display != 0 ? OnX11(Codes[key])
            : OperatingSystem.IsWindows() ? OnWindows(Codes[key])
            : '\0';
        return found is > ' ' and <= LastLatin ? char.ToUpperInvariant(found) : null;
    }

    private static char OnWindows(uint code)
    {
        const uint CodeToKey = 1,
            KeyToCharacter = 2;
        nint layout = GetKeyboardLayout(0);
        return (char)MapVirtualKeyExW(MapVirtualKeyExW(code, CodeToKey, layout), KeyToCharacter, layout);
    }

    private unsafe char OnX11(uint code)
    {
        const uint UsualKeyboard = 0x100;
        const int RoomForState = 64;
        byte* state = stackalloc byte[RoomForState];
        XkbGetState(display, UsualKeyboard, state);
        // Its codes begin later. The state begins with the layout in use.
        nint sign = XkbKeycodeToKeysym(display, (byte)(code + 8), state[0], 0);
        return sign is > 0 and <= byte.MaxValue ? (char)sign : '\0';
    }

    [DllImport(X11)]
    private static extern unsafe void XkbGetState(nint display, uint keyboard, byte* state);

    [DllImport(X11)]
    private static extern nint XkbKeycodeToKeysym(nint display, byte code, uint layout, uint level);

    [DllImport("user32")]
    private static extern nint GetKeyboardLayout(uint thread);

    [DllImport("user32")]
    private static extern uint MapVirtualKeyExW(uint code, uint way, nint layout);
}
