/*
 * Calls the static request builders and compares method, path and body with literal text, so a
 * changed key, value or order fails a test. No request reaches a server: the constructor answers
 * each with error 409 and collects those under the Api address as they end. AssertSent runs three
 * frames before it compares, to let the calls end.
 */
using static kwb.Common.Protocol_Set;

namespace Duskmere.Game.Tests;

/// <summary>The builders that do more than name a path, against the literal requests they must make.</summary>
public class RequestTests : EngineTest
{
    private const string Api = "http://127.0.0.1:1/api/v1/";
    private const string PurchaseIds = "\"transaction_id\":\"t\",\"context_id\":\"c\"";

    private readonly List<HttpCall> sent = [];

    public RequestTests()
    {
        GameApp.RegisterTemplates();
        Background.Lockstep = true;
        Http.Intercept = _ => new HttpAnswer(409, """{"errorCode":409}""");
        Http.Ended += call =>
        {
            // Requests to /events lie outside /api/v1/ and are left out, so they cannot disturb
            // the comparison.
            if (call.Url.StartsWith(Api))
                sent.Add(call);
        };
        GameDataManager.TestURL = "http://127.0.0.1:1";
        // The values set from here on return in the expected requests: the token as a header, the
        // stage as "chapter", and the flow ids and the session in the bodies.
        GameDataManager.LoginData.token = "session";
        SelectedMap.Stage = new() { stageID = 1000002 };
        var tracking = HalvoTracking.Instance;
        (tracking.transaction_id_purchase_flow, tracking.context_id_purchase_flow) = ("t", "c");
        tracking.KeepGameSession("1_7");
    }

    [Fact]
    public void BattleRequestsHaveTheirKeysInOrder()
    {
        // The 8 and 9 do not appear in the request.
        FinishWave(3, 8, 9, null);
        Protocol_Consume_Request("Gem", 5, GEM_SOURCE.TOWN_MOD, null);
        // This source has no placement, and the key is then left out, not sent as null.
        Protocol_Consume_Request("Gem", 5, (GEM_SOURCE)4, null);
        Protocol_SetAdsShow(TypeAds.rv, null);

        AssertSent(
            """POST finish_wave {"game_session_id":"1_7","wave":3,"chapter":1000002}""",
            """POST consume {"type":"Gem","amount":5,"placement":"town_mod_reroll"}""",
            """POST consume {"type":"Gem","amount":5}""",
            """POST ad/show {"adType":"rv"}"""
        );
    }

    /// <summary>With hundreds of items, the rest of the profile is more than a request may hold.</summary>
    [Fact]
    public void OnlyThePlayersChoicesAreSentOfTheProfile()
    {
        Protocol_UpdateProfile_Request(
            WireJson.Blank<LoginData>(it =>
            {
                // The gold is set to show that it is not sent. tutorial_step goes out as 0 without
                // being set here.
                it.gold = 7;
                it.dataStage = WireJson.Blank<DataStage>(it => it.idStageSelect = 1000003);
            }),
            null
        );
        AssertSent("""POST profile {"data_stage":{"id_stage_select":1000003},"tutorial_step":0}""");
    }

    [Fact]
    public void OnlyStorePurchasesNameTheirPurchaseFlow()
    {
        // The stored id becomes the price_id of a purchase that is made without a price, as in the
        // third call.
        Prefs.Player.SetString("packId", "pending");

        Protocol_ShopBuy_Request<object>(
            PackageType.DailyPack,
            12,
            new() { dataId = "p", priceType = CostType.Gem },
            null,
            null
        );
        Protocol_ShopBuy_Request<object>(
            PackageType.GemPack,
            1,
            new() { dataId = "p", priceType = CostType.IAP },
            null,
            null
        );
        Protocol_ShopBuy_Request<object>(PackageType.GemPack, 1, null, null, null);
        Protocol_BuyIAPValuePack_Request<object>(4, "/api/v1/adventure", null);
        // The indexes travel as a string that holds a JSON array, "[0,2]", not as an array.
        Protocol_BuyCRMCampaign_Request(1, 2, null, null, [0, 2]);
        Protocol_GetOutOfGold_Request(check: true, null);

        AssertSent(
            """POST shop/2320000/12 {"price_id":"p"}""",
            $$"""POST shop/2360000/1 {"price_id":"p",{{PurchaseIds}}}""",
            $$"""POST shop/2360000/1 {"price_id":"pending",{{PurchaseIds}}}""",
            $$"""POST adventure {"pack_id":4,{{PurchaseIds}}}""",
            $$"""POST buy_campaign {"campaign_id":1,"iap_pack_id":2,{{PurchaseIds}},"items_index":"[0,2]"}""",
            """GET out_of_gold {"check":true}"""
        );
    }

    [Fact]
    public void TilesAreSentByInstanceIdAndMaterialsByItemId()
    {
        // The first tile gives the id and the others the sacrifice. A tile without an item is
        // named by its material number, written as a string.
        Protocol_MergeEquipment_Request(
            [
                new Tile(WireJson.Blank<EquipmentData>(it => it.dataId = "a")),
                new Tile(null, 3200104),
                new Tile(WireJson.Blank<EquipmentData>(it => it.dataId = "b")),
            ],
            null
        );
        // The first tile is the weapon and the second the armor. An empty tile is sent as an empty
        // string.
        Protocol_UpdateEquipedSlot_Request(
            [new Tile(WireJson.Blank<EquipmentData>(it => it.dataId = "a")), new Tile(null)],
            null
        );

        AssertSent(
            """POST merge_equipment {"id":"a","sacrifice":["3200104","b"]}""",
            """POST equip_by_slot {"weapon":"a","armor":""}"""
        );
    }

    [Fact]
    public void NamesFromTheServerStayInsideTheirStepOfThePathAndFilesGoWithoutAToken()
    {
        Protocol_GetGameConfig_Request<object>(
            WireJson.Blank<ConfigData>(it =>
            {
                // Unescaped, this name would climb out of game_config and start a query. The
                // version ".." has no character to escape, so it is replaced by "_".
                it.name = "../profile?";
                it.version = "..";
            }),
            null
        );
        Protocol_LevelUpTalent_Request("1/2", null);

        AssertSent("GET game_config/..%2Fprofile%3F/_", """PATCH evolve/updateEvolve/1%2F2 {"id":"1/2"}""");
        // The null is the missing header of the config download. The talent request carries the
        // token from the constructor.
        Assert.Equal([null, "session"], sent.Select(call => call.Header("x-access-token")));
    }

    [Fact]
    public void AFailedLotteryRequestReachesItsCaller()
    {
        int failures = 0;

        Protocol_FlipCardLottery_Request(7, null, () => failures++);
        Protocol_BuyTicketLiveOps_Request(10, 7, null, () => failures++);

        AssertSent("POST event_lottery/7", """POST buy_ticket/7 {"quantity":10}""");
        Assert.Equal(2, failures);
    }

    [Fact]
    public void ASecondLoginWithinTwoSecondsFailsAtOnceAndIsNotSent()
    {
        var calendar = new StoppedCalendar();
        Clock.Calendar = calendar;
        bool failed = false;

        // The calendar moves only when told to. The second login comes after 1.5 seconds and fails
        // before a frame has run. The third comes exactly 2 seconds after the first and is sent,
        // so the refused one did not restart the wait.
        CallLoginUlmoConnect("first", null);
        calendar.Now += TimeSpan.FromSeconds(1.5);
        CallLoginUlmoConnect("second", null, () => failed = true);
        Assert.True(failed);
        calendar.Now += TimeSpan.FromSeconds(0.5);
        CallLoginUlmoConnect("third", null);

        RunFrames(3);
        // Split at the quotes, {"key":"first"} has the value at index 3.
        Assert.Equal(["first", "third"], sent.Select(call => call.BodyText!.Split('"')[3]));
    }

    private void AssertSent(params string[] expected)
    {
        RunFrames(3);
        // Cutting off the Api prefix is possible because the constructor collects no other
        // addresses. TrimEnd removes the space left by an empty body.
        Assert.Equal(
            expected,
            sent.Select(call => $"{call.Method} {call.Url[Api.Length..]} {call.BodyText}".TrimEnd())
        );
    }

    internal sealed record Tile(EquipmentData? Item, int MaterialId = 0) : IItemTile;

    private sealed class StoppedCalendar : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
