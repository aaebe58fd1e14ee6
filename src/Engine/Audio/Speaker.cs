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

    private Mixer.Voice? voice;
    private float endsAt;

    public bool IsPlaying => Clock.RealTime < endsAt;

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsRunning)
            return;
        endsAt = Clip.IsLoop ? float.MaxValue : Clock.RealTime + Clip.Length / Pitch;
        voice = Mixer.Start(this, Clip);
    }

    public void Stop()
    {
        voice?.Release();
        (voice, endsAt) = (null, 0f);
    }

    protected override void OnDisable() => Stop();
}
