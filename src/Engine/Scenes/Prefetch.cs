using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;

namespace Duskmere.Engine;

/// <summary>
/// Asks the processor for objects that a loop will reach a few turns later. Thousands of components do not fit its
/// cache, and a loop over them otherwise spends most of its time waiting for memory. It changes no result.
/// </summary>
public static class Prefetch
{
    /// <summary>Turns of a loop that it takes memory to answer.</summary>
    private const int Lead = 8;
    private const int CacheLine = 64;

    /// <summary>For turn <paramref name="index"/> of a loop that uses the components and their nodes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Ahead<T>(List<T> components, int index)
        where T : Component
    {
        if (index + 2 * Lead >= components.Count)
            return;
        // A component has to be here before its node's address can be read.
        Fetch(components[index + 2 * Lead]);
        Fetch(components[index + Lead].Node);
    }

    /// <summary>For a loop over plain small objects.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static void AheadOfSmall<T>(List<T> things, int index)
        where T : class
    {
        if (index + 2 * Lead < things.Count)
            Fetch(things[index + 2 * Lead], lines: 2);
    }

    /// <summary>Should the collector move the object meanwhile, the hint is merely wasted.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static unsafe void Fetch(object thing, int lines = 4)
    {
        if (!Sse.IsSupported)
            return;
        var start = (byte*)Unsafe.As<object, nint>(ref thing);
        for (var line = 0; line < lines; line++)
            Sse.Prefetch0(start + line * CacheLine);
    }
}
