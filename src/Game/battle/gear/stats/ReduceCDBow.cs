namespace kwb.Equipment;

/// <summary>Shortens the cool-downs of the hero's weapon and its evolution.</summary>
public class ReduceCDBow : Rune
{
    private const float Shortest = 0.1f;

    /// <summary>Seconds.</summary>
    public float reduceCD = 1;

    protected override void Init()
    {
        // Both records are shared by all battles, so they are put back.
        if (SkillGenerator.Instance.weaponSelected is not { cooldown: var cooldowns } weapon)
            return;
        weapon.cooldown = cooldowns.ConvertAll(Shorten);
        AtEnd(() => weapon.cooldown = cooldowns);
        if (SkillGenerator.Instance.GetSkillById(weapon.evoId) is not EvoSkill { cooldown: var cooldown } evolution)
            return;
        evolution.cooldown = Shorten(cooldown);
        AtEnd(() => evolution.cooldown = cooldown);
    }

    private float Shorten(float seconds) => MathF.Max(seconds - reduceCD, Shortest);
}
