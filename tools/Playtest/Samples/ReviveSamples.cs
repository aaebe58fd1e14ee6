/*
 * Kills the hero in a quiet night with one free revive already in stock.
 */
namespace Duskmere.Playtest;

internal static class ReviveSamples
{
    [Sample("FreeRevive", Settle = 1.5f)]
    private static void FreeRevive(DrivenGame game)
    {
        game.StartQuietNight();
        game.Battle.playerReviveChecking.free_stack = 1;
        game.Hero.playerHealth.AutoKill();
    }
}
