namespace Duskmere.Playtest;

/// <summary>The town by day and by night.</summary>
internal static class MapSamples
{
    [Sample("BattleDay")]
    private static void Day(DrivenGame game)
    {
        game.StartBattle();
        game.BuildPlot<BuildingTower>();
        game.BuildPlot<BuildingDojo>();
    }

    [Sample("BattleNight")]
    private static void Night(DrivenGame game)
    {
        Day(game);
        game.BuildPlot<BuildingTower>();
        game.Hero.Position = new Vector2(-2, 13);
        game.StartNight();
        game.RunFor(8);
    }
}
