using System.Collections.Concurrent;

namespace Duskmere.Engine;

/// <summary>Every sprite of the sheets under content/art, by asset path.</summary>
[ProcessWide]
public static class Art
{
    private static readonly ConcurrentDictionary<string, Sprite> StandIns = new();

    public static ArtLibrary Library { get; } =
        new(Content.List("art", ".svg").Select(name => (name, Content.ReadText(name)!)));

    /// <summary>The paths that <see cref="Get"/> was asked for and could not find.</summary>
    public static ICollection<string> Missing => StandIns.Keys;

    /// <summary>The size of the textures that a window has made to draw from.</summary>
    public static long TextureBytes { get; set; }

    public static Sprite? Find(string? id) => id == null ? null : Library.Sprites.GetValueOrDefault(id);

    /// <summary>The sprite, or a loud stand-in, so that a missing picture is seen and reported but stops nothing.</summary>
    public static Sprite Get(string id) => Find(id) ?? StandIns.GetOrAdd(id, StandIn);

    private static Sprite StandIn(string id)
    {
        Log.Warning($"There is no sprite \"{id}\".");
        return new Sprite(id, new Rect(-32, -32, 64, 64));
    }
}
