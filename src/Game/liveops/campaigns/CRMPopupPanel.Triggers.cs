/*
 * Judges a campaign's trigger conditions against the player's profile, the counters and lists that
 * CRMManager keeps, and the levels in multiLevelUp. IsValidCrm skips the conditions that do not
 * count at the given location and asks GetTriggerConditionStatus about the others; a campaign with
 * no conditions passes. Some kinds are narrowed by another condition of the same campaign, which
 * Sibling looks up in tempCurrentCRMData, so that field must hold the campaign being judged before
 * a check starts. The item found by a claim condition is carried over in temmpItemID until Hide
 * resets it.
 */
using static kwb.CRMManager;
using static kwb.Data.CRMLocationCheckEnum;
using static kwb.Data.CRMTriggerConditionEnum;
using Condition = kwb.Data.CRMCapaignTriggerCondition;

namespace kwb;

// Whether a campaign's conditions hold.
public sealed partial class CRMPopupPanel
{
    /// <summary>As a condition's value: any.</summary>
    public const int Any = 99999;

    /// <summary>The account levels passed at the last level-up.</summary>
    public List<int> multiLevelUp = [];

    /// <summary>The campaign being judged, whose other conditions some kinds consult.</summary>
    [Transient]
    public CRMCampaignData? tempCurrentCRMData;

    /// <summary>The item that a CLAIM_ITEM_ITEM condition found, for a CLAIM_ITEM_TIMES that follows.</summary>
    private int temmpItemID;

    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>
    /// The player's figure stands on the left and the condition's on the right: 5 with "&gt;" and 3
    /// holds. An operator outside these six makes the condition false.
    /// </summary>
    public static bool CompareConditionTrigger(int value, Condition c) =>
        c.condition_operation switch
        {
            "=" => value == c.condition_value,
            "!=" => value != c.condition_value,
            ">" => value > c.condition_value,
            "<" => value < c.condition_value,
            ">=" => value >= c.condition_value,
            "<=" => value <= c.condition_value,
            _ => false,
        };

    /// <summary>Whether a condition counts at all where the check runs.</summary>
    public static bool IsTriggerConditionValid(CRMLocationCheckEnum location, Condition c) =>
        (location, c.condition_type) switch
        {
            (
                ENTER_MAIN_MENU,
                (>= STAGE_LOSE_STAGE and <= STAGE_REACH)
                    or (>= WEAR_EQUIPMENT_TYPE and <= LOGIN_DAY)
                    or WEAR_SUPER
            ) => true,
            (
                BACK_MAIN_MENU,
                STAGE_LOSE_STAGE
                    or STAGE_CLEAR_STAGE
                    or (>= MERGE_ITEM and <= MERGE_TIMES)
                    or MERGE_GADGET_TYPE
            ) => true,
            (BACK_MAIN_MENU, (>= WEAR_EQUIPMENT_TYPE and <= WEAR_JUST_IN_BATTLE) or WEAR_SUPER) => true,
            (EXIT_LEVEL_UP, ACCOUNT_LEVEL) => true,
            (EXIT_CLAIM_REWARD, BUY_IAP_PACK or BUY_IAP_TIMES or (>= CLAIM_ITEM_ITEM and <= CLAIM_ITEM_TIMES)) => true,
            (NEC, >= OOR_RESOURCE and <= OOR_TIMES) => true,
            (EXIT_EVOLVE, EVOLVE_TYPE or EVOLVE_TIMES) => true,
            (EXIT_OPEN_CRATE, >= OPEN_CRATE_CRATE and <= OPEN_CRATE_TIMES) => true,
            (ENTER_WINLOSE_SCREEN, (>= STAGE_LOSE_STAGE and <= STAGE_REACH) or LOGIN) => true,
            _ => false,
        };

    /// <summary>Under any rule but "AND" no condition keeps a campaign back.</summary>
    public bool IsValidCrm(CRMLocationCheckEnum location, CRMCampaignData campaign) =>
        (campaign.CampaignTriggerConditions ?? []).TrueForAll(c =>
            !IsTriggerConditionValid(location, c) || GetTriggerConditionStatus(c) || campaign.campaignRule != "AND"
        );

    /// <summary>
    /// A STAGE_LOSE_STAGE condition that names another stage rejects the campaign here, whatever
    /// its operator and even when the rule is not "AND". A campaign without conditions passes this
    /// part.
    /// </summary>
    public bool IsValidCrmAtLose(CRMCampaignData campaign, int stageID) =>
        campaign.CampaignTriggerConditions?.Exists(c =>
            c.condition_type == STAGE_LOSE_STAGE && c.condition_value != stageID
        ) != true
        && IsValidCrm(ENTER_WINLOSE_SCREEN, campaign);

    /// <summary>
    /// The answer depends on more than the condition passed in, as the counting and wearing kinds
    /// also read its siblings. With BUY_IAP_TIMES "&gt;=" 2 beside BUY_IAP_PACK 7, the counter
    /// "BUY_IAP_TIMES_7" must be 2 or more.
    /// </summary>
    public bool GetTriggerConditionStatus(Condition c)
    {
        var (wanted, isAny) = (c.condition_value, c.condition_value == Any);
        // Never stands in for a kind with nothing recorded, and the last arm tests for it so that
        // "<" or "!=" cannot hold on a missing value.
        var recorded = CRMTriggerCheck.GetValueOrDefault(c.condition_type, Never);
        // Only the arms that test isAny treat 99999 as a wildcard; the others compare it as a
        // plain number. Several arms match by equality and ignore the operator. Equipment and
        // gadget types are counted from 1 in conditions, so a type of 0 answers to a wanted 1.
        // STAGE_REACH is false for any value, which holds an "AND" campaign back wherever that
        // kind counts.
        return c.condition_type switch
        {
            <= NONE or >= COUNT or STAGE_REACH => false,
            STATE_LOSE_TIMES => Holds(StagesUnder(Sibling(STAGE_LOSE_STAGE)).Sum(stage => stage.loseTime)),
            STAGE_CLEAR_TIMES => Holds(StagesUnder(Named(STAGE_CLEAR_STAGE)).Sum(stage => stage.winTime)),
            ACCOUNT_LEVEL => multiLevelUp.Exists(level => isAny || Holds(level)),
            BUY_IAP_TIMES => Holds(CountOf("BUY_IAP_TIMES_", Named(BUY_IAP_PACK))),
            OPEN_CRATE_TIMES => Holds(CountOf("OPEN_CRATE_TIMES_", Named(OPEN_CRATE_CRATE))),
            CLAIM_ITEM_ITEM => RememberClaimed(wanted),
            CLAIM_ITEM_AMOUNT => tempRewardData.Exists(line => line.quantity == wanted),
            CLAIM_ITEM_TIMES => temmpItemID != 0
                && CRMTriggerCount.TryGetValue($"CLAIM_ITEM_TIMES_{temmpItemID}", out var claims)
                && (isAny || Holds(claims)),
            WEAR_EQUIPMENT_TYPE => isAny || tempEquipmentData.Exists(item => (int)item.equipmentType + 1 == wanted),
            WEAR_GADGET_TYPE => isAny || tempGadgetData.Exists(part => part.itemType + 1 == wanted),
            WEAR_ID => Worn().Any(thing => thing.Id == wanted),
            WEAR_RARITY => Worn().Any(thing => (int)thing.Rarity == wanted),
            WEAR_TIMES => Holds(TimesWorn()),
            WEAR_JUST_IN_BATTLE => Holds(recorded),
            WEAR_SUPER => isAny || tempEquipmentData.Exists(item => item.isSupper == (wanted == 1)),
            // The count starts at Never, so 0 is the run's first lobby.
            LOGIN => wanted == 1 && recorded == 0,
            LOGIN_DAY => isAny || Holds(Profile.dayCount),
            _ => isAny || (recorded != Never && Holds(recorded)),
        };

        bool Holds(int value) => CompareConditionTrigger(value, c);
    }

    /// <summary>
    /// Totals the counters whose key contains the stem, so "BUY_IAP_TIMES_" adds up the purchases
    /// of all packs. It gives 0 when none match.
    /// </summary>
    private static int SumOfCounters(string stem) =>
        CRMTriggerCount.Where(counter => counter.Key.Contains(stem)).Sum(counter => counter.Value);

    /// <summary>
    /// Only the value of the sibling is used, as the end of the key, and not its operator. A
    /// counter that does not exist reads as 0.
    /// </summary>
    private static int CountOf(string stem, Condition? which) =>
        which is null ? SumOfCounters(stem) : CRMTriggerCount.GetValueOrDefault(stem + which.condition_value);

    /// <summary>
    /// The filter's own operator picks the stages: "&lt;=" 5 keeps those with an id up to 5.
    /// Without a filter all of them are kept, and a missing list gives none, so sums over it are 0.
    /// </summary>
    private static IEnumerable<CountWinLoseStage> StagesUnder(Condition? filter) =>
        (Profile.dataStage.countWinLoseStages ?? []).Where(stage =>
            filter is null || CompareConditionTrigger(stage.stageId, filter)
        );

    /// <summary>
    /// Gives the first condition of the kind. Null means that there is none, or that no campaign is
    /// being judged.
    /// </summary>
    private Condition? Sibling(CRMTriggerConditionEnum kind) =>
        tempCurrentCRMData?.CampaignTriggerConditions?.Find(c => c.condition_type == kind);

    /// <summary>A sibling that names one thing.</summary>
    private Condition? Named(CRMTriggerConditionEnum kind) =>
        Sibling(kind) is { condition_value: not Any } named ? named : null;

    private bool RememberClaimed(int itemId)
    {
        // The id is stored only on a match, so a miss leaves an earlier one standing. Conditions
        // are judged in list order, so CLAIM_ITEM_ITEM has to come before the CLAIM_ITEM_TIMES
        // that relies on it.
        var isClaimed = tempRewardData.Exists(line => line.itemId == itemId);
        if (isClaimed)
            temmpItemID = itemId;
        return isClaimed;
    }

    /// <summary>
    /// A WEAR_JUST_IN_BATTLE sibling of 1 switches the source to the equipped slots, from which
    /// only EquipmentData is taken. Otherwise both temporary lists are joined, gadgets included.
    /// </summary>
    private IEnumerable<(int Id, Rarity Rarity)> Worn() =>
        Sibling(WEAR_JUST_IN_BATTLE) is { condition_value: 1 }
            ? EquipmentDataHelper
                .GetEquipedSlot(true, true)
                .OfType<EquipmentData>()
                .Select(item => (item.equipmentId, item.currentRarity))
            : tempEquipmentData
                .Select(item => (item.equipmentId, item.currentRarity))
                .Concat(tempGadgetData.Select(part => (part.itemID, part.current_rarity)));

    private int TimesWorn()
    {
        const string Gear = "WEAR_TIMES_EQUIPMENT_",
            Parts = "WEAR_TIMES_GADGET_";
        // Without a named id, only a WEAR_GADGET_TYPE sibling gives a count, the total over
        // gadgets.
        if (Named(WEAR_ID)?.condition_value is not { } id)
            return Sibling(WEAR_GADGET_TYPE) is null ? 0 : SumOfCounters(Parts);
        // The temporary lists decide whether the id means gear or a gadget, gear being tried
        // first. An id found in neither counts as 0.
        return tempEquipmentData.Exists(item => item.equipmentId == id) ? SumOfCounters(Gear + id)
            : tempGadgetData.Exists(part => part.itemID == id) ? SumOfCounters(Parts + id)
            : 0;
    }
}
