namespace kwb;

/// <summary>What a gun's ultimate does once its button is pressed.</summary>
public class UltimateSkill : Component
{
    /// <summary>Seconds of the effect that are left.</summary>
    [Transient]
    public float timeDurationUltimateSkill;

    /// <summary>Started, and not available again yet.</summary>
    [Transient]
    public bool checkClickUltimateSkill;

    protected UltimateSkillData ultimateSkillData { get; private set; } = null!;

    /// <summary>The ultimate's level when it was started.</summary>
    protected int levelUltimateSkill { get; private set; }

    protected static PlayerController playerController => Battlefield.Hero;

    public virtual void Init(UltimateSkillData data) => ultimateSkillData = data;

    public void ActiveSkillUltimate()
    {
        if (checkClickUltimateSkill || playerController.playerHealth.isDead)
            return;
        checkClickUltimateSkill = true;
        levelUltimateSkill = UltimateSkillController.Instance.currentLevelUltimate;
        Begin();
    }

    protected virtual void Begin() { }
}
