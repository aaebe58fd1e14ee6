/*
 * Puts the hero on a mount by booting one battle, unlocking the mount while it runs, then leaving
 * for a second battle that starts with it. StartRiding needs that order, because the player it
 * edits and the login data exist only after the boot.
 */
namespace Duskmere.Testing;

public partial class DrivenGame
{
    public MountController Mount => MountController.ShareInstance;

    /// <summary>Gives up the battle and waits for the first day of the next one.</summary>
    public void StartNextBattle()
    {
        var last = Battle;
        ControlMoveScene.MoveToTitleScreen();
        // Battle follows the current instance, so the old one is kept to tell when it has really
        // gone.
        RunUntil(() => last.IsDestroyed && Battle is not null);
        AwaitFirstDay();
        Level.on_start_daily_mode_action.Remove(Battle.levelUpUI.DayMode);
    }

    /// <summary>Boots into a quiet night, with the hero on a mount.</summary>
    public void StartRiding(int mountId, int evolution = 0, int stageId = SecondStage)
    {
        StartBattle(stageId, Row(1, delay: 9999), Row(2));
        Server.EditPlayer(player =>
        {
            player.Features[GameFeatureUnlock.UNLOCK_MOUNT] = GameFeatureStatus.UNLOCK_SHOWED;
            player.Mounts.Unlocked[player.Mounts.Ridden = mountId] = new() { Step = evolution };
        });
        // The login data was loaded before the server edit, so the unlocked feature is entered
        // here as well.
        var features = GameDataManager.LoginData.gameFeatureList;
        features.Insert(
            0,
            new()
            {
                featureName = nameof(GameFeatureUnlock.UNLOCK_MOUNT),
                featureStatus = GameFeatureStatus.UNLOCK_SHOWED,
            }
        );
        MountsManager.ShareInstance.RefreshData();
        RunFrames(2);
        StartNextBattle();
        StartNight();
    }
}
