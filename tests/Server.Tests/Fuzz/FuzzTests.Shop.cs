namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("shop/{group}/{pack}")]
    private Sound ShopBuy()
    {
        var group = mutator.Pick(Server.Tables.Shop.FindAll(group => group.Packs.Count > 0));
        var pack = mutator.Pick(group.Packs);
        return new($$"""{"price_id":"{{mutator.Pick(pack.Prices).Id}}"}""", (int)group.Id, pack.Id);
    }
}
