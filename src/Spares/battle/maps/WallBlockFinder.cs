namespace kwb;

/// <summary>On a map with two rings of wall, chooses what an enemy heads for: the hero, or the gate in its way.</summary>
public sealed class WallBlockFinder : Component
{
    // The inner ring.
    public Collider? collider_step_final;
    public List<BuildingGate> Gates_Step_Final = [];

    // The outer ring.
    public Collider? collider_step_first;
    public List<BuildingGate> Gate_Step_First = [];

    /// <summary>The nearest standing gate, or the hero when none stands.</summary>
    public static Node GetClosest(Node ai, Node player, List<BuildingGate> gates) =>
        gates
            .Where(gate => gate.Node.IsActive && !gate.health.isDead)
            .MinBy(gate => gate.Position.SquaredDistanceTo(ai.Position))
            ?.Node
        ?? player;

    public Node GetTarget(Node ai, Node player)
    {
        if (!IsInside(player, collider_step_final))
            return IsInside(player, collider_step_first) ? player : GetClosest(ai, player, Gate_Step_First);
        if (IsInside(ai, collider_step_final))
            return player;
        var isThroughOuterRing =
            Gate_Step_First.Count == 0
            || (IsInside(ai, collider_step_first) && Gate_Step_First.Exists(gate => gate.health.isDead));
        return GetClosest(ai, player, isThroughOuterRing ? Gates_Step_Final : Gate_Step_First);
    }

    private static bool IsInside(Node unit, Collider? zone) => zone?.Contains(unit.Position) ?? false;
}
