/*
 * Acts as its own trader zone, since traderZone returns the component itself.
 */
namespace kwb;

// TODO(battle/townmods): a stand-in.
public class TradingGroup : Component
{
    public Component traderZone => this;

    public void ActiveTraderZone(bool active) { }
}
