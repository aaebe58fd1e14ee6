namespace kwb;

// TODO(battle/hero): a stand-in.
public class ShieldBlackHole : Component;
