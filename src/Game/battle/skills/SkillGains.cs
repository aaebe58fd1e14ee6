namespace kwb;

/// <summary>What a level of one of the hero's skills brings, as a card says it.</summary>
public static class SkillGains
{
    /// <summary>What pierces this many goes through everything.</summary>
    private const int PiercesAll = 99;

    private readonly record struct Figures(float Damage, float Seconds, int Shots, int Piercing, float Size);

    /// <summary>A new skill says what it does. The further levels of an attack say in figures how much better it gets.</summary>
    public static string CardEffect(this SkillData skill, int level)
    {
        if (skill is not ActiveSkill attack || level <= 1)
            return TableTexts.DescriptionOf(skill, level);
        var (old, now) = (FiguresOf(attack, level - 1), FiguresOf(attack, level));
        List<string> gains =
        [
            .. Percent("INGAME_GAIN_DAMAGE", now.Damage / old.Damage),
            .. Percent("INGAME_GAIN_SPEED", old.Seconds / now.Seconds),
            .. Percent("INGAME_GAIN_SIZE", now.Size / old.Size),
            .. Number("INGAME_GAIN_SHOTS", now.Shots - old.Shots),
            .. Number("INGAME_GAIN_PIERCING", now.Piercing < PiercesAll ? now.Piercing - old.Piercing : 0),
        ];
        var text = string.Join("  ", gains);
        return
            level == SkillDraw.TopLevel
            && GameDataManager.skill.evoSkills.Find(evo => evo.id == attack.evoId) is { } next
            ? $"{text}\n{LOCHelper.Format("INGAME_GAIN_EVOLVES", TableTexts.NameOf(next))}"
            : text;
    }

    /// <summary>What a held skill does in all. Where its levels add up, their texts tell only of a further step.</summary>
    public static string HeldEffect(this SkillData skill) =>
        skill is PassiveEffects { listLevelUp: [var first, ..] levels }
        && SkillGenerator.Instance.passiveSkills.GetValueOrDefault(skill.id) is { AddsUp: true }
            ? TableTexts.DescriptionOf(skill, 1).Replace($"{first}", $"{levels.Take(skill.currentLevel).Sum()}")
            : TableTexts.DescriptionOf(skill, skill.currentLevel);

    private static Figures FiguresOf(ActiveSkill attack, int level)
    {
        var i = level - 1;
        if (GameDataManager.weaponDatas.weapons.Find(gun => gun.id == attack.id) is { } gun)
            return Of(
                gun.damageMultiplier.AtLevel(i),
                gun.numberOfProjectiles.AtLevel(i),
                gun.fire_rate.AtLevel(i) + gun.cooldown.AtLevel(i),
                gun.piercing.AtLevel(i),
                MathF.Max(gun.bulletSize.AtLevel(i), gun.areaSize.AtLevel(i))
            );
        var shots = attack.listNumberOfProjecttiles.AtLevel(i);
        return Of(
            attack.listDamageMultiplier.AtLevel(i),
            shots,
            attack.listCooldown.AtLevel(i) + (shots - 1) * attack.listFireRate.AtLevel(i),
            attack.listPiercing.AtLevel(i),
            attack.listBulletSize.AtLevel(i)
        );

        // A further shot counts as damage too: some levels share the same strength among more of them.
        static Figures Of(float damage, int shots, float seconds, int piercing, float size) =>
            new(damage * shots, seconds, shots, piercing, size);
    }

    private static string[] Percent(string key, float factor) =>
        Number(key, float.IsFinite(factor) ? Maths.Round((factor - 1) * 100) : 0);

    /// <summary>A line never ends between a gain and its figure.</summary>
    private static string[] Number(string key, int gain) =>
        gain > 0 ? [LOCHelper.Format(key, gain).Replace(' ', '\u00a0')] : [];
}
