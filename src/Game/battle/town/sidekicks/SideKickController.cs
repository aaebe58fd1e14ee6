namespace kwb;

// TODO(battle/town/sidekicks): a stand-in.
public class SideKickController : Component
{
    public Health health = null!;
    public float attackRange,
        abilityValue,
        numberAffective,
        specRange,
        subValue1;
    public bool IsActive => Node.IsActive && !health.isDead;

    public float numberAffective2;
}
