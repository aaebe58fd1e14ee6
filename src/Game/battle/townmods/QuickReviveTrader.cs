namespace kwb;

// TODO(battle/townmods): a stand-in.
public class QuickReviveTrader : Trader
{
    public static int active_quickrevive_trader;
}
