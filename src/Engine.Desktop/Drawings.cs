using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace Duskmere.Engine.Desktop;

/// <summary>The sprites' SVG, read into drawing commands. Reading is the slow part of showing a sprite for the first time.</summary>
internal static class Drawings
{
    private static readonly ConcurrentDictionary<Sprite, SKPicture?> Known = new();

    /// <summary>The SVG reader is not known to be safe on two threads at once.</summary>
    private static readonly Lock Reader = new();

    /// <summary>When a frame last had to read a sprite itself, by <see cref="Environment.TickCount64"/>.</summary>
    private static long missedAt;

    /// <summary>Null for a sprite that cannot be read.</summary>
    public static SKPicture? Of(Sprite sprite)
    {
        if (!Known.ContainsKey(sprite))
            Volatile.Write(ref missedAt, Environment.TickCount64);
        return Known.GetOrAdd(sprite, Read);
    }

    private static SKPicture? Read(Sprite sprite)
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

    /// <summary>Reads all sprites in the background until disposed, so that a new enemy or screen costs no stutter.</summary>
    public sealed class ReadAhead : IDisposable
    {
        /// <summary>Milliseconds for which the reader is left to a frame that missed a sprite: it will miss more.</summary>
        private const int RightOfWay = 40;

        private readonly Task reading;
        private volatile bool isStopped;

        public ReadAhead() => reading = Task.Factory.StartNew(ReadAll, TaskCreationOptions.LongRunning);

        public void Dispose()
        {
            isStopped = true;
            reading.Wait();
        }

        private void ReadAll()
        {
            foreach (var sprite in Art.Library.Sprites.Values.TakeWhile(_ => !isStopped))
            {
                while (Environment.TickCount64 - Volatile.Read(ref missedAt) < RightOfWay)
                    Thread.Sleep(RightOfWay);
                Known.GetOrAdd(sprite, Read);
            }
        }
    }
}
