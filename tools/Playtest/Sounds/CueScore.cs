namespace Duskmere.Playtest;

/// <summary>How often a cue sounded, and how often the rest drowned it.</summary>
internal sealed class CueScore(SoundName name)
{
    public SoundName Name => name;
    public int Heard { get; private set; }
    public int Masked { get; private set; }
    public int MaskedOnSmall { get; private set; }

    public void Add(CueRecording recording)
    {
        var (full, small) = recording.IsMasked();
        Heard++;
        Masked += full ? 1 : 0;
        MaskedOnSmall += small ? 1 : 0;
    }
}
