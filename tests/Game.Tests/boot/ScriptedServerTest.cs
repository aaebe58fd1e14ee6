namespace Duskmere.Game.Tests;

/// <summary>The game's managers, unbooted, with every request answered by <see cref="Answer"/>.</summary>
public abstract class ScriptedServerTest : DrivenGame
{
    protected ScriptedServerTest()
    {
        Prepare();
        GameDataManager.TestURL = "http://127.0.0.1:1";
        Http.Intercept = call => Answer(call);
    }

    protected Func<HttpCall, HttpAnswer> Answer { get; set; } = _ => new HttpAnswer(200, """{"data":{}}""");
}
