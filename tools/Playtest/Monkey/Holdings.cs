using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>All that the server has granted a player, as named figures. Energy is left out: it grows by itself.</summary>
internal sealed class Holdings : Dictionary<string, long>
{
    public const string Chapter = "chapter";

    /// <summary>Starts the name of a figure that can be spent; the others only ever rise.</summary>
    private const string Balance = "$";

    public long Gold => this[Balance + Currency.Gold];

    public static Holdings Of(Player player)
    {
        var holdings = new Holdings
        {
            [$"account {player.Account}"] = 1,
            [Chapter] = StageIds.ChapterOf(player.Campaign.Current),
            ["chests"] = player.Campaign.ChestsOpened,
            ["level"] = player.Level,
            ["talents"] = player.TalentLevel,
        };
        foreach (var currency in Enum.GetValues<Currency>().Except([Currency.Energy]))
            holdings[Balance + currency] = player.Wallet[currency];
        foreach (var (building, count) in player.Inventory.Fragments)
            holdings[$"{Balance}fragments {building}"] = count;
        foreach (var item in player.Inventory.Items)
            holdings[item.Id] = item.Level;
        foreach (var (stage, record) in player.Campaign.Records)
            (holdings[$"wins {stage}"], holdings[$"best wave {stage}"]) = (record.Wins, record.BestWave);
        foreach (var feature in player.Features.Keys)
            holdings[$"{feature}"] = 1;
        return holdings;
    }

    /// <summary>Describes the figures that differ from earlier ones; "" if none does.</summary>
    public string ChangesSince(Holdings earlier) => Describe(earlier, (_, was, now) => now != was);

    public string SetbacksSince(Holdings earlier) =>
        Describe(earlier, (name, was, now) => now < was && !name.StartsWith(Balance));

    private string Describe(Holdings earlier, Func<string, long, long, bool> counts) =>
        string.Join(
            ", ",
            from name in Keys.Union(earlier.Keys)
            let was = earlier.GetValueOrDefault(name)
            let now = this.GetValueOrDefault(name)
            where counts(name, was, now)
            select $"{name} {was} to {now}"
        );
}
