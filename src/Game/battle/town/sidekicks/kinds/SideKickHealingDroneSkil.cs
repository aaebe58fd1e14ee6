namespace kwb;

/// <summary>Links healing beams to hurt allies: to one, and to as many more as its passive says.</summary>
public sealed class SideKickHealingDroneSkil : SideKickCaster, IHeal
{
    /// <summary>Any further patient is healed without one.</summary>
    private const int BeamCount = 2;

    /// <summary>The hidden beam that the others are copied from.</summary>
    public LightingStrikeLineRender lazeHealForCrew = null!;

    private readonly List<LightingStrikeLineRender> listcrewLineHeal = [];

    /// <summary>The patients of this cast, in the order found.</summary>
    private readonly List<Health> selectedTargets = [];
    private bool canHeal;

    /// <summary>The highest index of a patient that is healed.</summary>
    private float numberConnect;

    private Func<IAI, bool> IsNewPatient =>
        field ??= ally => ally.GetHealth() is { isDamaged: true } patient && !selectedTargets.Contains(patient);

    public override void Initilizer()
    {
        ResetCounters();
        numberConnect = numberAffective;
        CreateLineConnect();
    }

    public void Heal(Health objectHeal, float percentHeal, Node Pos) =>
        Town.Heal(objectHeal, percentHeal, Pos.Position);

    protected override void BeginCast() => canHeal = true;

    protected override void CastStep()
    {
        for (var i = 0; i < selectedTargets.Count && i <= numberConnect; i++)
        {
            // Healing one that has fallen since it was chosen would raise it behind the back of its own revival.
            if (selectedTargets[i] is { isDead: false } patient)
                Heal(patient, Power, patient.Node);
        }
    }

    protected override void EndCast()
    {
        canHeal = false;
        selectedTargets.Clear();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var isHealing = canHeal && IsOnDuty;
        if (isHealing)
            DetetcedBeam();
        for (var i = 0; i < listcrewLineHeal.Count; i++)
        {
            var isLinked = isHealing && i <= numberConnect && i < selectedTargets.Count && !selectedTargets[i].isDead;
            Connector(i, isLinked ? selectedTargets[i].Node : null);
        }
    }

    private void CreateLineConnect()
    {
        while (listcrewLineHeal.Count < BeamCount)
            listcrewLineHeal.Add(lazeHealForCrew.Node.Copy(Node).Require<LightingStrikeLineRender>());
    }

    private void DetetcedBeam()
    {
        if (PlayerFinder.Within(Position, attackRange * attackRange) is { } hero && IsNewPatient(hero))
            selectedTargets.Add(hero.playerHealth);
        for (var round = 0; round < 2; round++)
        {
            if (CrewsFinder.GetAnyCrew(Position.X, Position.Y, attackRange, IsNewPatient, out var crew))
                selectedTargets.Add(crew.health);
            // For side-kicks the range bounds the squared distance, and the table's value is chosen for that.
            if (
                SideKicksFinder.GetAnySidekick(
                    Position.X,
                    Position.Y,
                    MathF.Sqrt(attackRange),
                    IsNewPatient,
                    out var unit
                )
            )
                selectedTargets.Add(unit.health);
        }
    }

    private void Connector(int beamIndex, Node? destination)
    {
        var beam = listcrewLineHeal[beamIndex];
        beam.target = destination;
        beam.SetLigthing();
    }
}
