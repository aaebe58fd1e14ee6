namespace kwb;

// TODO(battle/hero): a stand-in.
public class Factories : SingletonMono<Factories>
{
    public bool IsPoolOnBattle = true;

    public void GotoBattlePhase() { }
}
