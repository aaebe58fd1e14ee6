namespace kwb.Equipment;

/// <summary>Adds to the base of stats: the hero's damage against mobs, elites or bosses.</summary>
public class StatBaseOnEnemy : Rune
{
    public StatChange[] statChanges = [];

    protected override void Init() => Add(StatLayer.Base, statChanges);

    // Nothing in the game calls what follows.

    public void RemoveStat() => Add(StatLayer.Base, statChanges, -1);
}
