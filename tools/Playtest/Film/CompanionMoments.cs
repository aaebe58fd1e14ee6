/*
 * Films a companion's upgrade on the training sample: a press, a long hold, then a step to a
 * neighbour.
 */
namespace Duskmere.Playtest;

internal static class CompanionMoments
{
    [Moment("Companions/LevelUp")]
    private static Action LevelUp(DrivenGame game)
    {
        Sample.Named("Companions/Training").Show(game);
        // The count is set on the server and in the client's own state alike, so that both agree.
        game.Server.EditPlayer(player => player.Wallet[Duskmere.Server.Currency.SidekickToken] = 5000);
        OwnedSideKicks.State.token = 5000;
        var training = game.Lobby.sideKickPanel.sideKickUpgradeManager;
        return () =>
        {
            game.Press(training.upgradeBtn);
            // A drag that ends where it began is a hold, here for 1.5.
            game.Drag(training.upgradeBtn.Position, training.upgradeBtn.Position, 1.5f);
            game.Press(training.rightBtn.Node.IsActive ? training.rightBtn : training.leftBtn);
        };
    }
}
