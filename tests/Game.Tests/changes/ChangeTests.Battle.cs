using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal TownModReroll()
    {
        StartEmptyTown();
        Battle.levelUpUI.OnLevelUp();
        RunFor(3);
        return new(
            "consume",
            () => Battle.levelUpUI.rerollGemBtn,
            player => player.Wallet[Currency.Gem],
            -Battle.levelUpUI.GemCost
        );
    }

    private Deal WaveRetry()
    {
        Server.EditNewPlayers(player => player.Wallet[Currency.ReviveToken] = 0);
        StartQuietNight();
        var offer = UIUtils.SharedInstance.GetPopup<RevivalUI>(show: true);
        return new("revive", () => offer.gemRevivalBtn, player => player.Wallet[Currency.Gem], -80);
    }
}
