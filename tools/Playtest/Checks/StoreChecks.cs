namespace Duskmere.Playtest;

/// <summary>A product id leads back to one pack, and a pack without a price would show an empty button.</summary>
internal static class StoreChecks
{
    [Check]
    private static IEnumerable<string> EveryPackIsAProductOfItsOwn()
    {
        var store = IAPManager.Instance;
        var packs = GameDataManager.iapPackDatas!.listIapPackData;
        foreach (var pack in packs)
        {
            if (packs.Count(other => other.pack_id == pack.pack_id || other.sku_android == pack.sku_android) > 1)
                yield return $"iap_pack.json: pack {pack.pack_id} shares its id or its product with another";
            if (store.FindIapPack_Price(pack.pack_id) == "")
                yield return $"store_products.json lacks {pack.sku_android}";
        }
    }
}
