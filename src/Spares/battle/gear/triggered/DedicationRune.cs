/*
 * Recounts the summons at the start and on each summon-destroyed or skill-applied notification,
 * and grants or takes back a bonus to summon damage and attack speed as the count reaches or
 * leaves exactly one.
 */
namespace kwb.RuneSystem;

/// <summary>Strengthens a summon that is the only one in the battle, the towers' own included.</summary>
public class DedicationRune : Rune
{
    public float summonStatBuffPerLevel;

    private bool active;

    public float summonStatBuff => summonStatBuffPerLevel * level;

    protected override void Init()
    {
        Listen(GuardianRune.SummonDestroyedNotification, CheckSummons);
        Listen(SkillData.AppliedNotifcation, CheckSummons);
        CheckSummons();
    }

    private void CheckSummons()
    {
        if (active == (Scene.FindAll<Summon>().Count == 1))
            return;
        // Past the guard the state has really changed, so repeated notifications with a lone
        // summon do not stack the bonus.
        active = !active;
        var change = active ? summonStatBuff : -summonStatBuff;
        Add(StatLayer.Multiplier, StatType.SummonDamage, change);
        Add(StatLayer.Multiplier, StatType.SummonAttackSpeed, change);
    }
}
