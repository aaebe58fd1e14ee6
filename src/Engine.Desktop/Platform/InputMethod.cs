using System.Runtime.InteropServices;
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Keeps away what turns keys into Chinese, Japanese or Korean writing. Nobody writes in this game, and the keys that walk
/// would go into its suggestions.
/// </summary>
internal static class InputMethod
{
    /// <summary>Under X11 the library looks for one as it opens the window, in the C library's environment and not in .NET's.</summary>
    public static void HideFromNextWindow()
    {
        if (OperatingSystem.IsLinux())
            setenv("XMODIFIERS", "@im=none", 1);
    }

    /// <summary>Under Windows each window is born with one. To be called on the thread that opened it.</summary>
    public static unsafe void TakeFromWindow()
    {
        if (OperatingSystem.IsWindows())
            ImmAssociateContext((nint)Raylib.GetWindowHandle(), 0);
    }

    [DllImport("libc.so.6")]
    private static extern void setenv(
        [MarshalAs(UnmanagedType.LPUTF8Str)] string name,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string value,
        int replaces
    );

    [DllImport("imm32")]
    private static extern void ImmAssociateContext(nint window, nint context);
}
