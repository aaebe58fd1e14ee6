/*
 * Walks a sprite's SVG elements and records them as a Skia picture that can be replayed at any
 * scale. Paint handles what all elements share, namely style, transform, clip and opacity, and
 * PaintParts then draws a shape or goes back to Paint for children and used elements. PaintShape
 * gets its fill and stroke from PaintOf, which asks ShaderOf for gradients. No state is kept here:
 * style, wanted piece and depth travel down as arguments, and references are looked up through
 * Art.Library.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>Turns a sprite's markup into drawing commands. It knows as much of SVG as <see cref="ArtLibrary"/> lets a sheet use.</summary>
internal static class SvgPainter
{
    /// <summary>Deeper than this, a piece must be using itself.</summary>
    private const int MostNesting = 64;

    private static readonly SKRect Everywhere = new(-1e5f, -1e5f, 1e5f, 1e5f);

    /// <summary>The view box's top left corner comes to lie at the origin.</summary>
    public static SKPicture Record(Sprite sprite) =>
        Record(canvas =>
        {
            // The box counts y upwards and SVG downwards, hence the different signs. With the
            // origin at 0, a left edge of -4 and a top of 10, the canvas moves by (4, 10), and the
            // markup's point (-4, -10) lands on (0, 0).
            canvas.Translate(-sprite.Origin.X - sprite.Box.Min.X, sprite.Origin.Y + sprite.Box.Max.Y);
            Paint(canvas, Art.Library.MarkupOf(sprite), SvgStyle.Initial, sprite.Piece, 0);
        });

    private static SKPicture Record(Action<SKCanvas> paint)
    {
        // With the tree a picture knows its true bounds, and a band of it skips the shapes that lie outside.
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(Everywhere, useRTree: true));
        return recorder.EndRecording();
    }

    /// <param name="piece">The sprite's; null from where on everything is painted.</param>
    private static void Paint(SKCanvas canvas, XElement element, SvgStyle inherited, string? piece, int depth)
    {
        // Groups and uses both count towards the depth. Throwing here comes before a stack
        // overflow, which .NET cannot catch.
        if (depth > MostNesting)
            throw new FormatException("A piece uses itself.");
        if (piece != null && ArtLibrary.LimbAt(element) is { } limb)
        {
            // Another limb is left out with all that it holds. Elements that are no limb are still
            // walked through, so their transforms and styles reach the limb that is sought.
            if (limb.Name != piece)
                return;
            // From here down, limbs within this one are painted too.
            piece = null;
        }
        var style = inherited.Within(element);
        canvas.Save();
        var place = ArtLibrary.PlaceOf(element);
        // Numerics keeps the translation in its third row and Skia in its third column, so the
        // matrix is handed over transposed.
        if (!place.IsIdentity)
            canvas.Concat(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
        if (Art.Library.Follow(element, (string?)element.Attribute("clip-path")) is { } clip)
        {
            // Comes after the transform, as the clip is given in the element's own coordinates.
            // Single throws unless the clip holds exactly one shape.
            using var outline = SvgValues.Shape(clip.Elements().Single());
            canvas.ClipPath(outline, antialias: true);
        }

        if (style.Opacity < 1)
        {
            // The parts are recorded first and then faded as one. Two overlapping shapes at 0.5
            // thus cover 0.5 where they meet, and not 0.75.
            using var parts = Record(layer => PaintParts(layer, element, style, piece, depth));
            using var veil = new SKPaint { Color = SvgValues.Colour("#fff", style.Opacity) };
            canvas.DrawPicture(parts, veil);
        }
        else
            PaintParts(canvas, element, style, piece, depth);
        canvas.Restore();
    }

    private static void PaintParts(SKCanvas canvas, XElement element, SvgStyle style, string? piece, int depth)
    {
        // Elements with other names paint nothing by themselves.
        switch (element.Name.LocalName)
        {
            // A limb's sprite shows only what lies within it.
            case "path" or "rect" or "circle" or "ellipse" when piece is null or "":
                PaintShape(canvas, element, style);
                break;
            case "use" when Art.Library.Follow(element, (string?)element.Attribute("href")) is { } used:
                // The used element inherits the style of the one that uses it.
                Paint(canvas, used, style, piece, depth + 1);
                break;
            // A symbol is placed by its pivot like any group, instead of being fitted into its view box.
            case "g" or "symbol":
                // Document order is painting order: later children cover earlier ones.
                foreach (var child in element.Elements())
                    Paint(canvas, child, style, piece, depth + 1);
                break;
        }
    }

    private static void PaintShape(SKCanvas canvas, XElement shape, SvgStyle style)
    {
        using var path = SvgValues.Shape(shape);
        path.FillType = style.FillRule;
        if (!style.Fill.IsNone)
        {
            using var fill = PaintOf(style.Fill, style, path);
            // The fill goes first, so the stroke's inner half lies on top of it.
            canvas.DrawPath(path, fill);
        }
        if (style.Stroke.IsNone || style.StrokeWidth <= 0)
            return;
        using var stroke = PaintOf(style.Stroke, style, path);
        // Skia wants an even number of lengths, and SVG repeats an odd list. Doubling serves both:
        // 5 3 2 becomes 5 3 2 5 3 2, and an even list keeps its pattern.
        using var dashes =
            style.Dashes.Length > 0
                ? SKPathEffect.CreateDash([.. style.Dashes, .. style.Dashes], style.DashOffset)
                : null;
        (stroke.IsStroke, stroke.StrokeWidth, stroke.PathEffect) = (true, style.StrokeWidth, dashes);
        (stroke.StrokeCap, stroke.StrokeJoin) = (style.Cap, style.Join);
        canvas.DrawPath(path, stroke);
    }

    private static SKPaint PaintOf(SvgStyle.Ink ink, SvgStyle style, SKPath path)
    {
        // A value that starts with # is a plain colour, and others may name a gradient. The value
        // must not be empty.
        var gradient = ink.Value[0] == '#' ? null : Art.Library.Follow(ink.NamedBy!, ink.Value);
        using var shader = gradient is null ? null : ShaderOf(gradient, path.TightBounds);
        // With a shader Skia takes only the alpha from the paint's colour, so white stands in and
        // the ink's opacity still counts.
        string colour =
            shader != null ? "#fff"
            : ink.Value == "currentColor" ? style.CurrentColor
            : ink.Value;
        return new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            Color = SvgValues.Colour(colour, ink.Opacity),
        };
    }

    private static SKShader ShaderOf(XElement gradient, SKRect bounds)
    {
        // Offsets and colours go by the order of the stops, so both lists must come from the same
        // elements.
        float[] offsets = [.. gradient.Elements().Select(stop => stop.Number("offset"))];
        SKColor[] colours =
        [
            .. gradient
                .Elements()
                .Select(stop =>
                    SvgValues.Colour((string?)stop.Attribute("stop-color") ?? "#000", stop.Number("stop-opacity", 1))
                ),
        ];
        // Unless it uses the user's space, a gradient is given in fractions of the shape's bounds.
        // With a left edge of 10 and a width of 40, x = 0.5 lies at 30.
        var space =
            (string?)gradient.Attribute("gradientUnits") == "userSpaceOnUse"
                ? SKMatrix.Identity
                : SKMatrix.CreateScaleTranslation(bounds.Width, bounds.Height, bounds.Left, bounds.Top);
        const SKShaderTileMode Pad = SKShaderTileMode.Clamp;
        return gradient.Name.LocalName == "radialGradient"
            ? SKShader.CreateRadialGradient(
                Point("cx", "cy", 0.5f, 0.5f),
                gradient.Number("r", 0.5f),
                colours,
                offsets,
                Pad,
                space
            )
            : SKShader.CreateLinearGradient(
                Point("x1", "y1", 0, 0),
                Point("x2", "y2", 1, 0),
                colours,
                offsets,
                Pad,
                space
            );

        // Missing coordinates fall back to SVG's defaults: a circle around the middle, or a line
        // from left to right.
        SKPoint Point(string x, string y, float usualX, float usualY) =>
            new(gradient.Number(x, usualX), gradient.Number(y, usualY));
    }
}
