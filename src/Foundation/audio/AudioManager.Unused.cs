namespace kwb;

public sealed partial class AudioManager
{
    /// <summary>Switches the music on or off.</summary>
    public void SetMusic() => MusicVolume = MusicVolume == 0f ? GetVolumeMusic : 0f;

    /// <summary>Switches the effects on or off.</summary>
    public void SetSound() => SFXVolume = SFXVolume == 1f ? 0f : 1f;

    public bool CheckClipSound(SoundName soundName) => ClipOf(soundName) is not null;
}
