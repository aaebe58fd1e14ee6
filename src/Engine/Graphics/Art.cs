using System.Collections.Concurrent;

namespace Duskmere.Engine;

/// <summary>Every sprite of the sheets under content/art, by asset path.</summary>
[ProcessWide]
public static class Art
{
    private static readonly ConcurrentDictionary<string, Sprite> StandIns = new();
    private static readonly ConcurrentDictionary<(Sprite, string), Sprite> Pieces = new();

    public static ArtLibrary Library { get; } =
        new(Content.List("art", ".svg").Select(name => (name, Content.ReadText(name)!)));

    /// <summary>The paths that <see cref="Get"/> was asked for and could not find.</summary>
    public static ICollection<string> Missing => StandIns.Keys;

    /// <summary>The size of the textures that a window has made to draw from.</summary>
    public static long TextureBytes { get; set; }

    public static Sprite? Find(string? id) => id == null ? null : Library.Sprites.GetValueOrDefault(id);

    /// <summary>The sprite, or a loud stand-in, so that a missing picture is seen and reported but stops nothing.</summary>
    public static Sprite Get(string id) => Find(id) ?? StandIns.GetOrAdd(id, StandIn);

    /// <summary>A drawing without its limbs.</summary>
    public static Sprite TrunkOf(Sprite whole) =>
        Pieces.GetOrAdd((whole, ""), static key => new(key.Item1.Id, key.Item1.Box) { Piece = "" });

    /// <summary>One of a drawing's limbs, with its pivot on the joint.</summary>
    /// <param name="reach">From there to its far end, in pixels of the drawing.</param>
    public static Sprite PictureOf(Limb limb, Sprite whole, float reach) =>
        Pieces.GetOrAdd(
            (whole, limb.Name),
            _ =>
                new(whole.Id, Rect.Around(Vector2.Zero, new Vector2(2 * reach)))
                {
                    Piece = limb.Name,
                    Origin = limb.Joint,
                }
        );

    private static Sprite StandIn(string id)
    {
        Log.Warning($"There is no sprite \"{id}\".");
        return new Sprite(id, new Rect(-32, -32, 64, 64));
    }
}
