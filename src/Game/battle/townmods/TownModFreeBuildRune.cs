namespace kwb;

// TODO(battle/townmods): a stand-in.
public class TownModFreeBuildRune
{
    public static bool Active,
        Used;
}
