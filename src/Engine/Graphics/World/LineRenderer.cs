using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>A band along points: a beam, a tether, a road. Plain lines have round ends.</summary>
public sealed class LineRenderer : Renderer
{
    public List<Vector2> Points = [];

    /// <summary>The points are in the node's own space instead of the world's.</summary>
    public bool Local;

    /// <summary>In world units.</summary>
    public float Width = 0.3f;

    /// <summary>Laid along the line in place of plain colour.</summary>
    public Sprite? Sprite;

    /// <summary>Repeats the sprite along the line instead of stretching it.</summary>
    public bool Tiled;

    /// <summary>Tiles per second that a repeated sprite travels towards the line's end.</summary>
    public float ScrollSpeed;

    public LineRenderer() => Layer = DrawLayer.Effects;

    /// <summary>Makes it a straight line.</summary>
    public void Set(Vector2 from, Vector2 to)
    {
        Points.Clear();
        Points.Add(from);
        Points.Add(to);
    }

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        var matrix = Local ? Node.World * view : view;
        if (Sprite == null)
        {
            list.Band(CollectionsMarshal.AsSpan(Points), Width, matrix, paint);
            return;
        }
        float tileLength = Width * Sprite.Size.X / Sprite.Size.Y,
            scroll = -ScrollSpeed * Clock.Time % 1;
        for (int i = 1; i < Points.Count; i++)
        {
            var along = Points[i] - Points[i - 1];
            var area = new Rect(0, -Width / 2, along.Length(), Width);
            var segment =
                Matrix3x2.CreateRotation(MathF.Atan2(along.Y, along.X))
                * Matrix3x2.CreateTranslation(Points[i - 1])
                * matrix;
            if (Tiled)
                list.Tiled(Sprite, area, segment, paint, new Vector2(tileLength, Width), new Vector2(scroll, 0));
            else
                list.Sprite(Sprite, area, segment, paint);
            scroll += area.Width / tileLength;
        }
    }
}
