namespace kwb;

// TODO(battle/screens): a stand-in.
public class BattleGemController : SingletonMono<BattleGemController>
{
    public void AddGemToWaitingList(int gem, Action use_action, Action refund_action, GEM_SOURCE source) { }

    public void UseGemOnWinWave(Action callback) => callback();
}
