namespace kwb;

// TODO(battle/screens): a stand-in.
public class BattleGemController : SingletonMono<BattleGemController>
{
    public void UseGemOnWinWave(Action callback) => callback();
}
