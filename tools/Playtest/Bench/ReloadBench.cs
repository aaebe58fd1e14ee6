namespace Duskmere.Playtest;

/// <summary>Looks for leaks: the live heap after many reloads of a stage, each with some fighting, over that after two.</summary>
internal static class ReloadBench
{
    private const int Reloads = 20;

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        HeaviestNight.Begin(game);
        long afterTwo = 0;
        for (int reload = 1; reload <= Reloads; reload++)
        {
            game.RunFor(5);
            ControlMoveScene.MoveToBattle();
            game.RunFrames(2);
            game.AwaitFirstDay();
            game.Requests.Clear();
            if (reload == 2)
                afterTwo = GC.GetTotalMemory(forceFullCollection: true);
            if (reload < Reloads)
                HeaviestNight.BeginHere(game);
        }
        report["heap_mb"] = afterTwo >> 20;
        report["heap_growth"] = (double)GC.GetTotalMemory(forceFullCollection: true) / afterTwo;
    }
}
