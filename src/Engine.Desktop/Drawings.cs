using System.Collections.Concurrent;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>The sprites' drawing commands, each read when it is first needed.</summary>
internal static class Drawings
{
    private static readonly ConcurrentDictionary<Sprite, Lazy<SKPicture?>> Known = new();

    /// <summary>From any thread. Null for a sprite that cannot be read.</summary>
    public static SKPicture? Of(Sprite sprite) => Known.GetOrAdd(sprite, key => new(() => Read(key))).Value;

    private static SKPicture? Read(Sprite sprite)
    {
        try
        {
            return SvgPainter.Record(sprite);
        }
        catch (Exception error)
        {
            // One bad drawing must not end the game.
            Log.Error(error, $"Drawing \"{sprite.Id}\"");
            return null;
        }
    }
}
