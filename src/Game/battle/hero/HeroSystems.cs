namespace kwb;

// TODO(battle/hero): a stand-in.
public static class HeroSystems
{
    public static void Build(Node systems) { }
}
