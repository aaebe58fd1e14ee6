namespace Duskmere.Engine;

/// <summary>Plays one clip at a time, in real time, until it ends or the speaker is hidden. Music loops.</summary>
public sealed class Speaker : Component
{
    public AudioClip? Clip;
    public float Volume = 1f;

    /// <summary>Also its speed.</summary>
    public float Pitch = 1f;

    /// <summary>The cut-off in hertz that muffles it; 0 for none.</summary>
    public float LowPass;

    /// <summary>From -1, on the left alone, to 1, on the right.</summary>
    public float Pan;

    private Mixer.Voice? voice;
    private float startedAt;
    private float endsAt;

    public bool IsPlaying => Clock.RealTime < endsAt;

    /// <summary>Seconds into the clip.</summary>
    public float Place => IsPlaying ? (Clock.RealTime - startedAt) % Clip!.Length : 0f;

    /// <param name="from">Seconds into the clip; below 0, it starts so much later.</param>
    public void Play(float from = 0f)
    {
        Stop();
        if (Clip is null || !IsRunning)
            return;
        startedAt = Clock.RealTime - from;
        endsAt = Clip.IsLoop ? float.MaxValue : startedAt + Clip.Length / Pitch;
        voice = Mixer.Start(this, Clip, from);
    }

    public void Stop()
    {
        voice?.Release();
        (voice, endsAt) = (null, 0f);
    }

    protected override void OnDisable() => Stop();
}
