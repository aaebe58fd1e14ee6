namespace Duskmere.Server;

/// <summary>The offer campaigns. The server says which there are; the client decides when each is shown.</summary>
internal static class CampaignEndpoints
{
    private const int FirstPackId = 30001901;
    private const int Choices = 2;
    private const int Never = int.MaxValue;

    /// <summary>From an offer's last showing until it may come back.</summary>
    private const int RestHours = 24;

    private sealed record Order(int campaign_id, int iap_pack_id, string? items_index);

    private sealed record Expiry(int template, long expire);

    [Post("campaign")]
    private static CRMCampaignDataResponse List(PlayerCall call) =>
        new() { data = [.. OnOffer(call).Select(offer => Describe(call, offer.Id, offer.Row))] };

    [Post("buy_campaign")]
    private static CRMPopupDataClaimResponse Buy(PlayerCall call, Order order)
    {
        var row =
            OnOffer(call).FirstOrDefault(offer => offer.Id == order.campaign_id).Row
            ?? throw Refusal.NotNow("That is not on offer.");
        var pack = row.Packs.ElementAtOrDefault(order.iap_pack_id - FirstPackId) ?? throw Refusal.Unknown("pack");
        var lines = row.Template == CampaignRow.ChoiceTemplate ? Chosen(pack.Rewards, order.items_index) : pack.Rewards;
        call.Player.BoughtCampaigns.Add(order.campaign_id);
        if (pack.Cents > 0)
            call.SpendAllowance(pack.Cents);
        return new()
        {
            data = new() { Items = call.Grant(lines), user = call.Profile() },
        };
    }

    /// <summary>The client keeps the windows itself, so there is nothing to store.</summary>
    [Post("set_template_expire")]
    private static object NoteExpiry(PlayerCall call, Expiry expiry) => new { error_code = 0, data = expiry };

    /// <summary>Last week's offers stay for one window more, so that one shown on its last day runs its time.</summary>
    private static IEnumerable<(int Id, CampaignRow Row)> OnOffer(PlayerCall call)
    {
        var (pool, week) = (CampaignPool.Of(call.Tables), call.ThisWeek);
        if (call.Player.Campaign.Chapter < pool.Chapter)
            return [];
        bool isEarly = call.Now - week.Start < pool.WindowMinutes * TimeSpan.SecondsPerMinute;
        return pool.In(week.Number)
            .Concat(pool.In(week.Number - 1).Where(old => isEarly && old.Row != pool.Revive && old.Row.Packs.Count > 0))
            .Where(offer => !call.Player.BoughtCampaigns.Contains(offer.Id));
    }

    private static List<BaseRewardData> Chosen(List<BaseRewardData> rewards, string? json)
    {
        int[] places =
        [
            .. (json ?? "[0]").Trim('[', ']').Split(',').Select(text => int.TryParse(text, out int place) ? place : -1),
        ];
        return
            places is [0, .. { Length: <= Choices }]
            && places.Distinct().Count(place => place >= 0 && place < rewards.Count) == places.Length
            ? [.. places.Select(place => rewards[place])]
            : throw Refusal.Invalid("Those are not the pack's choices.");
    }

    private static CRMCampaignData Describe(PlayerCall call, int id, CampaignRow row)
    {
        var pool = CampaignPool.Of(call.Tables);
        return new()
        {
            campaignID = id,
            campaignName = row.Name,
            campaignDescription = row.Name + "_TEXT",
            campaignTemplate = row.Template,
            remind_popupIndex = (int)row.Reminder,
            campaignAppearLocation = [row == pool.Revive ? "B" : "A"],
            campaignRule = "AND",
            CampaignTriggerConditions = [.. ConditionsOf(call, id, row)],
            // A comfort after a defeat comes first, and a reminder last.
            campaignOrder = Math.Sign(row.Losses) + Math.Sign(row.Packs.Count),
            // An offer that was left comes back once, when its window has closed.
            campaignRepeat = row.Packs.Count > 0,
            campaignRepeatTimes = Math.Sign(row.Packs.Count),
            campaignRepeatCondition =
            [
                new()
                {
                    condition_type = CRMRepeatConditionType.AFTER_HOURS,
                    condition_operation = ">=",
                    condition_value = RestHours,
                },
            ],
            // Nobody should miss a gift.
            campaignRepopupMainMenu = row.Packs.Exists(pack => pack.Cents == 0),
            campaignTimer = pool.WindowMinutes,
            campaignAssets =
            [
                new() { asset_type = (int)CRMAssetType.Icon, asset_value = row.Art + "Icon" },
                new() { asset_type = (int)CRMAssetType.Background, asset_value = row.Art + "Scene" },
            ],
            IapPacks =
            [
                .. row.Packs.Select(
                    (pack, place) =>
                        new CRMCampaignIAPPack
                        {
                            packId = FirstPackId + place,
                            campaignName = pack.Name,
                            campaignSku = $"com.kwb.duskmere.pack.{pack.Cents}",
                            campaignPrice = new()
                            {
                                priceType = pack.Cents > 0 ? CostType.IAP : CostType.Free,
                                priceValue = pack.Cents / 100f,
                            },
                            campaignRewardList = Rewards.Shown(pack.Rewards),
                        }
                ),
            ],
        };
    }

    /// <summary>
    /// Each has a day of its own, so seldom more than one is due at a start. An offer that found no quiet moment on its day
    /// comes on a later one; a reminder does not. A comfort has none: it is for the check that follows a defeat, which asks
    /// for no day.
    /// </summary>
    private static IEnumerable<CRMCapaignTriggerCondition> ConditionsOf(PlayerCall call, int id, CampaignRow row)
    {
        int firstDay = call.Player.CampaignWeek.In(call.ThisWeek).FirstDay ??= call.Player.DaysPlayed;
        bool isThisWeeks = id / CampaignPool.IdsPerWeek == call.ThisWeek.Number;
        yield return Condition(
            CRMTriggerConditionEnum.LOGIN_DAY,
            row.Packs is [] ? "=" : ">=",
            row.Losses == 0 ? firstDay + row.Day : Never
        );
        // Last week's open for nobody any more. The count of defeats is what the client asks wherever it checks.
        yield return Condition(CRMTriggerConditionEnum.STATE_LOSE_TIMES, ">=", isThisWeeks ? row.Losses : Never);
        // The others greet a player who starts the game, and do not follow each of his battles.
        if (row.Losses == 0)
            yield return Condition(CRMTriggerConditionEnum.LOGIN, "=", 1);
    }

    private static CRMCapaignTriggerCondition Condition(CRMTriggerConditionEnum kind, string operation, int value) =>
        new()
        {
            condition_type = kind,
            condition_operation = operation,
            condition_value = value,
        };
}

public sealed partial class Player
{
    public HashSet<int> BoughtCampaigns = [];
    public Recurring<CampaignWeek> CampaignWeek = new();
}

public sealed class CampaignWeek
{
    /// <summary>The player's count of days played, as the week's campaigns were first listed.</summary>
    public int? FirstDay;
}
