namespace Duskmere.Playtest;

/// <summary>
/// Lays what comes into view and what is asked to sound on one time line, and tells which of either came without the other.
/// Only what is pooled counts as seen, such as shots, blasts and enemies. Hits are left out: they always have both, and would
/// pass for whatever else happens there.
/// </summary>
internal sealed class SightAndSound : IDisposable
{
    /// <summary>Seconds and units within which a sound and a picture pass for one event.</summary>
    private const float Together = 0.1f,
        Nearby = 5;

    private static readonly string[] Figures =
    [
        DamagePopupFactory.Damage,
        DamagePopupFactory.Critical,
        DamagePopupFactory.Healing,
    ];

    private readonly Dictionary<Node, bool> pooled = [];
    private readonly List<Moment> heard = [];
    private readonly List<Moment> seen = [];

    /// <summary>Where each tune begins, and each silence.</summary>
    private readonly List<Moment> tunes = [];

    public SightAndSound(DrivenGame game)
    {
        AudioManager.Overheard = (sound, place) => Note(heard, $"{sound}", place);
        game.RunFrame = () =>
        {
            Loop.Frame(EngineTest.FrameTime);
            Look();
        };
    }

    public void Dispose() => AudioManager.Overheard = null;

    /// <summary>
    /// Writes the time line, and prints a line for each sound and each picture, those first that came without the other the
    /// most often.
    /// </summary>
    public void Write(string file)
    {
        var (sounds, pictures) = (Pair(heard, seen), Pair(seen, heard));
        File.WriteAllLines(
            file,
            sounds
                .Select(pair => (pair, Sense: "heard"))
                .Concat(pictures.Select(pair => (pair, Sense: "seen")))
                .Concat(tunes.Select(tune => (pair: (Moment: tune, Partners: new[] { "" }), Sense: "music")))
                .OrderBy(entry => entry.pair.Moment.Time)
                .Select(entry =>
                    $"{entry.pair.Moment.Time, 8:0.00}  {entry.Sense, -5}  {entry.pair.Moment.Name, -28}"
                    + $"  {entry.pair.Moment.Place?.ToString("0.0"), -14}  {(entry.pair.Partners.Length == 0 ? "alone" : "")}"
                )
        );
        Print("heard, and what is seen with it", sounds);
        Print("seen, and what is heard with it", pictures);
    }

    private static void Print(string title, List<(Moment Moment, string[] Partners)> pairs)
    {
        Console.WriteLine($"{"alone", 7} {"of", 6}  {title}");
        foreach (
            var kind in pairs
                .GroupBy(pair => pair.Moment.Name, pair => pair.Partners)
                .OrderByDescending(kind => kind.Count(partners => partners.Length == 0))
        )
        {
            var usual = kind.SelectMany(partners => partners)
                .CountBy(name => name)
                .OrderByDescending(pair => pair.Value);
            Console.WriteLine(
                $"{kind.Count(partners => partners.Length == 0), 7} {kind.Count(), 6}  {kind.Key, -28}  "
                    + string.Join(", ", usual.Take(3).Select(pair => pair.Key))
            );
        }
    }

    private static List<(Moment Moment, string[] Partners)> Pair(List<Moment> moments, List<Moment> others)
    {
        var byTime = others.ToLookup(other => Slot(other.Time));
        return moments.ConvertAll(moment =>
            (
                moment,
                Enumerable
                    .Range(Slot(moment.Time) - 1, 3)
                    .SelectMany(slot => byTime[slot])
                    .Where(moment.IsWith)
                    .Select(other => other.Name)
                    .Distinct()
                    .ToArray()
            )
        );

        static int Slot(float time) => (int)(time / Together);
    }

    private void Look()
    {
        var tune = AudioManager.Instance.musicSource.IsPlaying ? AudioManager.Instance.MusicSound : SoundName.None;
        if (tunes.Count == 0 || tunes[^1].Name != $"{tune}")
            tunes.Add(new(Clock.RealTime, $"{tune}", null));
        if (Scene.Sole<ObjectPooler>() is not { } effects)
            return;
        Node[] homes =
        [
            effects.Node,
            ProjectileFactory.SharedInstance.Node,
            MolotovFactory.SharedInstance.Node,
            AIPooling.SharedInstance.Node,
        ];
        foreach (var copy in homes.SelectMany(home => home.Children))
            pooled.TryAdd(copy, false);
        foreach (var (copy, wasShown) in pooled)
        {
            if (copy.IsActive == wasShown)
                continue;
            pooled[copy] = copy.IsActive;
            if (copy.IsActive && Camera.Main!.View.Grown(AudioManager.Earshot).Contains(copy.Position))
                Note(seen, copy.Name, copy.Position);
        }
    }

    private static void Note(List<Moment> moments, string name, Vector2? place)
    {
        if (!name.Contains("Hit") && !Figures.Contains(name))
            moments.Add(new(Clock.RealTime, name, place));
    }

    private readonly record struct Moment(float Time, string Name, Vector2? Place)
    {
        /// <summary>What has no place of its own may belong to anything.</summary>
        public bool IsWith(Moment other) =>
            MathF.Abs(Time - other.Time) <= Together
            && (Place is not { } here || other.Place is not { } there || here.DistanceTo(there) < Nearby);
    }
}
