using static kwb.Data.GameFeatureUnlock;
using static kwb.Tutorials.TutorialStep;

namespace kwb.Tutorials;

/// <summary>The guides that walk the player through a feature after its announcement.</summary>
public static class FeatureGuides
{
    /// <summary>One link of a guide. It calls the action that it is given to go on.</summary>
    internal delegate void Link(Action next);

    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>
    /// What the guide teaches has been done, though the game was closed before that could be noted. The server grants what
    /// the other guides spend, so that is gone only if it has been spent.
    /// </summary>
    public static bool IsDone(GameFeatureUnlock feature) =>
        feature == UNLOCK_EVOLVE ? TalentHelper.Level > 0 : !CanBeFollowed(feature);

    /// <summary>What the guide teaches has yet to be done, and the player can pay for it.</summary>
    public static bool CanBeFollowed(GameFeatureUnlock feature) =>
        feature switch
        {
            UNLOCK_EVOLVE => TalentHelper.Level == 0
                && TalentHelper.Ladder is [var first, ..]
                && first.cost <= Profile.gold,
            UNLOCK_SHOP => Profile.building_silverKey > 0,
            UNLOCK_BUILDING_EQUIPMENT => BuildingConfigs.OwnedItems(EquipmentType.Addon_tower).FirstOrDefault()
                is { currentLevel: 1 } tower
                && ItemBuildingRow.CanLevelUp(tower),
            _ => true,
        };

    /// <summary>Runs the feature's guide, if it has one, and then calls back.</summary>
    public static void Run(GameFeatureUnlock feature, Action? done) => Run(LinksOf(feature), done);

    internal static void Run(Link[] links, Action? done)
    {
        if (links is [])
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
            _ => [],
        };

    private static Link Chain(Link[] links) => links.Aggregate((first, second) => next => first(() => second(next)));

    internal static Link Step(TutorialStep step) => next => TutorialManager.Instance.OnTutorialStep(step, next);

    internal static Link If(Func<bool> holds, params Link[] links) =>
        next =>
        {
            if (holds())
                Chain(links)(next);
            else
                next();
        };

    internal static Link Do(Action action) => next => (action + next)();

    private static Link Funnel(string name) => Do(() => HalvoTracking.Instance.Track_Funnel_Custom(name));

    private static Link MarkShown(GameFeatureUnlock feature) =>
        Do(() => GameDataManager.UnlockAndShowedFeature(feature));
}
