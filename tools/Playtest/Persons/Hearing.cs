namespace Duskmere.Playtest;

/// <summary>Notes how the game answers a person's presses.</summary>
/// <param name="pace">Seconds from one press to the next.</param>
/// <param name="isTold">Whether each press is printed.</param>
internal sealed class Hearing(string device, float pace, bool isTold)
{
    /// <summary>Whatever has been in view for so many seconds is to be heard at once.</summary>
    private const float FullView = 0.5f;

    /// <summary>At a quick pace one press in a row may come too soon.</summary>
    private const int MostRefused = 1;

    private readonly Dictionary<string, Fault> faults = [];
    private readonly List<string> row = [];
    private string place = "";

    public int Presses { get; private set; }
    public int Refused { get; private set; }
    public int RefusedInFullView { get; private set; }
    public int LongestRow { get; private set; }

    public IEnumerable<Fault> Faults => faults.Values;

    /// <param name="control">What the press was meant for.</param>
    /// <param name="seen">Seconds for which it had been in view.</param>
    public void Note(string control, string words, float seen, bool isHeard)
    {
        Presses++;
        if (isTold)
            Console.WriteLine(
                $"{Clock.RealTime, 7:0.00} {(isHeard ? "heard" : "lost ")} after {seen, 5:0.00} s in view: {control} \"{words}\""
            );
        if (isHeard || control != place)
            row.Clear();
        place = control;
        if (isHeard)
            return;
        Refused++;
        row.Add($"{seen:0.00}");
        LongestRow = Math.Max(LongestRow, row.Count);
        // Nobody sees what each press has done who presses again within a glance.
        if (seen >= FullView && pace >= Aim.Glance)
            RefusedInFullView++;
        else if (row.Count <= MostRefused)
            return;
        var fault = faults.GetValueOrDefault(control) ?? new Fault($"{device} at {pace} s: {control}", 0, 0, "");
        faults[control] = fault.And(
            new Fault(
                fault.Place,
                1,
                row.Count,
                $"{Situation} at {Clock.RealTime:0.0} s, \"{words}\" after {string.Join(", ", row)} s in view"
            )
        );
    }

    private static string Situation =>
        LevelManager.Current is { } level
            ? $"{(GameDataManager.IsCampaign ? $"chapter {StageIds.ChapterOf(level.currentStageID)}" : "a mode")}, {(level.nightMode ? "night" : "day")} {level.currentWave}"
            : Scene.Name;
}

/// <summary>Lost presses at one place.</summary>
/// <param name="Row">The most in a row, of which the example tells.</param>
internal sealed record Fault(string Place, int Times, int Row, string Example)
{
    public Fault And(Fault other) => (other.Row > Row ? other : this) with { Times = Times + other.Times };

    public override string ToString() => $"{Place}: {Times} lost, {Row} in a row: {Example}";
}
