namespace kwb;

// TODO(battle/town): a stand-in.
public class CrewController : Component, IAI
{
    public Health health = null!;
    public bool IsActive => Node.IsActive;

    public AI_TYPE GetAIType() => AI_TYPE.Crew;

    public Health GetHealth() => health;

    public void SlowAttack(float amount, float seconds) { }

    public void ActiveCrewMoveSlow(float factor, float seconds, bool triggered) { }

    public void StopSlowCrew() { }

    public NavAgent agent = null!;
    public Animator animator = null!;
    public BuildingBase dojoTower = null!;

    public void DisablePhysic() { }

    public void EnablePhysic() { }
}
