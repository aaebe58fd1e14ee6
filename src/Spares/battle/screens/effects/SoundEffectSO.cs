/*
 * Holds the settings of a sound and picks its next clip. GetAudioClip returns the clip at
 * playIndex and moves the index on by playOrder, so successive calls depend on each other.
 * SyncPitchAndSemitones brings the two pitch ranges into line, and SoundsPlaying is shared by all
 * effects.
 */
namespace kwb;

/// <summary>A sound effect made of several clips, with the ranges of volume and pitch that they may play at.</summary>
public sealed class SoundEffectSO
{
    public enum SoundClipPlayOrder
    {
        random,
        in_order,
        reverse,
    }

    /// <summary>
    /// The twelfth root of two, rounded: twelve steps up come to about double the pitch.
    /// </summary>
    public const float SEMITONES_TO_PITCH_CONVERSION_UNIT = 1.05946f;

    /// <summary>How many copies of each sound are playing.</summary>
    public static readonly Dictionary<string, int> SoundsPlaying = [];

    public AudioClip[] clips = [];
    public (float min, float max) volume = (0.5f, 0.5f),
        pitch = (1, 1);
    public (int min, int max) semitones;

    /// <summary>The pitch follows the semitones, not the other way round.</summary>
    public bool useSemitones;
    public SoundClipPlayOrder playOrder;
    public int playIndex;

    public static void RemoveDictionaryEntry(float delay, string name) =>
        Alarm.After(
            delay,
            () =>
            {
                // Only the count drops: the entry stays even at 0, and a name without one is left
                // alone.
                if (SoundsPlaying.TryGetValue(name, out var playing))
                    SoundsPlaying[name] = playing - 1;
            },
            realTime: true
        );

    public AudioClip? GetAudioClip()
    {
        if (clips.Length == 0)
            return null;
        var clip = clips[playIndex < clips.Length ? playIndex : 0];
        // Adding the length before the remainder keeps a backward step from going negative: with
        // three clips, reverse plays 0, 2, 1, 0.
        playIndex = playOrder switch
        {
            SoundClipPlayOrder.in_order => (playIndex + 1) % clips.Length,
            SoundClipPlayOrder.reverse => (playIndex + clips.Length - 1) % clips.Length,
            _ => Chance.Range(0, clips.Length),
        };
        return clip;
    }

    public void SyncPitchAndSemitones()
    {
        if (useSemitones)
            pitch = (PitchOf(semitones.min), PitchOf(semitones.max));
        else
            semitones = (SemitonesOf(pitch.min), SemitonesOf(pitch.max));
    }

    private static float PitchOf(int steps) => MathF.Pow(SEMITONES_TO_PITCH_CONVERSION_UNIT, steps);

    /// <summary>
    /// Rounds to whole steps, so a pitch of 1.1 gives 2 semitones while the pitch itself stays at
    /// 1.1.
    /// </summary>
    private static int SemitonesOf(float ratio) => Maths.Round(MathF.Log(ratio, SEMITONES_TO_PITCH_CONVERSION_UNIT));
}
