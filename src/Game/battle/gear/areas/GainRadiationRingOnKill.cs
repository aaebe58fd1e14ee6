/*
 * Makes its rings once in Init and then only reuses them: a kill that passes the roll takes the
 * first inactive ring and lays it where the enemy is.
 */
namespace kwb.Equipment;

/// <summary>Half of the hero's kills leave a radiation ring, while one is free.</summary>
public class GainRadiationRingOnKill : GroundRingRune
{
    public int maxInstances = 3;

    private readonly List<MolotovBurn> prefabRingInstances = [];

    protected override void Init()
    {
        WhenHeroKills(OnKill);
        for (var i = 0; i < maxInstances; i++)
            prefabRingInstances.Add(NewRing());
    }

    private void OnKill(AIComponent enemy)
    {
        if (Chance.Roll(0.5f))
            GenerateRadiationRing(enemy);
    }

    private void GenerateRadiationRing(AIComponent enemy)
    {
        // NewRing hides what it makes, so all rings start out free. If none is, the kill leaves
        // nothing and no lying ring is moved.
        if (prefabRingInstances.Find(static ring => !ring.Node.IsActive) is { } free)
            Lay(free, enemy.Position);
    }
}
