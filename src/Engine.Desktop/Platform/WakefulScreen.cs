/*
 * Asks the system to keep the display on while IsHeld is true. Setting it to true calls Hold,
 * which picks the platform's way and returns the action that undoes it; setting it to false, or
 * disposing, runs that action. Each platform's undoing carries what it needs in its closure, so
 * the class keeps no handles of its own.
 */
using System.Runtime.InteropServices;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Keeps the screen from going dark while somebody plays: for the system, a gamepad is no sign of life. Does nothing
/// where the system offers no way.
/// </summary>
internal sealed class WakefulScreen : IDisposable
{
    private const string Reason = "A game is played";

    /// <summary>Ends what <see cref="Hold"/> has begun.</summary>
    private Action? release;

    public bool IsHeld
    {
        get;
        set
        {
            // Setting the same value again costs nothing and opens no second connection.
            if (field == value)
                return;
            // Stored before the system is asked, so a missing library is logged once and not tried
            // again until the value changes.
            field = value;
            try
            {
                release?.Invoke();
                release = value ? Hold() : null;
            }
            catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
            {
                Log.Info($"The screen cannot be kept awake: {error.Message}");
            }
        }
    }

    public void Dispose() => IsHeld = false;

    /// <summary>
    /// Null means that nothing was begun and nothing has to be undone.
    /// </summary>
    private static Action? Hold() =>
        OperatingSystem.IsWindows() ? HoldOnWindows()
        : OperatingSystem.IsMacOS() ? HoldOnMac()
        : HoldOnDesktopBus();

    private static Action HoldOnWindows()
    {
        const uint UntilChanged = 0x80000000,
            System = 1,
            Display = 2;
        // Windows keeps this state for each thread, so IsHeld must be set back on the thread that
        // set it.
        SetThreadExecutionState(UntilChanged | System | Display);
        // Without the other two flags, this ends the demand and lets the usual timers run again.
        return static () => SetThreadExecutionState(UntilChanged);
    }

    private static Action HoldOnMac()
    {
        const uint On = 255;
        nint kind = MacText.Create("PreventUserIdleDisplaySleep"),
            reason = MacText.Create(Reason);
        IOPMAssertionCreateWithName(kind, On, reason, out uint assertion);
        // The texts are given back at once; only the assertion's number lives on, in the returned
        // action.
        MacText.CFRelease(kind);
        MacText.CFRelease(reason);
        return () => IOPMAssertionRelease(assertion);
    }

    /// <summary>Asks the desktop's screen saver, which keeps the wish for as long as the connection lives.</summary>
    private static unsafe Action? HoldOnDesktopBus()
    {
        const int SessionBus = 0,
            RoomForIterator = 256;

        // Without this address the library would start a bus of its own.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS")))
            return null;
        // A private connection, because libdbus forbids closing a shared one, and closing is how
        // the wish is ended here.
        nint bus = dbus_bus_get_private(SessionBus, 0);
        if (bus == 0)
            return null;
        // Connections to a bus end the whole process by default when the bus goes away; this turns
        // that off.
        dbus_connection_set_exit_on_disconnect(bus, 0);
        const string Service = "org.freedesktop.ScreenSaver";
        nint call = dbus_message_new_method_call(Service, "/org/freedesktop/ScreenSaver", Service, "Inhibit");
        // The iterator is the caller's memory, which the library fills in, so it must stay in
        // place until the last argument is appended.
        byte* iterator = stackalloc byte[RoomForIterator];
        dbus_message_iter_init_append(call, iterator);
        // The order counts: Inhibit takes the program's name first and the reason second.
        foreach (string argument in new[] { "Duskmere", Reason })
        {
            nint text = Marshal.StringToCoTaskMemUTF8(argument);
            // For a string the library wants the address of the pointer, not the pointer itself.
            dbus_message_iter_append_basic(iterator, 's', &text);
            Marshal.FreeCoTaskMem(text);
        }
        dbus_connection_send(bus, call, 0);
        // Sending only queues the message. No loop serves this connection, so it has to be pushed
        // out here.
        dbus_connection_flush(bus);
        dbus_message_unref(call);
        return () =>
        {
            // A private connection must be closed before its last reference is dropped.
            dbus_connection_close(bus);
            dbus_connection_unref(bus);
        };
    }

    [DllImport("kernel32")]
    private static extern void SetThreadExecutionState(uint state);

    private const string PowerKit = "/System/Library/Frameworks/IOKit.framework/IOKit";

    [DllImport(PowerKit)]
    private static extern void IOPMAssertionCreateWithName(nint kind, uint level, nint name, out uint assertion);

    [DllImport(PowerKit)]
    private static extern void IOPMAssertionRelease(uint assertion);

    private const string BusLibrary = "libdbus-1.so.3";

    /// <summary>
    /// With 0 for the error, a failure shows only as a returned 0.
    /// </summary>
    [DllImport(BusLibrary)]
    private static extern nint dbus_bus_get_private(int bus, nint error);

    [DllImport(BusLibrary)]
    private static extern void dbus_connection_set_exit_on_disconnect(nint connection, int exits);

    [DllImport(BusLibrary)]
    private static extern nint dbus_message_new_method_call(
        [MarshalAs(UnmanagedType.LPUTF8Str)] string service,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string path,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string type,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string method
    );

    [DllImport(BusLibrary)]
    private static extern unsafe void dbus_message_iter_init_append(nint message, byte* iterator);

    [DllImport(BusLibrary)]
    private static extern unsafe void dbus_message_iter_append_basic(byte* iterator, int type, nint* value);

    [DllImport(BusLibrary)]
    private static extern void dbus_connection_send(nint connection, nint message, nint serial);

    [DllImport(BusLibrary)]
    private static extern void dbus_connection_flush(nint connection);

    [DllImport(BusLibrary)]
    private static extern void dbus_message_unref(nint message);

    [DllImport(BusLibrary)]
    private static extern void dbus_connection_close(nint connection);

    [DllImport(BusLibrary)]
    private static extern void dbus_connection_unref(nint connection);
}
