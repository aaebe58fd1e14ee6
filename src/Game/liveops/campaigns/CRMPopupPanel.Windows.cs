/*
 * Decides from a campaign's noted figures whether it may open, and writes those figures when it
 * does. CheckValid admits a campaign that was never shown, or one whose window has run out and
 * whose repeat rules allow another. UpdateTriggerValue must run at each show, since the repeat
 * rules measure from what it notes.
 */
using static kwb.CRMManager;

namespace kwb;

// Whether a campaign may be shown, or shown again.
public sealed partial class CRMPopupPanel
{
    private static int StagesStarted => Prefs.Player.GetInt("KWB_StartStageCount");

    /// <summary>
    /// CheckRepeatValid comes last because it writes: it may start a new window. With a timer of 60
    /// minutes it is first asked after 61, when MinutesLeft is -1.
    /// </summary>
    public static bool CheckValid(CRMCampaignData campaign) =>
        campaign is { IsReviveOffer: false, IsPurchased: false }
        && (!campaign.WasShown || (campaign.MinutesLeft < 0 && CheckRepeatValid(campaign)));

    /// <summary>A repeat that is allowed opens a new window.</summary>
    public static bool CheckRepeatValid(CRMCampaignData campaign)
    {
        if (campaign.Noted(Shows) is not { } shows)
            return true;
        // A null or empty condition list forbids repeats. Hours are whole: 119 minutes count as 1,
        // so AFTER_HOURS 2 still holds back.
        var isAllowed =
            campaign.campaignRepeatTimes >= shows
            && campaign.campaignRepeatCondition is [_, ..] conditions
            && conditions.TrueForAll(condition => !HoldsBack(campaign, condition));
        if (isAllowed)
            campaign.Note(FirstShown, Now);
        return isAllowed;
    }

    public static void UpdateTriggerValue(CRMCampaignData campaign)
    {
        campaign.Note(LastShown, Now);
        campaign.Note(LastLogin, Profile.loginCount);
        campaign.Note(LastStages, StagesStarted);
        campaign.Note(LastLevel, Profile.level);
        // Only the first show starts the window, so reopening does not prolong it. This has to
        // precede the count below, which makes Shows non-null.
        if (campaign.Noted(Shows) is null)
            campaign.Note(FirstShown, Now);
        // The sum binds before "??": null gives 1, and 3 gives 4.
        campaign.Note(Shows, campaign.Noted(Shows) + 1 ?? 1);
        SaveCRMLocalData();
    }

    public bool CheckRepopup(CRMCampaignData campaign) =>
        campaign is { IsRunning: true, campaignRepopupMainMenu: true } && !queuePopupShow.Exists(campaign.IsSame);

    /// <summary>A figure that was never noted compares as false, and so holds nothing back.</summary>
    private static bool HoldsBack(CRMCampaignData campaign, CRMCampaignRepeatCondition condition) =>
        condition.condition_type switch
        {
            CRMRepeatConditionType.AFTER_HOURS => (Now - campaign.Noted(LastShown)) / 60 < condition.condition_value,
            CRMRepeatConditionType.AFTER_SESSION => Profile.loginCount - campaign.Noted(LastLogin)
                < condition.condition_value,
            CRMRepeatConditionType.AFTER_STAGES => StagesStarted - campaign.Noted(LastStages)
                < condition.condition_value,
            // This one is an upper bound.
            CRMRepeatConditionType.AFTER_ACCOUNT_LEVEL => Profile.level - campaign.Noted(LastLevel)
                > condition.condition_value,
            _ => false,
        };
}
