namespace Duskmere.Playtest;

/// <summary>The town by day and by night.</summary>
static class MapSamples
{
    [Sample("BattleDay")]
    static void Day(DrivenGame game)
    {
        game.StartBattle();
        game.BuildPlot<BuildingTower>();
        game.BuildPlot<BuildingDojo>();
    }

    [Sample("BattleNight")]
    static void Night(DrivenGame game)
    {
        Day(game);
        game.BuildPlot<BuildingTower>();
        game.Hero.Position = new Vector2(-2, 13);
        game.StartNight();
        game.RunFor(8);
    }
}
