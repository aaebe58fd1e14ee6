/*
 * Hooks three companion features into the lobby and tells whether any has news. SetUp registers a
 * refresh for each feature under its unlock key, then gives the loadout watch pairs of a text that
 * describes what is in use and a rebind to go with it. The news properties check the unlock first,
 * so a locked feature reports none.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

/// <summary>How the side-kicks, the mounts and the tech parts join the lobby.</summary>
public static class CompanionDoors
{
    public static bool HaveNews => SideKicksHaveNews || MountsHaveNews || TechPartsHaveNews;
    public static bool SideKicksHaveNews => GameDataHelper.isUnlocked(UNLOCK_SIDEKICK) && OwnedSideKicks.HasNews;
    public static bool MountsHaveNews => GameDataHelper.isUnlocked(UNLOCK_MOUNT) && Mounts.HasNews;
    public static bool TechPartsHaveNews => GameDataHelper.isUnlocked(UNLOCK_TECHPART) && TechParts.HasNews;

    private static MountsManager Mounts => MountsManager.ShareInstance;

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        lobby.KeepFresh(lobby.OnCheckSideKick, UNLOCK_SIDEKICK);
        lobby.KeepFresh(
            () => Mounts.RefreshData(lobby, lobby.bottomTabGroup.UpdateNotificationEquipmentBottom),
            UNLOCK_MOUNT
        );
        lobby.KeepFresh(TechParts.FetchCatalogue, UNLOCK_TECHPART);
        // Levels of unslotted side-kicks are divided as whole numbers, so the text changes only
        // when one completes a collection step; a slotted one changes it with each level.
        lobby.loadoutWatch.Add(DescribeSideKicks, SideKickManager.Rebind);
        lobby.loadoutWatch.Add(DescribeMounts, () => MountController.ShareInstance.Rebind());
        // Empty places stay in the text as blank pairs, so moving a part to another place changes
        // it even when the same parts are worn.
        lobby.loadoutWatch.Add(
            () => string.Join(',', TechParts.Worn.Select(part => (part?.itemID, part?.current_rarity))),
            () => LoadoutInitializer.Instance.Rebind()
        );
    }

    /// <summary>One without a slot counts by the passives that work from the collection.</summary>
    private static string DescribeSideKicks() =>
        string.Join(
            ',',
            OwnedSideKicks
                .State.SideKicks.Select(owned => (owned.SideKickid, owned.level / SideKickManager.CollectionLevelStep))
                .Where(passives => passives.Item2 > 0)
                .Concat(OwnedSideKicks.Slots.Select(id => (id, OwnedSideKicks.LevelOf(id))))
        );

    /// <summary>One that is not ridden counts by the runes that it gives to all.</summary>
    private static string DescribeMounts() =>
        Mounts.GetMountEquipedConfig() is { } ridden
            ? $"{(ridden.id, ridden.GetLevel(), ridden.GetEvolveLevel(), Mounts.applied_global_stats.Count)}"
            : "";
}
