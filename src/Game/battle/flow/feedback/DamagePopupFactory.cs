/*
 * Gives callers the scene's sole instance, which takes a tag, position and text.
 */
namespace kwb;

// TODO(battle/enemies): a stand-in.
public class DamagePopupFactory : Component
{
    public static DamagePopupFactory SharedInstance => Scene.Sole<DamagePopupFactory>()!;

    public void SpawnDamagePopup(string tag, Vector2 position, string text) { }
}
