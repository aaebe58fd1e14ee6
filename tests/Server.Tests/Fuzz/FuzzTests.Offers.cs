namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    private long OfferEnd => Time.GetUtcNow().AddHours(1).ToUnixTimeSeconds();

    [Fuzzes("purple_gauntlet", "kick_start_299", "kick_start_499", "kick_start_shop", "survivor_pack")]
    private Sound TimedOffer() => WithOffers("{}");

    [Fuzzes("need_more_upgrade", "out_of_gold", "starter_pack", "undoubtedly_need", "blue_revolver")]
    private Sound OfferForAnOccasion() => WithOffers("""{"check":false}""");

    [Fuzzes("equipment_quality_up")]
    private Sound EquipmentPack() => WithOffers("""{"pack_id":300001001}""");

    [Fuzzes("adventure")]
    private Sound AdventurePack() => WithOffers("""{"pack_id":300001002}""");

    [Fuzzes("combat_care")]
    private Sound CombatCarePack() => WithOffers("""{"pack_id":300001003}""");

    [Fuzzes("new_starter_pack")]
    private Sound ThreeDayPack()
    {
        Server.EditPlayer(player => (player.ThreeDayOfferEnd, player.ThreeDayPacks) = (OfferEnd, []));
        return new("""{"pack_id":300000601}""");
    }

    [Fuzzes("claim_new_starter_pack")]
    private Sound ThreeDayClaim()
    {
        Server.EditPlayer(player => player.ThreeDayPacks[300000601] = new() { BoughtAt = 1 });
        return new("""{"pack_id":300000601,"day":2}""");
    }

    [Fuzzes("shop_live_ops")]
    private Sound EndlessStep()
    {
        Server.EditPlayer(player => player.EndlessGoodies = new());
        return new("""{"pack_id":300001101}""");
    }

    [Fuzzes("choice_chest/{chest}")]
    private Sound ChoiceChest()
    {
        Server.EditPlayer(player => player.Inventory.ChoiceChests[2400060] = 1);
        return new("""{"items":[{"item_id":2100001}]}""", 2400060);
    }

    private Sound WithOffers(string body)
    {
        Server.EditPlayer(player =>
            player.Offers = OfferTable
                .Of(Server.Tables)
                .Offers.ToDictionary(row => row.Name, _ => new OfferRun { End = OfferEnd })
        );
        return new(body);
    }
}
