namespace kwb;

// TODO(battle/townmods): a stand-in.
public static class TownModGlobalDmgPerUpgradeRune
{
    public static int countUpgraded;
}
