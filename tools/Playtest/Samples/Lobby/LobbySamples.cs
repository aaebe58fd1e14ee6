/*
 * Each sample starts a battle and then brings up one lobby screen. Some go the player's way,
 * through Open, which taps a home button by name; others call the panel or popup directly with the
 * data it should show. A few continue from another sample, as Guide does from NewFeature, so a
 * change to the earlier one moves the later one too. RunFor advances the game between steps or
 * after the last one.
 */
namespace Duskmere.Playtest;

/// <summary>The lobby's screens, a chapter or two into the game.</summary>
internal static class LobbySamples
{
    [Sample("Lobby/Home")]
    private static void Home(DrivenGame game) => game.StartBattle(DrivenGame.SecondStage + 1);

    [Sample("Lobby/Iris", Settle = 0.4f)]
    private static void Iris(DrivenGame game)
    {
        Home(game);
        // No RunFor follows, so the only timing given for this transition is the attribute's
        // Settle of 0.4.
        UIController.Instance.screenTransitionPanel.ZoomIn();
    }

    [Sample("Lobby/WorldMap")]
    private static void WorldMap(DrivenGame game) => Open(game, "chestBtn");

    [Sample("Lobby/ChestContents")]
    private static void ChestContents(DrivenGame game)
    {
        WorldMap(game);
        // Presses the last chest row of the current item. It relies on WorldMap having opened the
        // panel: without a current item, or with an empty list, this line throws.
        game.Lobby.worldMapPanel.CurrentItem()!.listChestRewardItem[^1].ClickChestRow();
    }

    [Sample("Lobby/ChapterUp")]
    private static void ChapterUp(DrivenGame game)
    {
        game.StartBattle(DrivenGame.SecondStage + 1);
        // Stores the same stage number as the battle was started with, and does so before the map
        // panel is asked to show the chest reward.
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, DrivenGame.SecondStage + 1);
        game.Lobby.worldMapPanel.SetUIChestReward(true);
        game.RunFor(4);
    }

    [Sample("Lobby/Chapters")]
    private static void Chapters(DrivenGame game) => Open(game, "stageBtn");

    [Sample("Lobby/Travel")]
    private static void Travel(DrivenGame game)
    {
        game.StartBattle();
        // Picks the first stage of the list by calling the stage screen itself, with no tap on the
        // home button.
        game.Lobby.StageUI.Choose(GameDataManager.stages.listStages[0]);
    }

    [Sample("Lobby/Bag")]
    private static void Bag(DrivenGame game)
    {
        Open(game, "myBagBtn");
        // Taps at the item's position rather than by name, so the popup must already be open, and
        // the bag must hold at least one item.
        game.Tap(game.Lobby.myBagPopup.items[0].Position);
    }

    [Sample("Lobby/Rewards")]
    private static void Rewards(DrivenGame game)
    {
        game.StartBattle();
        // The entries differ in which fields they fill: plain currencies give only a value, the
        // key adds a rarity, and fragments and equipment add an item id. The equipment entry
        // leaves its value at the default.
        game.Lobby.showRewardItemsPanel.SetData(
            [
                new() { type = ResourceType.Gold, value = 12345 },
                new() { type = ResourceType.Gem, value = 50 },
                new()
                {
                    type = ResourceType.BuildingKey,
                    currentRarity = Rarity.Better,
                    value = 2,
                },
                new()
                {
                    type = ResourceType.Fragment,
                    itemId = ItemIds.FirstBuilding,
                    currentRarity = Rarity.Normal,
                    value = 5,
                },
                new()
                {
                    type = ResourceType.Equipment,
                    itemId = ItemIds.FirstBuilding,
                    itemType = EquipmentType.Addon_tower,
                    currentRarity = Rarity.Epic_1,
                },
                new() { type = ResourceType.Energy, value = 5 },
            ],
            "sample"
        );
        game.RunFor(1);
    }

    [Sample("Lobby/NewChapter")]
    private static void NewChapter(DrivenGame game)
    {
        // The longest card, that of the chapter which brings the seasons, between two of them.
        game.StartBattle(StageIds.OfChapter(12));
        // Cleared before the check, so that the chapter's card is made up while no season's data
        // is loaded.
        GameDataManager.Instance.initDataLiveOps = null;
        game.Lobby.newFeaturePopup.CheckUnlockNewStage();
        game.RunFor(2);
    }

    [Sample("Lobby/NewFeature")]
    private static void NewFeature(DrivenGame game)
    {
        game.StartBattle();
        game.Lobby.newFeaturePopup.ShowFeatureUnlock(GameFeatureUnlock.UNLOCK_SHOP);
        game.RunFor(2);
    }

    [Sample("Lobby/NewSkill")]
    private static void NewSkill(DrivenGame game)
    {
        game.StartBattle();
        game.Lobby.newFeaturePopup.UnlockNewSkill(SkillId.Pineapple);
        game.RunFor(2);
    }

    [Sample("Lobby/Guide")]
    private static void Guide(DrivenGame game)
    {
        NewFeature(game);
        // NewFeature has already run the game for two seconds, so the unlock card is up when this
        // tap moves on from it.
        game.Tap("TapAnywhere");
        game.RunFor(2);
    }

    /// <summary>
    /// The button is given as a string, so the compiler will not notice if its name changes. The
    /// second at the end lets the game run on after the tap, before callers such as Bag go on.
    /// </summary>
    private static void Open(DrivenGame game, string button)
    {
        game.StartBattle();
        game.Tap(button);
        game.RunFor(1);
    }
}
