namespace kwb.RuneSystem;

// TODO(battle/townmods): a stand-in.
public class Rune : Component
{
    public void Attach(PlayerController player, int level) { }
}
