/*
 * Looks up an experiment by the name given as first argument and hands it the arguments and the
 * report; the measuring itself is done by the lab classes that the table points to.
 */
namespace Duskmere.Playtest;

/// <summary>Compares what a player may choose between, on the same ground and with the same seeds.</summary>
internal sealed class LabCommand : ICommand
{
    /// <summary>
    /// The one place where an experiment is entered: Run looks names up here and Summary lists the
    /// keys, so a new row shows up in the help by itself. Names must match in upper and lower case
    /// too.
    /// </summary>
    private static readonly Dictionary<string, Action<Arguments, Report>> Experiments = new()
    {
        ["cards"] = TownLab.Cards,
        ["dojos"] = TownLab.Dojos,
        ["first-buy"] = FirstBuyLab.Measure,
        ["guns"] = GunLab.Measure,
        ["mounts"] = CompanionLab.Mounts,
        ["side-kicks"] = CompanionLab.SideKicks,
        ["passives"] = PassiveLab.Measure,
        ["skills"] = SkillLab.Measure,
        ["towers"] = TownLab.Towers,
        ["ultimate"] = UltimateLab.Measure,
        ["walls"] = TownLab.Walls,
    };

    public string Usage => "lab NAME [--chapter N] [--level N] [--only ID]";
    public string Summary =>
        $"Prints what each choice of a kind is worth, on the same ground and with the same seed: "
        + $"{string.Join(", ", Experiments.Keys)}. Guns, ultimates, skills and companions are gauged by their damage; towers, "
        + "dojos and cards by how strong an army the town then stands, at the chapter and building level that are given; and "
        + "first-buy by how the bot fares in a chapter that begins with a house, a tower or a dojo. --only gauges a single card.";

    public void Run(Arguments arguments, Report report)
    {
        string name = arguments.Value(0, "NAME");
        // An unknown name ends the command here, before anything is measured; otherwise the
        // delegate found is called just below.
        if (!Experiments.TryGetValue(name, out var measure))
            throw new PlaytestException($"There is no experiment \"{name}\".");
        measure(arguments, report);
    }
}
