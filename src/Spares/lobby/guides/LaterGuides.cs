/*
 * Maps a feature to the chain of links that guides a player through it, and has FeatureGuides run
 * that chain. Links are steps on a target, pauses, tracking reports, or steps that hang on a
 * condition. A feature without a case here gets an empty chain.
 */
using static kwb.Data.GameFeatureUnlock;
using static kwb.Tutorials.FeatureGuides;
using static kwb.Tutorials.TutorialStep;

namespace kwb.Tutorials;

/// <summary>The guides of features that are no longer announced, since players find these by themselves.</summary>
public static class LaterGuides
{
    /// <inheritdoc cref="FeatureGuides.Run(GameFeatureUnlock, Action?)"/>
    public static void Run(GameFeatureUnlock feature, Action? done) => FeatureGuides.Run(LinksOf(feature), done);

    /// <summary>
    /// The links stand in the order in which the player meets them. The weapon condition is a
    /// lambda, so building the array does not evaluate it.
    /// </summary>
    private static Link[] LinksOf(GameFeatureUnlock feature) =>
        feature switch
        {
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

    /// <summary>
    /// A link receives the rest of the chain as next and must see that it gets called, or the guide
    /// would stop there; this one calls it after the delay.
    /// </summary>
    private static Link Pause(float seconds) => next => TutorialManager.Instance.StartDelayMethod(seconds, next);

    /// <summary>
    /// The name is sent to tracking as it stands, so renaming HiddenTreasure3, which is passed by
    /// nameof, would change what is reported.
    /// </summary>
    private static Link Report(string name) => Do(() => HalvoTracking.Instance.Track_Client_Tutorial(name));
}
