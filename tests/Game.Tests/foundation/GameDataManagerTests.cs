/*
 * Covers the static login data store: how a reload merges into it, how a building finds its
 * design, and how the energy countdown ticks. The login data is shared static state, so the first
 * two tests fill in what they read. The countdown belongs to an instance that the test places, and
 * it moves on only while the test runs the clock.
 */
namespace Duskmere.Game.Tests;

public class GameDataManagerTests : EngineTest
{
    [Fact]
    public void AReloadedProfileKeepsTheSessionTokenAndRebuildsTheItemIndex()
    {
        GameDataManager.UpdateLoginData(
            new()
            {
                data = WireJson.Blank<LoginData>(it =>
                {
                    it.token = "session";
                    it.level = 4;
                }),
            }
        );
        Assert.False(GameDataManager.isFeatureUnlocked(GameFeatureUnlock.UNLOCK_SHOP));

        // The reload takes level 5, the unlocked shop and the belt from the answer, but not its
        // token. levelPlayer stays at the 4 of the first login.
        GameDataManager.ReloadLoginData(
            WireJson.Read<LoginData>(
                """
                {"jwt_token":"other","level":5,"game_feature_list":[{"feature_name":"UNLOCK_SHOP","status":2}],
                 "equipment":{"slots":{"belt":"b"},"items":[{"_id":"b","item_type":"Belt","level":7}]}}
                """
            )
        );
        // A blank answer must leave the earlier values standing.
        GameDataManager.ReloadLoginData(WireJson.Blank<LoginDataResponse>());

        Assert.Equal(
            ("session", 5, 4),
            (GameDataManager.LoginData.token, GameDataManager.LoginData.level, PlayerDataPrefabs.levelPlayer)
        );
        Assert.True(GameDataManager.isFeatureUnlocked(GameFeatureUnlock.UNLOCK_SHOP));
        Assert.Equal(7, EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Belt));
    }

    [Fact]
    public void ABuildingFindsTheDesignOfItsOwnRoleInThePackagedTables()
    {
        GameDataManager.LoadItemInfoData();
        // These six designs share one type, so type alone cannot tell them apart; the loaded
        // tables have to lead to 2401001.
        GameDataManager.LoginData.equipmentDataResponse = new()
        {
            designs =
            [
                .. Enumerable
                    .Range(2401000, 6)
                    .Select(id => new DesignData { id = id, type = EquipmentType.Addon_tower }),
            ],
        };

        var arrowTower = WireJson.Blank<EquipmentData>(it =>
        {
            it.equipmentId = 3100009;
            it.equipmentType = EquipmentType.Addon_tower;
        });

        Assert.Equal(2401001, GameDataManager.GetDesignData(arrowTower)?.id);
    }

    [Fact]
    public void TheEnergyCountdownRunsWhilePausedRestartsAndStopsBelowZero()
    {
        var store = Place(new GameDataManager());
        Clock.Scale = 0;
        store.CountEnergy(9);
        RunFor(0.5f);

        // This count replaces the one begun at 9. Its first tick comes after a second, so 1.7
        // seconds leave 1.
        store.CountEnergy(2);
        RunFor(1.7f);
        Assert.Equal(1, store.currentTimeCount);

        RunFor(5);
        Assert.Equal(-1, store.currentTimeCount);
    }
}
