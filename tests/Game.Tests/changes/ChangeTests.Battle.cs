/*
 * Sets up deals made in battle: a reroll, revivals and the card offered on revival. Players are
 * edited before the battle starts, because EditNewPlayers shapes a player who does not exist yet.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal TownModReroll()
    {
        StartEmptyTown();
        Battle.levelUpUI.OnLevelUp();
        RunFor(3);
        // The cost is read now, once the level-up screen has had time to open, and negated because
        // gems are spent.
        return new(
            "consume",
            () => Battle.levelUpUI.rerollGemBtn,
            player => player.Wallet[Currency.Gem],
            -Battle.levelUpUI.GemCost
        );
    }

    private Deal WaveRetry()
    {
        // Without revive tokens the retry has to be paid in gems, 80 of them.
        Server.EditNewPlayers(player => player.Wallet[Currency.ReviveToken] = 0);
        StartQuietNight();
        LoseNight();
        var offer = UIUtils.SharedInstance.GetPopup<RevivalUI>(show: true);
        return new("revive", () => offer.gemRevivalBtn, player => player.Wallet[Currency.Gem], -80);
    }

    private Deal HeroRevive() => InstantRevive(() => Hero.playerHealth, () => Battle.revivePlayerButton);

    private Deal BuildingRevive() =>
        InstantRevive(() => BuildPlot<BuildingTower>().health, () => Battle.reviveBuildingButton);

    /// <summary>
    /// Takes functions because victim and button are looked up when the control is asked for. For a
    /// building, that is also when the tower is built.
    /// </summary>
    private Deal InstantRevive(Func<Health> victim, Func<Button> button)
    {
        Server.EditNewPlayers(player => player.Wallet[Currency.ReviveToken] = 3);
        StartQuietNight();
        // One of the three tokens is spent, so 3 becomes 2.
        return new("revive", Fell, player => player.Wallet[Currency.ReviveToken], -1);

        Button Fell()
        {
            victim().AutoKill();
            return button();
        }
    }

    private Deal CardOfTheRevivePopup()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_MONTHLYCARD);
        MonthlyCards.Fetch(Battle);
        RunFor(1);
        var offer = UIUtils.SharedInstance.GetPopup<RevivalSuperMonthlyCardUI>(show: true);
        return new("monthly_card", () => offer.price.button, player => player.CardEnds.Count);
    }
}
