/*
 * Supplies well-formed requests for buying a campaign and for setting when a template expires.
 */
namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("buy_campaign")]
    private Sound CampaignBuy()
    {
        var pool = CampaignPool.Of(Server.Tables);
        pool.Chapter = 1;
        // Forgets earlier purchases, so that a campaign bought by a previous request can be picked
        // again.
        Server.EditPlayer(player => player.BoughtCampaigns.Clear());
        int id = mutator.Pick([.. pool.In(Period.Week(Time.GetUtcNow().ToUnixTimeSeconds()).Number)]).Id;
        return new($$"""{"campaign_id":{{id}},"iap_pack_id":30001901,"items_index":"[0,2]"}""");
    }

    [Fuzzes("set_template_expire")]
    private static Sound TemplateExpiry() => new("""{"template":5,"expire":1893488400}""");
}
