using Duskmere.Server;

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

    /// <summary>A purchase that was cut off is granted by this alone.</summary>
    [Check]
    private static IEnumerable<string> AChaptersPackLeadsBackToIt() =>
        from pack in ChapterBundle.All(DrivenGame.PackagedTables)
        let id = pack.Stage + IAPManager.ChapterChestOffset
        where pack.PackId != id
        select $"chapter_packs.json: the pack of stage {pack.Stage} has to be {id}, not {pack.PackId}";
}
