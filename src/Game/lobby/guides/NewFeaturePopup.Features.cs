/*
 * Announces a newly opened feature, then leads into its guide. ShowFeatureUnlock opens the popup,
 * and LookOf and TextKeyOf supply the picture, the control and the text. Introduce does what else
 * belongs to the feature, and Reveal plays the announcement. The guide waits in closeCallback, and
 * the caller's own callback comes after it. Being announced is noted here for some features and by
 * the guide for others, as MarkAsAnnounced decides.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

// How each feature is announced.
public sealed partial class NewFeaturePopup
{
    /// <summary>
    /// The title is the same for each feature; the picture and the text tell them apart.
    /// </summary>
    private const string NewFeatureTitle = "MENU_EQUIP_NEW_FEATURE";

    public void ShowFeatureUnlock(string gameFeature, Action? closeCB = null)
    {
        // Enum.TryParse also accepts numbers, so "999" would parse into a value that has no name.
        // The range check rejects such values, and UNLOCK_COUNT itself. For a rejected name
        // nothing opens and closeCB is not called.
        if (Enum.TryParse(gameFeature, out GameFeatureUnlock feature) && feature is >= 0 and < UNLOCK_COUNT)
            ShowFeatureUnlock(feature, closeCB);
    }

    /// <summary>Announces the feature, runs its guide and calls back. Ignored while another announcement is up.</summary>
    public void ShowFeatureUnlock(GameFeatureUnlock gameFeature, Action? closeCB = null)
    {
        // The request is dropped, not queued, and its closeCB is not called.
        if (active)
            return;
        // Wraps the caller's callback so that the guide runs first. FeatureGuides.Run calls it
        // directly for a feature without a guide.
        closeCallback = () => FeatureGuides.Run(gameFeature, closeCB);
        TutorialManager.Instance.isSkipTutorialStep = false;
        Open(NewFeatureTitle);
        currentFeatureUnlock = $"{gameFeature}";
        Tracking.Track_Client_Popup(currentFeatureUnlock, "open", "", "");
        // The pattern does not match null, so a feature that LookOf does not know opens with the
        // title alone: it is not introduced, described or marked.
        if (LookOf(gameFeature) is var (picture, control))
        {
            // Has to come before the control's position is read. For UNLOCK_SHOP it brings up the
            // tab bar that holds the control.
            Introduce(gameFeature);
            Describe(picture, TextKeyOf(gameFeature));
            targetMove = control.Box.ScreenBounds.Center;
            MarkAsAnnounced(gameFeature);
        }
        Run(Reveal());
    }

    /// <summary>
    /// UNLOCK_EVOLVE, UNLOCK_SHOP and UNLOCK_BUILDING_EQUIPMENT have chains in FeatureGuides that
    /// end by marking the feature. A feature given such a chain belongs in this exclusion too, or a
    /// guide that is cut short would already count as shown.
    /// </summary>
    public static void MarkAsAnnounced(GameFeatureUnlock feature)
    {
        // These are marked by their guides, so that one that is cut short runs again.
        if (feature is not (UNLOCK_EVOLVE or UNLOCK_SHOP or UNLOCK_BUILDING_EQUIPMENT or UNLOCK_SERVERLAUNCH))
            GameDataManager.UnlockAndShowedFeature(feature);
    }

    /// <summary>
    /// The default key is built from the enum's name: UNLOCK_PATROL gives FEATURE_UNLOCK_PATROL.
    /// Renaming a member therefore changes the text that is looked up.
    /// </summary>
    private static string TextKeyOf(GameFeatureUnlock feature) =>
        feature switch
        {
            UNLOCK_BUILDING_EQUIPMENT => "GLOBAL_BUILDING_EQUIPMENT_UNLOCK",
            UNLOCK_MOUNT => "MENU_FEATURE_UNLOCK_MOUNT",
            _ => $"FEATURE_{feature}",
        };

    /// <summary>
    /// The feature's picture, and the control that opens it. A new feature needs a line here, and a text, only if
    /// <see cref="TutorialManager"/> has it announced.
    /// </summary>
    private static (string Picture, Button Control)? LookOf(GameFeatureUnlock feature)
    {
        var home = Lobby.mainGameUI;
        // Several features may share a control, as the shop tab serves three. The control is
        // looked up on each call, so the lobby has to exist by then.
        return feature switch
        {
            UNLOCK_SHOP or UNLOCK_DAILYSHOP or UNLOCK_BUILDING_SHOP => ("Lobby/Shop", Tab(BottomTabGroup.Shop)),
            UNLOCK_BUILDING_EQUIPMENT => ("Lobby/Buildings", Tab(BottomTabGroup.Buildings)),
            UNLOCK_EQUIPMENT => ("Icons/Sword", Tab(BottomTabGroup.Buildings)),
            UNLOCK_TECHPART => ("Icons/Gear", Tab(BottomTabGroup.Buildings)),
            UNLOCK_SIDEKICK => (Theme.IconOf(ResourceType.Sidekick), Tab(BottomTabGroup.Buildings)),
            UNLOCK_MOUNT => (Theme.IconOf(ResourceType.MountCurrency), Tab(BottomTabGroup.Buildings)),
            UNLOCK_TRIALS or UNLOCK_DAILYEVENT or UNLOCK_DAILYCHALLENGE or UNLOCK_METEOR or UNLOCK_HIDDEN_TREASURE => (
                "Icons/Trophy",
                Tab(BottomTabGroup.Modes)
            ),
            UNLOCK_EVOLVE => ("Lobby/Talents", Tab(BottomTabGroup.Talents)),
            UNLOCK_FIRST_TIME_REWARD => ("Icons/Gift", home.rewardBtn),
            UNLOCK_MONTHLYCARDSOON or UNLOCK_MONTHLYCARD => ("Icons/Calendar", home.vipBtn),
            UNLOCK_SERVERLAUNCH => ("Icons/Trophy", home.serverLaunchChallengeBtn),
            UNLOCK_ROOKIEGIFT => ("Icons/Gift", home.rookieGiftBtn),
            UNLOCK_PATROL or UNLOCK_QUICKEARNING => ("Icons/Clock", home.patrolBtn),
            UNLOCK_PIGGYBANK => (Theme.IconOf(ResourceType.Gem), home.piggyBankBtn),
            UNLOCK_GROWFUND => (Theme.IconOf(ResourceType.Gold), home.growFundBtn),
            UNLOCK_DAILYMISSIONS => ("Icons/Scroll", home.missionBtn),
            UNLOCK_DAILYREWARDS => ("Icons/Calendar", home.dailiesBtn),
            UNLOCK_DAILYDISCOUNT => ("Icons/Gift", home.dailyDiscountBtn),
            _ => null,
        };

        // Takes an index from BottomTabGroup and returns the tab's inner button, whose place on
        // screen becomes targetMove.
        static Button Tab(int index) => Lobby.bottomTabGroup.GetBottomTabByIndex(index)._button;
    }

    /// <summary>What else happens when a feature opens.</summary>
    private static void Introduce(GameFeatureUnlock feature)
    {
        var stageId = GameDataManager.LoginData.dataStage.idStageCurrent;
        // Features without a case need nothing beyond the announcement. Most cases report the
        // unlocking, each with its own name and stage values.
        switch (feature)
        {
            case UNLOCK_SHOP:
                Lobby.bottomTabGroup.Show();
                break;
            case UNLOCK_SERVERLAUNCH:
                NotificationScript.Instance.SetNotificationServerLaunchChallenge12AM();
                break;
            case UNLOCK_TECHPART:
                Tracking.Track_Client_Unlock_Meta("gadget", -1, -1);
                break;
            case UNLOCK_METEOR:
                // The last value is the stage's numericalOrder here, whereas the sidekick and the
                // hidden treasure send its chapter.
                Tracking.Track_Client_Unlock_Meta(
                    "meteor fall",
                    stageId,
                    TitleScreenController.numericalOrder(stageId)
                );
                break;
            case UNLOCK_SIDEKICK:
                Tracking.Track_Client_Unlock_Meta("sidekick", stageId, StageIds.ChapterOf(stageId));
                break;
            case UNLOCK_HIDDEN_TREASURE:
                Tracking.Track_Client_Unlock_Meta("hidden_treasure", stageId, StageIds.ChapterOf(stageId));
                break;
            case UNLOCK_MOUNT:
                // Reports the stage of the selected map, not the profile's current stage that the
                // cases above use, so the two numbers need not agree.
                Tracking.Track_Client_Unlock_Meta("mount", SelectedMap.Stage.stageID, 0);
                Tracking.Track_Client_Tutorial("TutorialMount1");
                break;
        }
    }
}
