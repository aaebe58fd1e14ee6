/*
 * Shares a list of enemies and a flag through a scene lookup, repeated on each access.
 */
namespace kwb;

// TODO(battle/enemies): a stand-in.
public class AIController : Component
{
    public static AIController SharedInstance => Scene.Sole<AIController>()!;

    public void KillAll() { }

    public bool playerRepel;
    public List<AIComponent> aiComponents = [];
}
