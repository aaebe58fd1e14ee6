namespace Duskmere.Engine;

/// <summary>A sound or a loop of music. It is synthesised in the background when a device first needs it.</summary>
[ProcessWide]
public sealed class AudioClip
{
    private readonly Lazy<Task<float[]>> rendering;

    internal AudioClip(
        IReadOnlyList<Note> notes,
        float volume,
        float? loopLength = null,
        float echoDelay = 0f,
        bool leads = false
    )
    {
        (Volume, IsLoop, Leads) = (volume, loopLength is not null, leads);
        Length = loopLength ?? notes.Max(note => note.Start + note.Length);
        Onset = notes.Min(note => note.Start);
        rendering = new(() => Task.Run(() => Synth.Render(notes, Length, echoDelay)));
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>Seconds until its first note.</summary>
    public float Onset { get; }

    /// <summary>How loud its recipe wants it among the others, 0..1.</summary>
    public float Volume { get; }
    public bool IsLoop { get; }

    /// <summary>While it sounds, everything else steps back.</summary>
    public bool Leads { get; }

    /// <summary>Waits for the synthesis.</summary>
    public ReadOnlySpan<float> Samples => rendering.Value.Result;

    /// <summary>What its samples take; nothing until they are synthesised.</summary>
    public long LoadedBytes => rendering.IsValueCreated && IsReady ? (long)Samples.Length * sizeof(float) : 0;

    /// <summary>Has it synthesised in good time, if there is a device to hear it.</summary>
    public void Prepare()
    {
        if (Mixer.HasDevice)
            _ = rendering.Value;
    }

    internal bool IsReady => rendering.Value.IsCompletedSuccessfully;
}
