using System.Text.RegularExpressions;
using Duskmere.Server;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>All that the server has granted a player, as named figures. The start of a name says how its figure may move.</summary>
internal sealed partial class Holdings : Dictionary<string, long>
{
    public const string Chapter = "chapter";

    /// <summary>A balance can be spent, and one that regrows also rises unasked. The other figures only ever rise.</summary>
    public const string Balance = "$";
    private const string Regrowing = "$~";

    private const string Fragments = Balance + "fragments",
        Designs = Balance + "designs",
        Materials = Balance + "materials",
        Duplicates = Balance + "duplicates",
        Shards = Balance + "shards";

    /// <summary>Merges use these up, and downgrades lower them.</summary>
    private const string Item = "item ",
        Part = "part ",
        SideKick = "side-kick ";

    /// <summary>When the season began whose tokens and tickets are held. Each has its own, also when the clock is put back.</summary>
    private const string Season = "season",
        Seasonal = "$season";

    public long Gold => this[NameOf(Currency.Gold)];

    public static Holdings Of(Player player)
    {
        var holdings = new Holdings { [$"account {player.Account}"] = 1, ["level"] = player.Level };
        holdings.AddPurses(player);
        holdings.AddBelongings(player);
        holdings.AddProgress(player);
        return holdings;
    }

    /// <summary>Describes the figures that differ from earlier ones, but for what time alone does.</summary>
    public string ChangesSince(Holdings earlier) =>
        Describe(earlier, (name, was, now) => now < was || (now > was && !name.StartsWith(Regrowing)));

    /// <summary>Describes the figures that have fallen, but for what the request with this path may take.</summary>
    public string SetbacksSince(Holdings earlier, string path)
    {
        var hasBetterItem = Describe(earlier, (name, was, now) => now > was && name.EndsWith("rarity")) != "";
        return Describe(earlier, (name, was, now) => now < was && !MayTake(name, isGone: now == 0));

        bool MayTake(string name, bool isGone) =>
            name.StartsWith(Balance) ? !FreeOfCharge().IsMatch(path)
            : isGone ? hasBetterItem && path.Contains("/merge_") && (name.StartsWith(Item) || name.StartsWith(Part))
            : name.StartsWith(Item) ? path.EndsWith("/level_down_equipment") || path.EndsWith("/downgrade_equipment")
            : name.StartsWith(SideKick) && path.EndsWith("/sidekick_downgrade");
    }

    /// <summary>Describes what has been spent.</summary>
    public string SpentSince(Holdings earlier) =>
        Describe(earlier, (name, was, now) => now < was && name.StartsWith(Balance));

    /// <summary>Reports, claims, previews and changes of what is worn. A dug cell is claimed too, but takes a shovel.</summary>
    [GeneratedRegex(
        "/(end_|finish_wave|battle_deeds|enemy_drop|claim_(?!hidden)|pre_|(un_|mount_)?equip|inbox|profile|login|ad/)"
    )]
    private static partial Regex FreeOfCharge();

    private static string NameOf(Currency currency) =>
        (currency is Currency.Energy or Currency.Shovel ? Regrowing : Balance) + currency;

    private void AddPurses(Player player)
    {
        foreach (var currency in Enum.GetValues<Currency>())
            this[NameOf(currency)] = player.Wallet[currency];
        Add(Fragments, player.Inventory.Fragments);
        Add(Designs, player.Inventory.Designs);
        Add(Materials, player.Inventory.Materials);
        Add(Balance + "choice chests", player.Inventory.ChoiceChests);
        Add(Duplicates, player.SideKicks.Duplicates);
        Add(Shards, player.MountShards);
        this[Season] = (long)JObject.FromObject(player.Season)["since"]!;
        Add(Seasonal, player.Season.In(default).Purse);
    }

    private void AddBelongings(Player player)
    {
        foreach (var item in player.Inventory.Items)
            AddItem(item.Id, item.Level, item.Rarity);
        foreach (var part in player.TechParts.Parts)
            AddPart(part.Id, part.Rarity);
        Add(SideKick + "level", player.SideKicks.Levels);
        foreach (var (id, mount) in player.Mounts.Unlocked)
            (this[$"mount level {id}"], this[$"mount step {id}"]) = (mount.Level, mount.Step);
        foreach (var card in player.CardEnds.Keys)
            this[$"card {card}"] = 1;
        foreach (var (track, tiers) in player.FundTiers)
            this[$"fund {track}"] = 1 + tiers.Count;
    }

    private void AddProgress(Player player)
    {
        this[Chapter] = player.Campaign.Chapter;
        this["chests"] = player.Campaign.ChestsOpened;
        this["talents"] = player.TalentLevel;
        this["draws"] = player.SideKicks.Draws;
        this["ladder"] = player.Challenge.Cleared;
        this["ladder chests"] = player.Challenge.ChestsOpened;
        this["meteor damage"] = player.Meteor.BestEver;
        this["dig floor"] = player.Dig.Floor;
        this["purchases"] = player.Deeds.Of(Deed.Purchase);
        foreach (var (stage, record) in player.Campaign.Records)
            (this[$"wins {stage}"], this[$"best wave {stage}"]) = (record.Wins, record.BestWave);
        foreach (var (stage, trials) in player.Trials)
            (this[$"trials {stage}"], this[$"trial rewards {stage}"]) = (trials.Won, trials.Claimed.Count);
        foreach (var feature in player.Features.Keys)
            this[$"{feature}"] = 1;
    }

    /// <summary>Rarities count from 1, since 0 is what is not there.</summary>
    private void AddItem(string id, int level, Rarity rarity) =>
        (this[$"{Item}{id} level"], this[$"{Item}{id} rarity"]) = (level, 1 + (int)rarity);

    private void AddPart(string id, Rarity rarity) => this[$"{Part}{id} rarity"] = 1 + (int)rarity;

    private void Add<T>(string name, Dictionary<T, int> counts)
        where T : notnull
    {
        foreach (var (thing, count) in counts)
            this[$"{name} {thing}"] = count;
    }

    private bool HasSeasonTurned(Holdings earlier) => this[Season] != earlier.GetValueOrDefault(Season);

    private string Describe(Holdings earlier, Func<string, long, long, bool> counts) =>
        string.Join(", ", Differences(earlier, counts).Select(difference => difference.Value));

    private IEnumerable<KeyValuePair<string, string>> Differences(
        Holdings earlier,
        Func<string, long, long, bool> counts
    ) =>
        from name in Keys.Union(earlier.Keys)
        let was = earlier.GetValueOrDefault(name)
        let now = this.GetValueOrDefault(name)
        where name != Season && counts(name, was, now) && !(name.StartsWith(Seasonal) && HasSeasonTurned(earlier))
        select KeyValuePair.Create(name, $"{name} {was} to {now}");
}
