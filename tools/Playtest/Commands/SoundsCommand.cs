/*
 * Measures and records what the game sounds like, in one of three modes that Run picks. WriteAll
 * saves each clip and prints its loudness, RecordNight records the mix of a running game and
 * reports its figures, and Watch writes a time line of sights and sounds for one night, enemy or
 * sample. PlayNight and PlayChapter let a bot play the stretch that Watch or RecordNight listens
 * to.
 */
namespace Duskmere.Playtest;

/// <summary>Writes what can be heard to files, and measures it.</summary>
internal sealed class SoundsCommand : ICommand
{
    private const float HeaviestSeconds = 320;
    private const float SampleSeconds = 20;

    /// <summary>What a player must hear in any turmoil.</summary>
    private static readonly SoundName[] Cues =
    [
        SoundName.Boss_Enemy_Spawn,
        SoundName.Base_Alarm,
        SoundName.Level_Up,
        SoundName.Player_Die,
        SoundName.Player_Get_Hit,
        SoundName.Tower_Explode,
        SoundName.Boss_Death,
    ];

    public string Usage => "sounds DIR [--night] [--from CHAPTER] [--seen LIST [--mornings DIR]]";
    public string Summary =>
        "Every effect and track as a file, with its peak, the loudness of its loudest 200 ms, on small speakers too, and "
        + "its length. --night records the mix of the heaviest night instead, or with --from that of a chapter's nights as the "
        + "bot plays them: its loudness, its voices, and how often it drowns the cues that matter. --seen lays sounds and pictures "
        + "on one time line with the music, for each night (2-6), enemy (GloomKing) or sample (Skills/Actives) of a list, and counts what is "
        + "heard without being seen and the other way round.";

    public void Run(Arguments arguments, Report report)
    {
        string folder = Directory.CreateDirectory(arguments.Value(0, "DIR")).FullName;
        // If both options are given, --seen wins and --night is not looked at.
        if (arguments.Has("--seen"))
            Array.ForEach(arguments.Texts("--seen"), name => Watch(name, arguments, folder));
        else if (arguments.Has("--night"))
            RecordNight(arguments, folder, report);
        else
            WriteAll(folder, report);
    }

    /// <summary>A recording runs faster than the clock, so no sound may still be on its way.</summary>
    public static void SynthesiseAll() =>
        Parallel.ForEach(Enum.GetValues<SoundName>()[1..].Select(ClipOf).ToHashSet(), clip => _ = clip.Samples.Length);

    /// <summary>
    /// Counts on the packaged data having an element with a clip for each name that is asked for. A
    /// new SoundName without one makes WriteAll fail.
    /// </summary>
    private static AudioClip ClipOf(SoundName name) => SoundData.Packaged.GetSoundElement(name)!.clip!;

    private static void WriteAll(string folder, Report report)
    {
        SynthesiseAll();
        Console.WriteLine("  peak  loudest  on small  seconds  sound");
        // Names that share a clip form one group, so the clip is written once, under its first
        // name, and its row lists them all. The range leaves out the enum's first value.
        var clips = Enum.GetValues<SoundName>()[1..].GroupBy(ClipOf).ToList();
        foreach (var names in clips)
        {
            var clip = names.Key;
            // The clip's volume is applied before measuring and writing, so the figures fit the
            // file.
            Vector2[] samples = [.. clip.Samples.ToArray().Select(sample => new Vector2(sample * clip.Volume))];
            var (full, small) = (new LoudnessMeter(), new LoudnessMeter(isSmallSpeaker: true));
            // Goes to the meters only, after the sound, so neither the file nor the printed length
            // contains it.
            var silence = new Vector2[4 * LoudnessMeter.HopLength];
            foreach (var meter in (LoudnessMeter[])[full, small])
            {
                meter.Add(samples);
                meter.Add(silence);
            }
            using var file = new WaveFile(Path.Combine(folder, $"{names.First()}.wav"));
            file.Add(samples);
            Console.WriteLine(
                $"{LoudnessMeter.Decibels(full.Peak), 6:0.0}  {full.Moment, 7:0.0}  {small.Moment, 8:0.0}  {clip.Length, 7:0.00}"
                    + $"  {string.Join(" ", names)}"
            );
        }
        report["sounds"] = clips.Count;
    }

    private static void RecordNight(Arguments arguments, string folder, Report report)
    {
        // 0 means that --from is missing, and then the heaviest night is recorded.
        int chapter = arguments.Number("--from", 0);
        using var game = new PlaytestGame(arguments);
        // Made before any play, so that it is there from the first frame of the recording. It is
        // disposed of before the game, as using declarations end in reverse order.
        using var recorder = new MixRecorder(
            game,
            Path.Combine(folder, chapter > 0 ? $"night-{chapter}.wav" : "night-heaviest.wav"),
            Cues
        );
        if (chapter > 0)
            PlayChapter(game, chapter);
        else
        {
            HeaviestNight.Begin(game);
            game.RunFor(HeaviestSeconds);
        }

        report["night_lufs"] = Math.Round(recorder.Night.Whole, 1);
        report["night_peak_db"] = Math.Round(LoudnessMeter.Decibels(recorder.Night.Peak), 1);
        report["day_lufs"] = Math.Round(recorder.Day.Whole, 1);
        report["voices_mean"] = Math.Round(recorder.Voices.Average(), 1);
        report["voices_most"] = recorder.Voices.Max();
        report["masked"] = recorder.Cues.ToDictionary(
            cue => $"{cue.Name}",
            cue => $"{cue.Masked} of {cue.Heard}, on small speakers {cue.MaskedOnSmall}"
        );
    }

    /// <summary>
    /// The table is read anew at each use. Without it the list is empty, and Watch then takes the
    /// name for a sample.
    /// </summary>
    private static EnemyKind[] EnemyKinds =>
        WireJson.Read<Enemy>(Content.ReadText("data/enemy.json")!) is { } table
            ? [.. table.listMob, .. table.listElite, .. table.listBoss]
            : [];

    private static void Watch(string name, Arguments arguments, string folder)
    {
        Console.WriteLine(name);
        // A sample's name may hold a slash, so Skills/Actives goes to Skills-Actives.txt and not
        // into a folder of its own.
        string file = Path.Combine(folder, $"{name.Replace('/', '-')}.txt");
        // A leading digit means a night, such as 2-6. Other names are sought among the enemies
        // first and then taken for a sample.
        if (char.IsAsciiDigit(name[0]))
        {
            // Only the first night that the name yields is watched.
            var night = Night.List(name)[0];
            var mornings = new Mornings(arguments.Text("--mornings") ?? Path.Combine(folder, "mornings"));
            mornings.Prepare(night.Chapter, arguments);
            mornings.Relive(night, arguments, game => Follow(game, PlayNight));
            return;
        }
        using var game = new PlaytestGame(arguments);
        Follow(
            game,
            game =>
            {
                if (Array.Find(EnemyKinds, kind => kind.asset == name) is { } enemy)
                    SkillPictures.Rehearse(game, enemy, static _ => { });
                else
                {
                    Sample.Named(name).Show(game);
                    game.RunFor(SampleSeconds);
                }
            }
        );

        // The time line is made before the play starts and written before it is disposed of. A
        // play that throws leaves no file.
        bool Follow(DrivenGame game, Action<DrivenGame> play)
        {
            using var timeLine = new SightAndSound(game);
            play(game);
            timeLine.Write(file);
            return true;
        }
    }

    /// <summary>From the saved morning to the next.</summary>
    private static void PlayNight(DrivenGame game)
    {
        var bot = new Bot(game);
        game.Start();
        // Waits for night to fall. Without this the next wait would end at once, since the saved
        // morning is not in night mode.
        bot.PlayUntil(() => game.Level is { nightMode: true });
        // Also ends when there is no level any more, because the pattern "is not" accepts null.
        bot.PlayUntil(() => game.Level is not { nightMode: true });
        game.RunFor(3);
    }

    private static void PlayChapter(PlaytestGame game, int chapter)
    {
        game.SkipToChapter(chapter);
        game.Start();
        var bot = new Bot(game);
        // Lasts until the chapter is won and not just for one night, so the recording holds days
        // as well as nights.
        bot.PlayUntil(() => bot.ChapterWon >= chapter);
    }
}
