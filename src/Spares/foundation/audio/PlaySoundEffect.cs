namespace kwb.Audio;

/// <summary>A mute hook for clip events: sounds go through the <see cref="AudioManager"/> instead.</summary>
public sealed class PlaySoundEffect : Component
{
    public void Play() { }
}
