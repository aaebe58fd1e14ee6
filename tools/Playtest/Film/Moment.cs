namespace Duskmere.Playtest;

/// <summary>Something that moves on the screen; see <see cref="MomentAttribute"/>.</summary>
/// <param name="Prepare">Brings a new game to the eve of it, and answers what plays it.</param>
internal sealed record Moment(string Name, Func<DrivenGame, Action> Prepare)
{
    public static IEnumerable<Moment> All =>
        from marked in Marked.Methods<MomentAttribute>()
        orderby marked.Mark.Name
        select new Moment(marked.Mark.Name, marked.Method.CreateDelegate<Func<DrivenGame, Action>>());

    /// <summary>Off, it is not filmed before the town is open.</summary>
    public bool ShowsLoading { get; init; } = true;

    /// <summary>How the sample's screen opens, and whatever else its set-up does in the town.</summary>
    public static Moment Of(Sample sample) =>
        new(sample.Name, game => () => sample.Show(game)) { ShowsLoading = false };

    /// <summary>What a script does from a sample, or from the start of the game.</summary>
    public static Moment Of(string script, string? sample) =>
        new(
            sample ?? "Start",
            game =>
            {
                if (sample is not null)
                    Sample.Named(sample).Show(game);
                else
                    game.Start();
                return () => ScriptCommand.Follow((PlaytestGame)game, script);
            }
        );
}
