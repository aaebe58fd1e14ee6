using Duskmere.Server;

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>Before the start: opens the campaigns from the first chapter on, with the pool's offers of these templates on a day each.</summary>
    public void OfferCampaigns(params int[] templates)
    {
        var pool = WireJson.Clone(CampaignPool.Of(Server.Tables));
        var week = templates
            .Select(template => pool.Weeks.SelectMany(rows => rows).First(row => row.Template == template))
            .ToList();
        foreach (var (day, row) in week.Index())
            (row.Day, row.Losses) = (day, 0);
        (pool.Chapter, pool.Weeks) = (1, [week]);
        Server.SetTable("campaigns", WireJson.WriteFields(pool));
    }

    /// <summary>Starts a game in which a campaign of the template opens by itself.</summary>
    public CRMPopupBase StartAtCampaign(int template)
    {
        OfferCampaigns(template);
        StartEmptyTown();
        return AwaitCampaign();
    }

    public CRMPopupBase AwaitCampaign()
    {
        RunUntil(() => Scene.Find<CRMPopupBase>() is { active: true }, 10);
        RunFor(0.5f);
        return Scene.Find<CRMPopupBase>()!;
    }
}
