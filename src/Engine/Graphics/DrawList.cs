using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>
/// One frame's drawing, back to front. Each call takes a shape in local units (y up) and the matrix that carries it to
/// screen space. A null picture is a plain colour.
/// </summary>
public sealed partial class DrawList
{
    private static readonly Rect Whole = new(0, 0, 1, 1);

    private readonly List<Quad> quads = [];
    private readonly List<Rect> clips = [Viewport.Bounds];
    private readonly Stack<int> outerClips = [];
    private int clip;

    public Color Background { get; set; }
    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(quads);
    public IReadOnlyList<Rect> Clips => clips;

    public void Clear()
    {
        Background = Color.Black;
        quads.Clear();
        clips.Clear();
        clips.Add(Viewport.Bounds);
        outerClips.Clear();
        clip = 0;
    }

    /// <summary>The part of the screen where this picture differs from another; null if they are alike.</summary>
    public Rect? DifferenceFrom(DrawList other)
    {
        ReadOnlySpan<Quad> ours = Quads,
            theirs = other.Quads;
        if (Background != other.Background || ours.Length != theirs.Length || !clips.SequenceEqual(other.clips))
            return Viewport.Bounds;
        Rect? different = null;
        for (int i = 0; i < ours.Length; i++)
        {
            if (ours[i] == theirs[i])
                continue;
            var both = ours[i].Bounds.Union(theirs[i].Bounds);
            different = different?.Union(both) ?? both;
        }
        return different;
    }

    /// <summary>Confines drawing to a rectangle of screen space, within the current one, until <see cref="PopClip"/>.</summary>
    public void PushClip(Rect area)
    {
        outerClips.Push(clip);
        clips.Add(area.Intersection(clips[clip]));
        clip = clips.Count - 1;
    }

    public void PopClip() => clip = outerClips.Pop();

    /// <summary>Stretches a picture over an area.</summary>
    public void Sprite(Picture? picture, Rect area, in Matrix3x2 matrix, in Paint paint) =>
        Part(picture, area, Whole, matrix, paint, Magnification(picture, area, matrix));

    /// <summary>Draws a laid-out text, whose box is centred on the origin.</summary>
    public void Text(TextLayout text, in Matrix3x2 matrix, Color tint)
    {
        // All outlines go first, so that none cuts into the letter before it.
        var outline = text.Style.OutlineColor with
        {
            A = text.Style.OutlineColor.A * tint.A * tint.A,
        };
        foreach (ref readonly var letter in text.Letters)
            if (letter.Outline != null)
                Letter(letter, letter.Outline, matrix, outline);
        foreach (ref readonly var letter in text.Letters)
            Letter(letter, letter.Glyph, matrix, letter.Color is { } own ? own with { A = own.A * tint.A } : tint);
    }

    /// <summary>Adds a quad whose corners are already in screen space, unless it cannot be seen.</summary>
    public void Add(Picture? picture, Corner a, Corner b, Corner c, Corner d, in Paint paint, float magnification = 1)
    {
        var bounds = Quad.BoundsOf(a, b, c, d);
        if (paint.Tint.A > 0 && bounds.Overlaps(clips[clip]) && bounds.Size != Vector2.Zero)
            quads.Add(
                new Quad
                {
                    A = a,
                    B = b,
                    C = c,
                    D = d,
                    Picture = picture,
                    Magnification = magnification,
                    Paint = paint,
                    Clip = clip,
                }
            );
    }

    private void Letter(in TextLayout.Letter letter, Glyph glyph, in Matrix3x2 matrix, Color color)
    {
        float scale = letter.Size / Glyph.Em;
        Sprite(glyph, Rect.Around(letter.Position + glyph.Box.Center * scale, glyph.Size * scale), matrix, color);
    }

    private void Part(Picture? picture, Rect area, Rect uv, in Matrix3x2 matrix, in Paint paint, float magnification)
    {
        if (area.Width == 0 || area.Height == 0)
            return;
        Vector2 min = area.Min,
            max = area.Max,
            low = uv.Min,
            high = uv.Max;
        Add(
            picture,
            new Corner(Vector2.Transform(min, matrix), low),
            new Corner(Vector2.Transform(new(max.X, min.Y), matrix), new(high.X, low.Y)),
            new Corner(Vector2.Transform(max, matrix), high),
            new Corner(Vector2.Transform(new(min.X, max.Y), matrix), new(low.X, high.Y)),
            paint,
            magnification
        );
    }

    private static float Magnification(Picture? picture, Rect area, in Matrix3x2 matrix)
    {
        if (picture == null)
            return 1;
        var stretch = Vector2.Abs(area.Size / picture.Size) * ScaleOf(matrix);
        return MathF.Max(stretch.X, stretch.Y);
    }

    private static Vector2 ScaleOf(in Matrix3x2 matrix) =>
        new(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length());
}
