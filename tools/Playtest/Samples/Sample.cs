namespace Duskmere.Playtest;

/// <summary>A screen that can be opened alone; see <see cref="SampleAttribute"/>.</summary>
/// <param name="Lint">What "check" finds wrong with it besides its texts.</param>
internal sealed record Sample(
    string Name,
    float Settle,
    Action<DrivenGame> SetUp,
    Func<DrivenGame, IEnumerable<string>>? Lint = null
)
{
    public static IEnumerable<Sample> All =>
        (
            from marked in Marked.Methods<SampleAttribute>()
            select new Sample(marked.Mark.Name, marked.Mark.Settle, marked.Method.CreateDelegate<Action<DrivenGame>>())
        )
            .Concat(MorningSamples.All)
            .Concat(LessonSamples.All)
            .OrderBy(sample => sample.Name);

    /// <summary>Those with one of the texts in their names, and the pictures for each text that is a town mod's id or a tower's name.</summary>
    public static IEnumerable<Sample> Matching(string[] texts) =>
        All.Where(sample => Array.Exists(texts, text => sample.Name.Contains(text, StringComparison.OrdinalIgnoreCase)))
            .Concat(OnRequest(texts));

    public static Sample Named(string name) =>
        All.Concat(OnRequest(name.Split('/', '-'))).FirstOrDefault(sample => sample.Name == name)
        ?? throw new PlaytestException($"There is no sample \"{name}\".");

    private static IEnumerable<Sample> OnRequest(string[] texts) =>
        TownModSamples.Of(texts).Concat(TownSamples.TowersNamed(texts));

    /// <summary>A set-up that fails is logged, and what it managed to show is left standing.</summary>
    public void Show(DrivenGame game)
    {
        Loop.Guard(() => SetUp(game), $"The sample {Name}");
        game.RunFor(Settle);
    }
}
