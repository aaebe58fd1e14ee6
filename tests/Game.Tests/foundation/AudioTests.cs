/*
 * Checks the sounds in two ways: through AudioManager, which picks the players, volumes and
 * pitches, and through Mixer, whose rendered samples are measured directly. Where samples count,
 * the test sets HasDevice and calls Render itself, as often as it needs time to pass in the mix.
 * Where only the choice of players counts, it runs frames and looks at the active players or at
 * the one that GetAudioSource gives for a name.
 */
namespace Duskmere.Game.Tests;

public sealed class AudioTests : EngineTest
{
    public AudioTests() => GameApp.RegisterTemplates();

    private static AudioManager Audio => AudioManager.Instance;
    private static int Sounding => Audio.Node.Children.Count(player => player.IsActive);

    [Fact]
    public void Every_name_has_a_clip_that_neither_clips_nor_clicks()
    {
        // Skips the first value of the enum. A name without an element or clip ends up as null,
        // and the next assertion lists all of those at once, so the checks after it can rely on a
        // clip.
        var clips = Enum.GetValues<SoundName>()[1..]
            .Select(name => (name, Audio.data.GetSoundElement(name)?.clip))
            .ToList();
        Assert.Empty(clips.Where(row => row.clip is null).Select(row => row.name).ToList());
        // A clip shared by several names is checked once, under the first of them. The part after
        // the last underscore decides whether it must loop, as Battle does in Chapter_17_Battle.
        Assert.All(
            clips.DistinctBy(row => row.clip),
            row =>
            {
                var (clip, samples) = (row.clip!, row.clip!.Samples.ToArray());
                Assert.Equal($"{row.name}".Split('_')[^1] is "BGM" or "Prepare" or "Battle", clip.IsLoop);
                Assert.InRange(samples.Max(MathF.Abs), 0.5f, 0.9f);
                Assert.InRange(clip.Length, clip.IsLoop ? 10f : 0.03f, clip.IsLoop ? 90f : 3f);
                // A jump between the last and first sample would click when a loop comes round. A
                // clip that plays once must also begin below 0.01, so it ends below 0.07.
                Assert.InRange(MathF.Abs(samples[0] - samples[^1]), 0f, 0.06f);
                Assert.True(clip.IsLoop || MathF.Abs(samples[0]) < 0.01f);
            }
        );
    }

    [Fact]
    public void Many_sounds_at_once_stay_in_range_and_muffling_takes_the_edge_off()
    {
        Mixer.HasDevice = true;
        _ = Audio.data.GetSoundElement(SoundName.Shotgun)!.clip!.Samples;
        var speakers = Enumerable.Range(0, 20).Select(_ => Place(new Speaker())).ToList();

        float[] Mix(float lowPass)
        {
            // Renders a second that is thrown away, so that little of an earlier mix runs into the
            // next.
            Mixer.Render(new Vector2[Mixer.SampleRate]);
            foreach (var speaker in speakers)
            {
                (speaker.Clip, speaker.LowPass) = (Audio.data.GetSoundElement(SoundName.Shotgun)!.clip, lowPass);
                speaker.Play();
            }
            var buffer = new Vector2[2000];
            Mixer.Render(buffer);
            return [.. buffer.Select(sample => sample.X)];
        }
        // Adds up the steps between neighbouring samples, so 0, 0.5, 0 gives 1. Muffled sound
        // moves in smaller steps.
        float Roughness(float[] samples) => samples.Zip(samples[1..], (a, b) => MathF.Abs(a - b)).Sum();

        // Twenty copies of a clip that peaks at 0.5 or more would add up to far over 1, so the mix
        // has to be held below that.
        Assert.InRange(Mix(0f).Max(MathF.Abs), 0.8f, 0.95f);
        Assert.True(Roughness(Mix(200f)) < Roughness(Mix(0f)) / 2f);
    }

    /// <summary>
    /// A try every 3 frames is heard every other time, as the name is still cooling down in
    /// between. After the tenth hit, at i = 18, fifteen tries stay silent, and the next one is
    /// heard at i = 34.
    /// </summary>
    [Fact]
    public void A_name_cools_down_and_hits_rest_after_a_burst_of_ten()
    {
        var heard = "";
        for (var i = 0; i < 36; i++)
        {
            var before = Sounding;
            Audio.PlaySound(SoundName.Hit_Monster_Blood);
            heard += Sounding > before ? "x" : ".";
            RunFrames(3);
        }
        Assert.Equal("x.x.x.x.x.x.x.x.x.x...............x.", heard);
    }

    [Fact]
    public void A_player_returned_early_does_not_cut_the_next_sound_that_it_plays()
    {
        Audio.PlaySound(SoundName.Player_Move);
        var player = Audio.GetAudioSource(SoundName.Player_Move)!;
        Audio.ReturnToPoolPublic(player);
        // Returned twice on purpose. If it stood in the pool twice, two later sounds could be
        // given the same player, and one would cut the other off.
        Audio.ReturnToPoolPublic(player);
        foreach (var name in Enum.GetValues<SoundName>()[30..49])
            Audio.PlaySound(name);
        Audio.PlaySound(SoundName.Stage_Win);
        Audio.PlaySound(SoundName.Button_Click);

        RunFor(1f);
        // Stage_Win must have been given the player returned above, and nothing left over from
        // Player_Move may have stopped it within the second.
        Assert.Same(player, Audio.GetAudioSource(SoundName.Stage_Win));
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void A_cue_that_leads_is_heard_over_the_crowd_and_mutes_nothing_before_it_sounds()
    {
        Mixer.HasDevice = true;
        var shares = new Dictionary<AudioClip, float>();
        // Keeps the peak of each clip in the block rendered last, so the numbers in shares depend
        // on which Render call came just before.
        Mixer.Overheard = (clip, share) => shares[clip] = share.ToArray().Max(sample => MathF.Abs(sample.X));
        AudioClip Clip(SoundName name)
        {
            var clip = Audio.data.GetSoundElement(name)!.clip!;
            _ = clip.Samples;
            return clip;
        }
        var (music, warning) = (Clip(SoundName.Chapter_17_Battle), Clip(SoundName.Warning_Boss));
        Audio.PlayMusic(SoundName.Chapter_17_Battle);
        Mixer.Render(new Vector2[Mixer.SampleRate]);
        // The music's peak while nothing else plays, against which the later ones are measured.
        var before = shares[music];

        Warn();
        Assert.InRange(shares[music], 0f, before / 2f);
        Assert.True(shares[warning] > shares[music]);

        // Nor does it with the effects off, when nobody hears it.
        RunFor(5f);
        // Time passes in the game and in the mix separately, so both are run on until the first
        // warning is over.
        Mixer.Render(new Vector2[5 * Mixer.SampleRate]);
        Audio.SetSound();
        Warn();
        Assert.Equal(0f, shares[warning]);
        Assert.True(shares[music] > before / 2f);

        // Renders up to the onset, where the music must still have over 0.8 of its peak. After ten
        // short blocks comes a quarter of a second, and that is what shares holds for the caller.
        void Warn()
        {
            Audio.PlaySound(SoundName.Warning_Boss);
            Mixer.Render(new Vector2[(int)(warning.Onset * Mixer.SampleRate)]);
            Assert.True(shares[music] > 0.8f * before);
            for (var i = 0; i < 10; i++)
                Mixer.Render(new Vector2[Mixer.SampleRate / 100]);
            Mixer.Render(new Vector2[Mixer.SampleRate / 4]);
        }
    }

    [Fact]
    public void Repeats_vary_without_taking_chance_from_the_battle()
    {
        Chance.Seed(7);
        // The first number drawn after this seed. The seed is set again, so if the eight sounds
        // draw nothing from Chance, the same number must come out at the end.
        var next = Chance.Value;
        Chance.Seed(7);
        List<float> pitches = [];
        for (var i = 0; i < 8; i++)
        {
            Audio.PlaySoundAt(SoundName.Enemy_Die, Vector2.Zero);
            pitches.Add(Audio.GetAudioSource(SoundName.Enemy_Die)!.Pitch);
            RunFor(0.1f);
        }
        Assert.Equal(1f, pitches[0]);
        Assert.Equal(8, pitches.Distinct().Count());
        Assert.All(pitches, pitch => Assert.InRange(pitch, 0.89f, 1.123f));
        Assert.Equal(next, Chance.Value);

        // What rattles on gets fainter, until it has rested.
        var fresh = Audio.data.GetSoundElement(SoundName.Enemy_Die)!.volume;
        // Eight plays 0.1 s apart have worn the volume down to between 0.2 and 0.65 of the full
        // one. Two seconds of rest must bring it back exactly.
        Assert.InRange(Audio.GetAudioSource(SoundName.Enemy_Die)!.Volume, 0.2f * fresh, 0.65f * fresh);
        RunFor(2f);
        Audio.PlaySoundAt(SoundName.Enemy_Die, Vector2.Zero);
        Assert.Equal(fresh, Audio.GetAudioSource(SoundName.Enemy_Die)!.Volume);
    }

    [Fact]
    public void The_world_beyond_the_view_is_faint_and_then_silent_but_for_what_tells_of_it()
    {
        var view = Place(new Camera()).View;
        var full = VolumeAt(0);
        Assert.InRange(VolumeAt(AudioManager.Earshot / 2), full * 0.4f, full * 0.6f);
        // At the full distance there may be no player at all, which VolumeAt counts as 0. A sound
        // that carries keeps its whole volume there.
        Assert.Equal((0, full), (VolumeAt(AudioManager.Earshot), VolumeAt(AudioManager.Earshot, carries: true)));

        // A faint one does not keep a near one from being heard.
        Audio.PlaySoundAt(SoundName.Enemy_Die, view.Max + new Vector2(AudioManager.Earshot * 0.7f, 0));
        Audio.PlaySoundAt(SoundName.Enemy_Die, view.Center);
        Assert.Equal(2, Sounding);

        float VolumeAt(float beyond, bool carries = false)
        {
            Audio.PlaySoundAt(SoundName.Enemy_Die, view.Max + new Vector2(beyond, 0), carries);
            var volume = Audio.GetAudioSource(SoundName.Enemy_Die)?.Volume ?? 0;
            // Lets the sound rest, so that the next measurement is not lowered or refused because
            // of this one.
            RunFor(1);
            return volume;
        }
    }

    /// <summary>
    /// Expects the track at 5 s again, neither at 0 nor at 8, as the 3 s of the other track do not
    /// count.
    /// </summary>
    [Fact]
    public void A_track_that_made_way_goes_on_where_it_stopped()
    {
        Audio.PlayMusic(SoundName.Chapter_1_Battle);
        RunFor(5f);
        Audio.PlayMusic(SoundName.Lucky_Train_BGM);
        RunFor(3f);
        Audio.PlayMusic(SoundName.Chapter_1_Battle);
        Assert.Equal(5f, Audio.musicSource.Place, 0.1f);
    }

    [Fact]
    public void Music_fades_in_a_pause_and_stays_muted_across_tracks()
    {
        // Game time stands still, so the fade of 0.5 s can only be over after 0.6 s if it runs on
        // real time.
        Clock.Scale = 0f;
        Audio.PlayMusic(SoundName.Lobby_BGM);
        Audio.FadeOutMusic(0.5f);
        RunFor(0.6f);
        Assert.False(Audio.musicSource.IsPlaying);

        Audio.SetMusic();
        Audio.PlayMusic(SoundName.Boss_BGM);
        // The new track starts silent, and the saved volume is 0 too. Had nothing been saved, the
        // fallback of 1 would show.
        Assert.Equal((0f, 0f), (Audio.musicSource.Volume, Prefs.Machine.GetFloat("MusicVolume", 1f)));
    }
}
