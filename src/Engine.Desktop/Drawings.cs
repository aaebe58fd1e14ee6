using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace Duskmere.Engine.Desktop;

/// <summary>The sprites' SVG, read into drawing commands. Reading is the slow part of showing a sprite for the first time.</summary>
static class Drawings
{
    static readonly ConcurrentDictionary<Sprite, SKPicture?> Known = new();

    /// <summary>The SVG reader is not known to be safe on two threads at once.</summary>
    static readonly Lock Reader = new();

    /// <summary>Null for a sprite that cannot be read.</summary>
    public static SKPicture? Of(Sprite sprite) => Known.GetOrAdd(sprite, Read);

    /// <summary>Reads all sprites in the background, so that a new enemy or screen costs no stutter.</summary>
    public static Task ReadAhead(CancellationToken stop) =>
        Task.Run(() =>
        {
            foreach (var sprite in Art.Library.Sprites.Values.TakeWhile(_ => !stop.IsCancellationRequested))
            {
                Of(sprite);
                // Lets a frame that is waiting for a sprite of its own go first.
                Thread.Sleep(1);
            }
        });

    static SKPicture? Read(Sprite sprite)
    {
        try
        {
            lock (Reader)
            {
                // Recorded anew, so that the parsed document, which is far larger, need not be kept.
                using var document = new SKSvg();
                using var recorder = new SKPictureRecorder();
                var canvas = recorder.BeginRecording(SKRect.Create(sprite.Size.X, sprite.Size.Y));
                canvas.DrawPicture(document.FromSvg(Art.Library.ToSvg(sprite)));
                return recorder.EndRecording();
            }
        }
        catch (Exception error)
        {
            // The reader throws many kinds of exception; one bad drawing must not end the game.
            Log.Error(error, $"Drawing \"{sprite.Id}\"");
            return null;
        }
    }
}
