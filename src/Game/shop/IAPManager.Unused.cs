/*
 * Grants a bought pack when only its product id is known. callbackRestore waits until no change is
 * being sent, turns the product id into a pack id and that into a restore group, and the group
 * picks the request and what to do with the answer. The requests go through Grant and BuyPack,
 * which also report the purchase, except for the monthly card, which goes through BuyCard. A
 * campaign pack is found instead by the ids that BuyProductOfferCampaign left in the player's
 * preferences.
 */
namespace kwb;

public sealed partial class IAPManager
{
    /// <summary>
    /// Looked for anywhere in the product id, and only when the pack has no restore group.
    /// </summary>
    private static readonly string[] CampaignProducts = ["com.kwb.duskmere.ios.pack.", "com.kwb.duskmere.pack."];

    public static IAPManager instance => Instance;

    /// <summary>The first pack that is sold as the product, or -1.</summary>
    public int GetItemIDFromProductID(string productID) =>
        _consumableProducts.Where(pack => pack.Value == productID).Select(pack => pack.Key).FirstOrDefault(-1);

    /// <summary>
    /// Gives an empty text if the list is not read yet, the pack is not in it or it has no group.
    /// callbackRestore relies on that: the empty group is the one that may be a campaign pack.
    /// </summary>
    public string GetRestoreGroup(int packID) =>
        GameDataManager.iapPackDatas?.listIapPackData.Find(pack => pack.pack_id == packID)?.restore_group ?? "";

    /// <summary>Sends the grant of the pack's group, and applies the answer as the pack's own screen would.</summary>
    public void callbackRestore(string productID)
    {
        // Only one change is sent at a time, and none may be dropped.
        if (this.IsSending)
        {
            // Tries again every 0.1 seconds with the same product id, for as long as a change is
            // being sent.
            this.StartDelayMethodRealTime(0.1f, () => callbackRestore(productID));
            return;
        }
        var packId = GetItemIDFromProductID(productID);
        // There is no default: a group that is not named here sends nothing.
        switch (GetRestoreGroup(packId))
        {
            case "endless_pack":
                Grant<BuyEndlessDataResponse>(
                    packId,
                    Protocol_Set.Protocol_BuyEndlessPack_Request,
                    answer => OnEndlessPack(packId, answer)
                );
                break;
            case "oog_pack":
                // This request takes no pack id, so the lambda drops it; BuyPack still uses the id
                // for its report and order.
                Grant<RewardOutOfGoldData>(
                    packId,
                    (_, success, fail) => Protocol_Set.Protocol_BuyOutOfGold_Request(success, fail),
                    answer => OnOffer(Lobby.outOfGoldPopup, answer.data)
                );
                break;
            case "nmu_pack":
                Grant<RewardNeedMoreUpgradeData>(
                    packId,
                    (_, success, fail) => Protocol_Set.Protocol_BuyNeedMoreUpgrade_Request(success, fail),
                    answer => OnOffer(Lobby.needMoreUpgradePopup, answer.data)
                );
                break;
            case "gem_pack":
                GrantShopPack(PackageType.GemPack, packId, "ResourceShop");
                break;
            case "chapter_pack":
                GrantShopPack(PackageType.ChapterPack, packId, "ChapterPack");
                break;
            // The card is found by product id, and its own packID is what is bought. Without a
            // matching card the guard fails and no other case takes "month_card", so nothing is
            // sent.
            case "month_card" when GameDataManager.MonthlyCard?.Find(card => card.iapID == productID) is { } card:
                this.BuyCard(card.packID, redraw: () => { });
                break;
            case "starter_pack":
                Grant<ClaimNewStarterPackResponse>(
                    packId,
                    Protocol_Set.Protocol_BuyNewStarterPack_Request,
                    OnStarterPack
                );
                break;
            case "chapter_chest":
                // The server wants the stage id, which is the pack id less the offset: pack
                // 299000805 asks for stage 4.
                Grant<RewardStageReworkDataRespond>(
                    packId,
                    (id, success, fail) =>
                        Protocol_Set.Protocol_BuyIAPRewardStage_Request(id - ChapterChestOffset, success, fail),
                    answer => Lobby.showRewardItemsPanel.SetData(answer.data.Items, "IAPStage")
                );
                break;
            case "growth_fund":
                Grant<FundsDataRespone>(
                    packId,
                    Protocol_Set.Protocol_BuyGrowthFunds_Request,
                    answer => GameDataManager.FundsDataRespone = answer
                );
                break;
            case "piggy_pack":
                Grant<PiggyBankPurchaseData>(
                    packId,
                    Protocol_Set.Protocol_BuyPiggyBank_Request,
                    answer => OnPiggyBank(packId, answer)
                );
                break;
            case "discount_pack":
                Grant<DailyDiscountReturn>(
                    packId,
                    Protocol_Set.Protocol_BuyDailyDiscount_Request,
                    answer => UIUtils.SharedInstance.GetPopup<DailyDiscountPanel>().OnBuyDailyDiscount(answer)
                );
                break;
            // Reached by a product that is not in the pack list, for which the pack id is -1, as
            // well as by a listed pack without a group.
            case "" when CampaignProducts.Any(productID.Contains):
                GrantCampaignPack();
                break;
        }
    }

    private static void OnEndlessPack(int packId, BuyEndlessDataResponse answer)
    {
        Lobby.showRewardItemsPanel.SetData(answer.data.rewardData, $"EndlessGoodies_pack_{packId}");
        Lobby.endlessGoodiesPopup.SetUp(GameDataManager.showEndless, null);
        Lobby.endlessGoodiesPopup.Fetch();
    }

    /// <summary>
    /// Ends the offer in its popup first, then shows what was granted.
    /// </summary>
    private static void OnOffer(PopupInterationBase popup, OfferGrant grant)
    {
        popup.OutDateEvent();
        Lobby.showRewardItemsPanel.SetData(grant.ItemList, "OutOfGold");
    }

    private static void OnStarterPack(ClaimNewStarterPackResponse answer)
    {
        Lobby.showRewardItemsPanel.SetData(answer.data.Items, "NewStarterPack");
        StarterOffers.Current.FetchThreeDayPacks();
    }

    private static void OnPiggyBank(int packId, PiggyBankPurchaseData answer)
    {
        // Buying the last bank sets a lasting flag in the player's preferences, before the popup
        // reloads.
        if (packId == PiggyBanks.LastPack)
            Prefs.Player.SetInt(PiggyBankPopup.UNLOCK_ALL_PIGGY_BANK, 1);
        UIUtils.SharedInstance.GetPopup<PiggyBankPopup>().ReloadData(answer);
    }

    /// <param name="done">Runs only in a scene that has a lobby.</param>
    private void Grant<T>(int id, Action<int, Action<T>, Action> request, Action<T> done)
        where T : class =>
        this.BuyPack(
            id,
            request,
            answer =>
            {
                // Checked when the answer comes, not when the request is sent, since the scene may
                // change in between. BuyPack has reported the purchase by then, so without a lobby
                // only the handler is skipped.
                if (Lobby.IsAlive())
                    done(answer);
            }
        );

    /// <summary>
    /// The group goes to the server with the pack id; the source only labels the rewards panel. The
    /// shop is reloaded after the rewards are set.
    /// </summary>
    private void GrantShopPack(PackageType group, int packId, string source) =>
        Grant<BuyPackDataResponse>(
            packId,
            (id, success, fail) => Protocol_Set.Protocol_ShopBuy_Request(group, id, null, success, fail),
            answer =>
            {
                Lobby.showRewardItemsPanel.SetData(answer.data.rewards, source);
                Lobby.shopPanel.OnLoadShop();
            }
        );

    private void GrantCampaignPack()
    {
        // Both are read before they are cleared below; -1 means that no campaign purchase is
        // noted.
        var (campaignId, packId) = (
            Prefs.Player.GetInt(LastCampaignKey, -1),
            Prefs.Player.GetInt(LastCampaignPackKey, -1)
        );
        // Cleared before anything is sent, so a second call finds -1 and stops, until
        // BuyProductOfferCampaign notes another purchase.
        Prefs.Player.SetInt(LastCampaignKey, -1);
        Prefs.Player.SetInt(LastCampaignPackKey, -1);
        if (campaignId == -1 || packId == -1)
            return;
        // The lambdas use the campaign id read above, as the preferences no longer hold it when
        // the answer comes.
        Grant<CRMPopupDataClaimResponse>(
            packId,
            (id, success, fail) => Protocol_Set.Protocol_BuyCRMCampaign_Request(campaignId, id, success, fail),
            answer =>
            {
                CRMManager.MarkPurchased(campaignId);
                Lobby.showRewardItemsPanel.SetData(answer.data.Items, $"RestoreCampaign_{campaignId}");
            }
        );
    }
}
