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

    /// <summary>The first 256 bytes. Should the collector move the object meanwhile, the hint is merely wasted.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static unsafe void Fetch(object thing)
    {
        if (!Sse.IsSupported)
            return;
        var start = (byte*)Unsafe.As<object, nint>(ref thing);
        Sse.Prefetch0(start);
        Sse.Prefetch0(start + CacheLine);
        Sse.Prefetch0(start + 2 * CacheLine);
        Sse.Prefetch0(start + 3 * CacheLine);
    }
}
