namespace Duskmere.Server;

/// <summary>content/server/campaigns.json: the offer campaigns, whose weeks take turns for ever.</summary>
public sealed class CampaignPool
{
    /// <summary>A campaign's id is its week's number times this, plus its place in the week.</summary>
    public const int IdsPerWeek = 10;

    /// <summary>The first in which they are offered.</summary>
    public int Chapter;

    /// <summary>How long an offer stands once the client has shown it.</summary>
    public int WindowMinutes;

    /// <summary>Offered every week beside the revive and the trader's services.</summary>
    public CampaignRow Revive = new();
    public List<List<CampaignRow>> Weeks = [];

    public static CampaignPool Of(GameTables tables) => tables.Get<CampaignPool>("campaigns");

    public IEnumerable<(int Id, CampaignRow Row)> In(long week) =>
        Period.TurnOf(week, Weeks).Prepend(Revive).Select((row, place) => ((int)week * IdsPerWeek + place, row));

    [TableRule(
        "campaigns",
        "a chapter to open in, and weeks of at most nine campaigns, each on a day of its own, with rewards that a player can hold"
    )]
    private static bool IsSound(GameTables tables) =>
        Of(tables) is { Weeks.Count: > 0 } pool
        && tables.HasChapter(pool.Chapter)
        && tables.Each(
            pool.Weeks,
            week =>
                week.Count < IdsPerWeek
                && tables.Each(week.CountBy(row => row.Day), day => day.Value == 1)
                && tables.Each(
                    week.Append(pool.Revive).SelectMany(row => row.Packs),
                    pack => tables.CanGrant(pack.Rewards)
                )
        );
}
