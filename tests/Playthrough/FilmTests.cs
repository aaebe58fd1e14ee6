/*
 * Draws short films of one white card and checks what Twitch finds in them. LookAt gives the
 * card's place and opacity for a frame, FrameOf turns that into a picture with its record, and the
 * film collects 60 of them.
 */
using System.Numerics;
using Duskmere.Engine;
using Duskmere.Playtest;
using SkiaSharp;

namespace Duskmere.Playthrough;

public sealed class FilmTests
{
    private const int Length = 60;
    private static readonly Rect Place = Rect.Around(new(0, 0), new(300, 200));

    [Theory]
    [InlineData("moves and fades in smoothly", null)]
    [InlineData("appears in one frame", "appears in one frame")]
    [InlineData("blinks", "is there for 5 frames")]
    [InlineData("jumps", "jumps by 80")]
    [InlineData("trembles", "trembles")]
    public void OnlyWhatTwitchesIsFound(string does, string? finding)
    {
        // One node serves all frames, as the key under which each frame records the card's look.
        var card = new Node("Card");
        var film = new Film();
        for (int i = 0; i < Length; i++)
            film.Add(FrameOf(card, LookAt(does, i)));
        // Both Single calls allow one finding at most, so a film reported for two things fails as
        // well.
        Assert.Equal(finding, Twitch.In(film).SingleOrDefault()?.Findings.Single().What);
    }

    /// <summary>
    /// Null means that the card is not there. "blinks" shows it in frames 20 to 24, which makes 5.
    /// The smooth film starts at frame 10 with opacity 1/15, is opaque from frame 24, and moves by
    /// 9 a frame throughout.
    /// </summary>
    private static Look? LookAt(string does, int frame)
    {
        Look still = new(Place, 1, Vector2.Zero);
        return does switch
        {
            "appears in one frame" => frame < 20 ? null : still,
            "blinks" => frame is < 20 or >= 25 ? null : still,
            "jumps" => frame < 20 ? still : Moved(80),
            "trembles" => Moved(frame % 2 * 3),
            _ when frame < 10 => null,
            _ => Moved(frame * 9) with { Opacity = MathF.Min((frame - 9) / 15f, 1) },
        };

        Look Moved(float x) => new(Place with { X = Place.X + x }, 1, new(x, 0));
    }

    /// <summary>The card is white on black.</summary>
    private static Frame FrameOf(Node card, Look? look)
    {
        using var picture = new SKBitmap(new SKImageInfo(270, 480, SKColorType.Rgba8888));
        if (look is not { } shown)
            return new([], new Brightness(picture.PeekPixels()), [], null, false);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * shown.Opacity)) };
        // Scaling comes first, so the shift after it counts in viewport units and puts the origin
        // in the middle of the picture.
        canvas.Scale(270 / Viewport.Size.X);
        canvas.Translate(Viewport.Size.X / 2, Viewport.Size.Y / 2);
        canvas.DrawRect(shown.Area.X, shown.Area.Y, shown.Area.Width, shown.Area.Height, paint);
        return new([], new Brightness(picture.PeekPixels()), new() { [card] = shown }, null, false);
    }
}
