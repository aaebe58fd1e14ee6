namespace kwb;

/// <summary>Throws wrenches until a building near him is damaged, and then sends his drone to repair it.</summary>
public sealed class SideKickEngineer : SideKickCaster
{
    private const float RespawnFactor = 0.7f;

    public DroneEngineerSkill droneEngineerSkillSample = null!;
    public Node circlingHealZoneSample = null!;

    /// <summary>The building under repair also hits harder and takes less damage.</summary>
    [Transient]
    public bool isBonus;

    [Transient]
    public BuildingBase? buildingBaseWasChoose;

    private DroneEngineerSkill droneEngineerSkill = null!;
    private Node circlingHealZone = null!;

    /// <summary>His weapon waits: from the start of a repair to the end of its cool-down.</summary>
    private bool canCastSKill;

    /// <summary>A repair is running.</summary>
    private bool stillCastSKill;

    public override void Initilizer() => isBonus |= numberAffective > 0;

    protected override void OnFirstFrame()
    {
        GenerateSkillSideKick(GunId.Engineer);
        var team = Node.Parent;
        droneEngineerSkill = droneEngineerSkillSample.Node.Copy(Position, team).Require<DroneEngineerSkill>();
        circlingHealZone = circlingHealZoneSample.Copy(Position, team);
        base.OnFirstFrame();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Wield(held: canCastSKill);
        if (stillCastSKill && buildingBaseWasChoose is { health.isDead: true })
            droneEngineerSkill.CastAnimDisapear();
    }

    // The second search follows the first repair at once.
    protected override void StartCycle()
    {
        (timeCoolDown, canCastSKill) = (0, false);
        Run(CastingShoot());
    }

    protected override IEnumerator<Wait> CastingShoot()
    {
        while (buildingBaseWasChoose is not { health.isDead: false })
        {
            // One that fell before its repair began would keep him waiting until it stands again.
            if (buildingBaseWasChoose is not null)
                EndCast();
            if (IsOnDuty)
                CreateDrone();
            yield return Second;
        }

        var building = buildingBaseWasChoose;
        canCastSKill = stillCastSKill = true;
        droneEngineerSkill.CastAction();
        circlingHealZone.Position = building.Position;
        circlingHealZone.Show();
        Town.Heal(building.health, abilityValue, building.Position);
        while (timeCount > 0 && !building.health.isDead)
        {
            timeCount--;
            yield return Second;
        }
        EndCast();
        Run(CoolDown());
    }

    protected override IEnumerator<Wait> CoolDown()
    {
        while (timeCoolDown > 0)
        {
            timeCoolDown--;
            yield return Second;
        }
        canCastSKill = false;
        ResetCounters();
        if (!health.isDead)
            PlayAnim(SideKickBuilder.Summon);
        Run(CastingShoot());
    }

    protected override void EndCast()
    {
        circlingHealZone.Hide();
        (buildingBaseWasChoose as BuildingDojo)?.DebuffReduceTimer();
        (buildingBaseWasChoose, stillCastSKill) = (null, false);
        droneEngineerSkill.CastAnimDisapear();
    }

    private void CreateDrone()
    {
        // The range bounds the squared distance, and the table's value is chosen for that.
        var sqrLimit = specRange;
        if (
            BuildingFinder.ClosestBuilding(
                Position,
                ref sqrLimit,
                static found => found is not BuildingWall && found.health.isDamaged
            ) is
            { } building
        )
        {
            Town.PlayAt(SoundName.Engineer_Attack_2, Position);
            AssignDroneToBuilding(building);
        }
    }

    private void AssignDroneToBuilding(BuildingBase building)
    {
        buildingBaseWasChoose = building;
        droneEngineerSkill.Position = Position;
        droneEngineerSkill.SetDestination(building.Node, numberAffective3);
        droneEngineerSkill.CastAppear();
        (building as BuildingDojo)?.BuffReduceSpawnTimer(RespawnFactor);
        Log.Info(
            $"Scan tower: {building.Node.Name} | Current HP: {building.health.HP} | Max HP: {building.health.maxHP}"
        );
    }
}
