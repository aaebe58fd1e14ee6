/*
 * Hands .NET strings to macOS libraries as CoreFoundation string handles; one made by Create stays
 * allocated until it is passed to CFRelease.
 */
using System.Runtime.InteropServices;

namespace Duskmere.Engine.Desktop;

/// <summary>Texts as macOS takes them.</summary>
internal static class MacText
{
    public const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    /// <summary>
    /// Both string.Length and CoreFoundation count UTF-16 units, so the length fits as it is.
    /// </summary>
    public static nint Create(string text) => CFStringCreateWithCharacters(0, text, text.Length);

    /// <summary>Gives back what <see cref="Create"/> has made.</summary>
    [DllImport(Foundation)]
    public static extern void CFRelease(nint text);

    [DllImport(Foundation, CharSet = CharSet.Unicode)]
    private static extern nint CFStringCreateWithCharacters(nint allocator, string characters, nint length);
}
