using Duskmere.Server;

namespace Duskmere.Playtest;

internal static class EnergySamples
{
    [Sample("Lobby/Energy")]
    private static void Refills(DrivenGame game)
    {
        game.StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Energy] = 3);
        game.Press(game.Lobby.header.addEnergyBtn);
    }

    [Sample("Lobby/EnergySoldOut")]
    private static void SoldOut(DrivenGame game)
    {
        game.StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gem] = 600);
        for (var refill = 0; refill < 3; refill++)
        {
            game.Press(game.Lobby.header.addEnergyBtn);
            game.Press(Scene.Find<EnergyPanel>()!.gemBtn);
        }
        game.Press(game.Lobby.header.addEnergyBtn);
    }
}
