namespace Duskmere.Engine;

/// <summary>A sound or a loop of music. It is synthesised in the background when a device first needs it.</summary>
[ProcessWide]
public sealed class AudioClip
{
    private readonly Lazy<Task<float[]>> rendering;

    internal AudioClip(IReadOnlyList<Note> notes, float volume, float? loopLength = null, float echoDelay = 0f)
    {
        (Volume, IsLoop) = (volume, loopLength is not null);
        Length = loopLength ?? notes.Max(note => note.Start + note.Length);
        rendering = new(() => Task.Run(() => Synth.Render(notes, Length, echoDelay)));
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>How loud its recipe wants it among the others, 0..1.</summary>
    public float Volume { get; }
    public bool IsLoop { get; }

    /// <summary>Waits for the synthesis.</summary>
    public ReadOnlySpan<float> Samples => rendering.Value.Result;

    /// <summary>What its samples take; nothing until they are synthesised.</summary>
    public long LoadedBytes => rendering.IsValueCreated && IsReady ? (long)Samples.Length * sizeof(float) : 0;

    internal bool IsReady => rendering.Value.IsCompletedSuccessfully;
}
