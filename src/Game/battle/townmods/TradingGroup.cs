namespace kwb;

// TODO(battle/townmods): a stand-in.
public class TradingGroup : Component
{
    public void ActiveTraderZone(bool active) { }
}
