namespace kwb;

/// <summary>What the client knows of a campaign beyond its record, and how one is bought.</summary>
public static class Campaigns
{
    public const int ReminderTemplate = 8;

    extension(CRMCampaignData campaign)
    {
        /// <summary>It belongs beside the revive and the trader's services, and never opens by itself.</summary>
        public bool IsReviveOffer => campaign.campaignAppearLocation is ["B"];

        /// <summary>Each fetch brings the campaigns as new records.</summary>
        public bool IsSame(CRMCampaignData other) => campaign.campaignID == other.campaignID;

        public bool IsPurchased => campaign.Noted(CRMManager.Purchased) is not null;
        public bool WasShown => campaign.Noted(CRMManager.FirstShown) is not null;

        /// <summary>It has been shown, and can still be bought.</summary>
        public bool IsRunning =>
            campaign
                is { campaignTemplate: not ReminderTemplate, WasShown: true, IsPurchased: false, MinutesLeft: > 0 };

        public long MinutesLeft
        {
            get
            {
                campaign.ForgetTheFuture();
                return campaign.campaignTimer - (CRMManager.Now - campaign.Noted(CRMManager.FirstShown) ?? 0);
            }
        }

        /// <summary>In Unix seconds.</summary>
        public long EndsAt => (CRMManager.Now + campaign.MinutesLeft) * 60;

        public string Title => LOCHelper.GetLOCText(campaign.campaignName ?? "");
        public string Description =>
            campaign.campaignDescription is { Length: > 0 } key ? LOCHelper.GetLOCText(key) : "";

        public int? Noted(string suffix) =>
            CRMManager.CRMTriggerData.TryGetValue(campaign.campaignID + suffix, out var value) ? value : null;

        public void Note(string suffix, int value) => CRMManager.CRMTriggerData[campaign.campaignID + suffix] = value;

        /// <summary>Times noted while the clock ran ahead would keep the campaign open, or away, for as long.</summary>
        private void ForgetTheFuture()
        {
            foreach (var suffix in (string[])[CRMManager.FirstShown, CRMManager.LastShown])
            {
                if (campaign.Noted(suffix) > CRMManager.Now)
                {
                    campaign.Note(suffix, CRMManager.Now);
                    CRMManager.SaveCRMLocalData();
                }
            }
        }

        /// <summary>The picture that the campaign names, or else the default one.</summary>
        public Sprite? Picture(CRMAssetType type, int defaultId)
        {
            var loader = LoadResourcesController.Instance;
            var named = campaign.campaignAssets?.Find(asset => asset.asset_type == (int)type)?.asset_value;
            return (named is null ? null : loader.LoadIconCRM(named)) ?? loader.LoadIconCRM($"{defaultId}");
        }

        public Sprite? Icon =>
            campaign.Picture(CRMAssetType.Icon, DefaultId(CRMAssetType.Icon, campaign.campaignTemplate));
    }

    /// <summary>The thousands say which picture it is, and the rest for which template.</summary>
    public static int DefaultId(CRMAssetType type, int template) =>
        1000 * (int)type
        + template switch
        {
            3 => 201,
            4 => 301,
            7 => 400,
            _ => 2,
        };

    public static void SetPriceOf(this PriceButton price, CRMCampaignIAPPack pack)
    {
        if (pack.campaignPrice?.priceType == CostType.Free)
            price.Set(CostType.Free);
        else
            price.SetMoney(IAPManager.Instance.FindIapPack_Price(IAPManager.GetIAPSkuCRM(pack.campaignSku)));
    }

    /// <summary>The one way to buy a campaign's pack.</summary>
    /// <param name="granted">Runs before the rewards are shown.</param>
    /// <param name="rewardsClosed">Runs as they are put away.</param>
    /// <param name="indices">The chosen rewards of a pack that has choices.</param>
    public static void BuyCampaignPack(
        this Component screen,
        string screenName,
        int campaignID,
        CRMCampaignIAPPack pack,
        Action rewardsClosed,
        Action? granted = null,
        List<int>? indices = null
    )
    {
        if (!screen.IsSending)
            IAPManager.BuyProductOfferCampaign(
                IAPManager.GetIAPSkuCRM(pack.campaignSku),
                (_, _) => Send(),
                campaignID,
                pack.packId
            );

        void Send()
        {
            var report = new PurchaseReport(
                pack.packId,
                screenName,
                "Game Ops campaign",
                campaignID,
                pack.campaignOiginalPrice ?? 0,
                IAPManager.GetIAPSkuCRM(pack.campaignSku),
                CRMManager.Campaigns.Find(campaign => campaign.campaignID == campaignID)?.EndsAt ?? 0
            );
            screen.SendAtPrice<CRMPopupDataClaimResponse>(
                pack.campaignPrice?.priceType ?? CostType.IAP,
                report,
                screenName,
                (success, fail) =>
                    Protocol_Set.Protocol_BuyCRMCampaign_Request(campaignID, pack.packId, success, fail, indices),
                ClaimReward,
                () => CRMManager.Fetch(CloseIfGone),
                Close
            );
        }

        void CloseIfGone()
        {
            // What costs no money may have been granted unheard. The server then lists the campaign no more.
            if (screen.IsAlive() && !CRMManager.Campaigns.Exists(campaign => campaign.campaignID == campaignID))
                Close();
        }

        void Close()
        {
            End();
            // Not for a screen that the player has left meanwhile.
            if (screen.Node.IsActive)
                rewardsClosed();
        }

        void ClaimReward(CRMPopupDataClaimResponse reward)
        {
            End();
            Lobby.showRewardItemsPanel.SetData(reward.data.Items, pack.campaignName ?? "");
            Lobby.showRewardItemsPanel.SetCloseCallBack(rewardsClosed);
        }

        void End()
        {
            CRMManager.MarkPurchased(campaignID);
            Lobby.crmButtonControl.RemoveCampaignButton(campaignID);
            Lobby.shopPanel.OnLoadShop();
            granted?.Invoke();
        }
    }
}
