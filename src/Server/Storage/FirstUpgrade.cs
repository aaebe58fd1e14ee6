/*
 * Rewrites a stored player's JSON in place. Apply reshapes slots, ads and sidekicks itself, then
 * hands the object to UpgradeTimes and UpgradeCampaign. The order matters for AdsShown, which
 * UpgradeCampaign reads. Fields that are moved go through Take, which removes the old one.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>From the documents without a version, which held some records as they travel and counted no deeds.</summary>
internal static class FirstUpgrade
{
    public static void Apply(JObject player)
    {
        // Slots without a value are dropped, so afterwards a key means that something is in the
        // slot.
        if (player["Inventory"]?["Slots"] is JObject slots)
            slots.Replace(
                new JObject(
                    from slot in slots.Properties()
                    where !string.IsNullOrEmpty((string?)slot.Value)
                    select new JProperty(SlotName(slot.Name), slot.Value)
                )
            );

        var ads = Take(player, "Ads");
        string[] kinds = ["banner", "interstitial", "rv"];
        player["AdsShown"] = new JObject(kinds.Select(kind => new JProperty(kind, (int?)ads?[kind] ?? 0)));

        // The list becomes a map from id to level: an entry with _id 7 and level 3 turns into "7":
        // 3. An empty slot is kept as 0, so that positions hold.
        var inBattle = Take(player, "SideKickSlots");
        player["SideKicks"] = new JObject
        {
            ["Levels"] = new JObject(
                from owned in Take(player, "SideKicks") ?? new JArray()
                select new JProperty($"{owned["_id"]}", owned["level"])
            ),
            ["Slots"] = new JArray(Enumerable.Range(1, 3).Select(n => (int?)inBattle?[$"slot_{n}"] ?? 0)),
        };

        UpgradeTimes(player);
        UpgradeCampaign(player);
    }

    private static void UpgradeTimes(JObject player)
    {
        const long Day = 86400;
        long login = (long?)player["LastLogin"] ?? 0;
        long limitsDay = (long?)player["Daily"]?["day"] ?? 0;
        // The latest moment that the old fields prove. With a login at 864100 (day 10) and limits
        // of day 11, it is 950400: the counts of day 11 are kept, and visit is 0 because the login
        // was a day earlier.
        long seen = Math.Max(Math.Max(login, limitsDay * Day), (long?)player["EnergyGrowsSince"] ?? 0);
        var used = limitsDay == seen / Day && player["Daily"]?["used"] is JObject counts ? counts : [];
        used["visit"] = login / Day == seen / Day ? 1 : 0;
        player["LastSeen"] = seen;
        player["Daily"] = new JObject { ["since"] = seen, ["state"] = used };
    }

    /// <summary>Also counts the deeds that the records vouch for.</summary>
    private static void UpgradeCampaign(JObject player)
    {
        var campaign = player["Campaign"] as JObject ?? [];
        player["Sessions"] = new JObject
        {
            ["Kept"] = Take(campaign, "Sessions") ?? new JArray(),
            ["opened"] = Take(campaign, "SessionCount") ?? 0,
        };
        // Adds one field over all records: wins of 2 and 0 with losses of 1 and 4 give 7 for
        // StagePlayed.
        int Total(string field) => campaign["Records"]?.Values().Sum(record => (int?)record[field] ?? 0) ?? 0;
        // Items start at level 1, so levels 1, 3 and 4 count as 5 for BuildingLevelled.
        player["Deeds"] = new JObject
        {
            ["DayPlayed"] = (int?)player["DaysPlayed"] ?? 0,
            ["StagePlayed"] = Total("Wins") + Total("Losses"),
            ["StageWon"] = Total("Wins"),
            ["StageLost"] = Total("Losses"),
            ["WaveWon"] = Total("BestWave"),
            ["VideoWatched"] = player["AdsShown"]!["rv"],
            ["TalentBought"] = (int?)player["TalentLevel"] ?? 0,
            ["BuildingLevelled"] = player["Inventory"]?["Items"]?.Sum(item => ((int?)item["Level"] ?? 1) - 1) ?? 0,
            // The packs of gems were the only ones with a price in money.
            ["Purchase"] = Enumerable.Range(2360001, 6).Sum(id => (int?)player["Packs"]?[$"{id}"]?["Buys"] ?? 0),
        };
    }

    /// <summary>"addon_tower_1" becomes "Tower1".</summary>
    private static string SlotName(string key)
    {
        string name = key.Replace("addon_", "").Replace("_", "");
        // The invariant culture keeps the name the same on every host; Turkish rules would
        // capitalise i differently.
        return char.ToUpperInvariant(name[0]) + name[1..];
    }

    private static JToken? Take(JObject owner, string field)
    {
        // Null if the field is absent. The copy has no parent, so it can go back under the same
        // name.
        var value = owner[field]?.DeepClone();
        owner.Remove(field);
        return value;
    }
}
