using static kwb.Data.GameFeatureUnlock;
using static kwb.Tutorials.TutorialStep;

namespace kwb.Tutorials;

/// <summary>The guides that walk the player through a feature after its announcement.</summary>
public static class FeatureGuides
{
    /// <summary>One link of a guide. It calls the action that it is given to go on.</summary>
    private delegate void Link(Action next);

    /// <summary>Runs the feature's guide, if it has one, and then calls back.</summary>
    public static void Run(GameFeatureUnlock feature, Action? done)
    {
        if (LinksOf(feature) is not { Length: > 0 } links)
        {
            done?.Invoke();
            return;
        }
        Chain(links)(() =>
        {
            TutorialManager.Instance.HideTutorial();
            done?.Invoke();
        });
    }

    private static Link[] LinksOf(GameFeatureUnlock feature) =>
        feature switch
        {
            UNLOCK_EVOLVE =>
            [
                Step(TargetEvolveTab),
                Funnel("tut_research_c3_w1"),
                Step(TargetEvolveItem),
                Step(TargetEvolveItemUnlock),
                Funnel("tut_unlock_research_c3_w1"),
                MarkShown(feature),
            ],
            UNLOCK_SHOP =>
            [
                Step(TargetShopTab),
                Funnel("tut_shop_c2_w1"),
                Step(TargetShopCrate),
                Funnel("tut_gacha_c2_w1"),
                MarkShown(feature),
            ],
            UNLOCK_EQUIPMENT =>
            [
                Step(TargetEquipmentTab),
                Step(TargetEquipmentEquipment),
                If(
                    () => EquipmentDataHelper.listBasicItems.Exists(item => item.equipmentType == EquipmentType.Weapon),
                    Step(TargetFirstEquipment),
                    Step(TargetEquipmentEquip)
                ),
            ],
            UNLOCK_SERVERLAUNCH => [Step(TargetServerLaunchChallengeButton), Step(TargetServerLaunchChallengeReward)],
            UNLOCK_PATROL => [Step(TargetPatrol), Pause(0.2f), Step(TargetPatrolClaim)],
            UNLOCK_DAILYEVENT => [Step(TargetModeChallenge), Pause(0.3f), Step(TargetModeDailyEvent)],
            UNLOCK_BUILDING_SHOP => [Step(TargetShopTab), Step(TargetShopBuilding), Step(TargetShopBuildingCrate)],
            UNLOCK_BUILDING_EQUIPMENT =>
            [
                Step(TargetEquipmentTab),
                Funnel("tut_collection_c2_w1"),
                Step(TargetFirstEquipmentBuilding),
                If(
                    () => Lobby.buildingInfoPopup.upgradeBuildingBtn.Node.IsActive,
                    Step(TargetEquipmentEquipBuilding),
                    Funnel("tut_building_lvlup_c2_w1")
                ),
                MarkShown(feature),
            ],
            UNLOCK_MOUNT =>
            [
                Step(TargetEquipmentTab),
                Report("TutorialMount2"),
                Step(TargetMountButton),
                Report("TutorialMount3"),
            ],
            UNLOCK_SIDEKICK => [Step(TargetEquipmentTab), Step(TutorialSidekick1)],
            UNLOCK_HIDDEN_TREASURE =>
            [
                Step(HiddenTreasure1),
                Step(HiddenTreasure2),
                Step(HiddenTreasure3),
                Report(nameof(HiddenTreasure3)),
            ],
            _ => [],
        };

    private static Link Chain(Link[] links) => links.Aggregate((first, second) => next => first(() => second(next)));

    private static Link Step(TutorialStep step) => next => TutorialManager.Instance.OnTutorialStep(step, next);

    private static Link Pause(float seconds) => next => TutorialManager.Instance.StartDelayMethod(seconds, next);

    private static Link If(Func<bool> holds, params Link[] links) =>
        next =>
        {
            if (holds())
                Chain(links)(next);
            else
                next();
        };

    private static Link Do(Action action) => next => (action + next)();

    private static Link Funnel(string name) => Do(() => HalvoTracking.Instance.Track_Funnel_Custom(name));

    private static Link Report(string name) => Do(() => HalvoTracking.Instance.Track_Client_Tutorial(name));

    private static Link MarkShown(GameFeatureUnlock feature) =>
        Do(() => GameDataManager.UnlockAndShowedFeature(feature));
}
