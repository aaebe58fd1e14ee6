using System.Runtime.InteropServices;
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Hears of the left mouse button's changes as they happen. Asking once a frame misses a touchpad's tap, whose press and
/// release can both fall between two frames.
/// </summary>
static unsafe class ClickWatcher
{
    const int Pressed = 1;

    static delegate* unmanaged<nint, int, int, int, void> previous;
    static Action<bool>? listener;

    /// <summary>Does nothing where the native library keeps its event hooks to itself; the polled state serves there.</summary>
    public static void Listen(Action<bool> changed)
    {
        if (
            !NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out nint library)
            || !NativeLibrary.TryGetExport(library, "glfwGetCurrentContext", out nint currentWindow)
            || !NativeLibrary.TryGetExport(library, "glfwSetMouseButtonCallback", out nint setCallback)
        )
            return;
        listener = changed;
        delegate* unmanaged<nint, int, int, int, void> hook = &OnButton;
        nint window = ((delegate* unmanaged<nint>)currentWindow)();
        previous = (delegate* unmanaged<nint, int, int, int, void>)((delegate* unmanaged<nint, void*, void*>)setCallback)(window, hook);
    }

    [UnmanagedCallersOnly]
    static void OnButton(nint window, int button, int action, int modifiers)
    {
        previous(window, button, action, modifiers);
        if (button == (int)MouseButton.Left)
            listener?.Invoke(action == Pressed);
    }
}
