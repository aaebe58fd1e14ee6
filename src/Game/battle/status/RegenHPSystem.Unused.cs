/*
 * Fills and empties the list that RegenHP heals, each unit once, so no round heals it twice.
 */
namespace kwb;

public partial class RegenHPSystem
{
    public static RegenHPSystem SharedInstance => Scene.Sole<RegenHPSystem>()!;

    public void AdddRegen(Health health)
    {
        if (!affectList.Contains(health))
            affectList.Add(health);
    }

    public void RemoveAll() => affectList.Clear();
}
