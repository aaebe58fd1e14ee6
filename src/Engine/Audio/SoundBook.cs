/*
 * Turns written recipes into audio clips, entry by entry as the caller enumerates the result, so a
 * mistake surfaces only then and a second enumeration builds new clips. Read splits an entry into
 * a head and layers. Layer places an effect's notes in seconds, while Music, chosen by the first
 * layer's first word, sets them on a grid of steps and makes a loop. Either way AudioClip gets the
 * notes and leaves their synthesis for later.
 */
using System.Globalization;

namespace Duskmere.Engine;

/// <summary>Reads the text that sounds and music are written in; content/audio/README.md describes it.</summary>
public static class SoundBook
{
    /// <summary>
    /// Each chord of a piece lasts one bar.
    /// </summary>
    private const int StepsInBar = 8;

    /// <summary>
    /// Semitones above the key. Each scale needs seven entries, because Pitched counts seven
    /// degrees to an octave.
    /// </summary>
    private static readonly Dictionary<string, int[]> Scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["phrygian"] = [0, 1, 3, 5, 7, 8, 10],
        ["desert"] = [0, 1, 4, 5, 7, 8, 10],
    };

    /// <summary>
    /// A music layer that begins with one of these names is read as a drum part; Music sets the
    /// start and gain.
    /// </summary>
    private static readonly Dictionary<string, Note> Drums = new()
    {
        ["kick"] = new(Timbre.Sine, 130f, 42f, 0.2f),
        ["tom"] = new(Timbre.Tri, 190f, 105f, 0.22f),
        ["snare"] = new(Timbre.Hiss, 3200f, 1400f, 0.14f),
        ["hat"] = new(Timbre.Hiss, 8000f, 7000f, 0.045f),
    };

    /// <summary>Each clip under each of its names, in the order written. A mistake is reported with its entry.</summary>
    public static IEnumerable<(string Name, AudioClip Clip)> Read(string text)
    {
        // Comments go before lines are joined, so one amid an entry does not cut it in two.
        var lines = text.Split('\n').Where(line => !line.StartsWith('#'));
        // A line break and a space become "|", so an indented line adds a layer to the entry
        // above.
        var entries = string.Join('\n', lines).Replace("\n ", "|").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return entries.SelectMany(entry =>
        {
            try
            {
                var halves = entry.Split(':', 2);
                var head = Words(halves[0]);
                // The head ends with the volume: "door gate !0.8" gives one shared clip two names,
                // volume 0.8 and the lead.
                var (volume, leads) = (Number(head[^1].TrimStart('!')), head[^1][0] == '!');
                var layers = halves[1].Split('|').Select(Words).ToArray();
                var clip =
                    layers[0][0] == "music"
                        ? Music(layers, volume)
                        : new([.. layers.SelectMany(Layer)], volume, leads: leads);
                return head[..^1].Select(name => (name, clip));
            }
            catch (SystemException exception)
            {
                // Bad numbers, missing words and unknown scales all throw kinds of
                // SystemException, so they end up here.
                throw new FormatException($"the sound \"{entry.Split(':')[0]}\" cannot be read", exception);
            }
        });
    }

    private static IEnumerable<Note> Layer(string[] words)
    {
        var options = words[3..];
        return words[1]
            .Split(',')
            .Select(pitches => pitches.Split('>'))
            .Select(
                (glide, index) =>
                    new Note(Enum.Parse<Timbre>(words[0], true), Hertz(glide[0]), Hertz(glide[^1]), Number(words[2]))
                    {
                        Start = Option(options, '@', 0f) + index * Option(options, '+', 0f),
                        Gain = Option(options, 'x', 1f),
                        Attack = Option(options, '^', 0f),
                        Warble = Option(options, '~', 0f),
                    }
            );
    }

    private static AudioClip Music(string[][] layers, float volume)
    {
        var head = layers[0];
        // At a tempo of 120 a step takes 30 / 120 = 0.25 s, and a bar 2 s.
        var (stepLength, key, scale) = (30f / Number(head[1]), Hertz(head[2]), Scales[head[3]]);
        var chords = head[4..].Select(Degree).ToArray();
        var stepCount = chords.Length * StepsInBar;
        var notes = new List<Note>();
        foreach (var words in layers[1..])
        {
            // Drums have a name and gain before their steps; other parts have timbre, gain, octave
            // and "chord" or another word.
            var isDrum = Drums.TryGetValue(words[0], out var drum);
            var part = Unrolled(string.Join(' ', words[(isDrum ? 2 : 4)..]));
            // A drum step is one character, so blanks there are only for looks; a pitched step is
            // a whole word.
            var steps = isDrum ? [.. part.Replace(" ", "").Select(step => $"{step}")] : Words(part);
            // Two chords make 16 steps: a pattern of 4 fits, one of 6 is refused.
            if (stepCount % steps.Length > 0)
                throw new FormatException($"the {words[0]} does not come out even with the loop");
            for (var step = 0; step < stepCount; step++)
            {
                if (steps[step % steps.Length] is "." or "-")
                    continue;
                var note = isDrum ? drum : Pitched(words, steps, step);
                notes.Add(note with { Start = step * stepLength, Gain = Number(words[1]) });
            }
        }
        return new AudioClip(notes, volume, stepCount * stepLength, echoDelay: 1.5f * stepLength);

        Note Pitched(string[] words, string[] steps, int step)
        {
            var held = 1;
            // Dashes lengthen the note before them, even round the pattern's end. The search stops
            // at the latest on the note's own step, which is no dash.
            while (steps[(step + held) % steps.Length] == "-")
                held++;
            var degree = Degree(steps[step % steps.Length]) + (words[3] == "chord" ? chords[step / StepsInBar] : 0);
            // Rounding down keeps degrees below the key in tune: step "0" is degree -1, which
            // gives octave -1 and the scale's seventh entry.
            var octaves = MathF.Floor(degree / 7f) + Number(words[2]);
            var hertz = key * MathF.Pow(2f, octaves + scale[(degree % 7 + 7) % 7] / 12f);
            // The extra 0.7 of a step lets a note ring into the next.
            return new Note(Enum.Parse<Timbre>(words[0], true), hertz, hertz, (held + 0.7f) * stepLength);
        }
    }

    /// <summary>Phrases stand between slashes; "1 . 5 . *3" is played three times.</summary>
    private static string Unrolled(string part) =>
        string.Join(
            ' ',
            part.Split('/')
                .SelectMany(phrase =>
                    phrase.Split('*') is [var steps, var times] ? Enumerable.Repeat(steps, int.Parse(times)) : [phrase]
                )
        );

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static int Degree(string word) => int.Parse(word, CultureInfo.InvariantCulture) - 1;

    /// <summary>
    /// The first word with the mark counts, so "x0.5" gives 0.5 for 'x'.
    /// </summary>
    private static float Option(string[] words, char mark, float fallback) =>
        words.FirstOrDefault(word => word[0] == mark) is { } word ? Number(word[1..]) : fallback;

    /// <summary>A number, or a note such as "A4" or "F#3".</summary>
    private static float Hertz(string word)
    {
        // The position in this string is the semitone above C; the blanks stand for the sharps.
        var semitone = "C D EF G A B".IndexOf(word[0]);
        if (semitone < 0)
            return Number(word);
        // Counted from A4 at 440 Hz, with one digit for the octave: "F#3" is 5 + 1 - 9 = -3
        // semitones and one octave down, about 185 Hz.
        return 440f * MathF.Pow(2f, Number(word[^1..]) - 4f + (semitone + (word[1] == '#' ? 1 : 0) - 9) / 12f);
    }
}
