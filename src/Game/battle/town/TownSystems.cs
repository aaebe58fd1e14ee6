namespace kwb;

// TODO(battle/town): a stand-in.
public static class TownSystems
{
    public static void Build(Node systems) => systems.With(new IG_Battle_Bonus());
}
