namespace kwb;

// TODO(battle/enemies): a stand-in.
public class DamagePopupSpawner : Component;
