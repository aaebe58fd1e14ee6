/*
 * Takes requests for a shield effect and draws nothing.
 */
namespace kwb;

// TODO(battle/town): a stand-in.
public static class NanoShieldSkill
{
    public static void ShowShieldEffect(Node parent, Vector2 position, Vector2 scale, float lifetime) { }
}
