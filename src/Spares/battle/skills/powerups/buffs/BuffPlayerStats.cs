/*
 * Applies a list of stat changes to the hero and reverses them with a factor of -1, counting only
 * what AddStack applied, so RemoveStacks leaves plain ApplyBuff calls in place.
 */
namespace kwb;

/// <summary>Stat bonuses that a template wires to the hero's events.</summary>
public class BuffPlayerStats : Component
{
    public StatChange[] statChanges = [];

    private int _stacks;

    public void ApplyBuff() => Array.ForEach(statChanges, change => Battlefield.Hero.AddBonus(change));

    public void RemoveBuff() => Array.ForEach(statChanges, change => Battlefield.Hero.AddBonus(change, -1));

    public void AddStack()
    {
        _stacks++;
        ApplyBuff();
    }

    public void RemoveStacks()
    {
        for (; _stacks > 0; _stacks--)
            RemoveBuff();
    }
}
