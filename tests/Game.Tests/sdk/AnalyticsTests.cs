/*
 * Checks the analytics requests as the server would receive them, with scripted answers in place
 * of a real one. The constructor starts Ulmo and then the tracking. Events go out as time passes,
 * so the tests run frames or seconds before they read Requests.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

public sealed class AnalyticsTests : ScriptedServerTest
{
    public AnalyticsTests()
    {
        Ulmo.Initialize();
        Tracking.Initialize();
    }

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    /// <summary>
    /// Reads the first event of each body only, which is enough where events are sent one at a
    /// time.
    /// </summary>
    private IEnumerable<string> Sent =>
        Requests.Select(request => (string)JArray.Parse(request.BodyText!)[0]["event_properties"]!);

    [Fact]
    public void AParkedEventRidesAlongOnceAndASuccessRemovesOnlyWhatItDelivered()
    {
        var client = AnalyticsClient.Instance!;
        Answer = _ => new HttpAnswer(500, "");
        // One event is tried five times and then parked. The next takes it along, which gives five
        // times [1] and then five times [1,2].
        client.SendEvent("1");
        RunFor(2);
        client.SendEvent("2");
        RunFor(2);
        Assert.Equal(
            [.. Enumerable.Repeat("[1]", 5), .. Enumerable.Repeat("[1,2]", 5)],
            Requests.Select(request => request.BodyText)
        );

        // "4" is queued while the batch that ends with "3" is on its way, and its own first try fails.
        Answer = call => new HttpAnswer(call.BodyText!.EndsWith("4]") ? 500 : 200, "");
        // This batch carries the parked 1 and 2 as well. Its success may remove just those three:
        // clearing the whole queue would lose 4, which has to go out again with 5.
        client.SendEvent("3");
        client.SendEvent("4");
        RunFrames();
        client.SendEvent("5");
        RunFrames();
        Assert.Equal("[4,5]", Requests[^1].BodyText);
    }

    [Fact]
    public void APurchaseCarriesTheStoredPricesAndAFailedOneIsNotSent()
    {
        Tracking.TrackPrePurchase(0.99f, 120, "JPY", "gems_s");
        // The failed transaction comes first to show that it sends nothing and does not use up the
        // stored price, which the successful one still needs.
        Tracking.Track_Client_IAP_Transaction(7, 1, 1, 0, "fail", 0, "", "shop");
        Tracking.Track_Client_IAP_Transaction(7, 1, 1, 0, "success", 0, "", "shop");
        RunFrames();

        Assert.Equal(
            """{"context":{"context_name":"shop"},"transaction":{"transaction_type":"ulmo_validation","transaction_id":"","usd_price":0.99,"local_price":120.0,"local_currency_code":"JPY"},"items":{"class":"default","label":"default","item_id":"7","item_name":"7","sku":"gems_s"}}""",
            Sent.Single()
        );
    }

    [Fact]
    public void ABuyKeepsItsIdUntilTheGoodsHaveComeAndIsReportedAtItsPrice()
    {
        var report = new PurchaseReport(PiggyBanks.LastPack, "PiggyBank");
        var id = report.Open();
        // Opening again before sending returns the same id, so a repeated attempt counts as the
        // same purchase. Only Send makes room for a new one.
        Assert.Equal(id, report.Open());
        report.Send(id);
        RunFrames();
        Assert.Contains($"\"transaction_id\":\"{id}\",\"usd_price\":", Sent.Single());
        Assert.DoesNotContain("\"usd_price\":0.0", Sent.Single());
        Assert.DoesNotContain("\"sku\":\"\"", Sent.Single());
        Assert.NotEqual(id, report.Open());
    }
}
