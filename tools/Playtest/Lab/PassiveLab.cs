/*
 * Measures how much more damage each gun and skill deals with a passive's bonus than without it.
 * All of it happens in one game, so each step has to clear away what it leaves: bonuses are taken
 * back, skills are hidden and a lull lets the last shots end. The guns come first, because the gun
 * is put to rest before the skills are gauged. Gauge fills the lists in worth, which are printed
 * as one table for each passive.
 */
namespace Duskmere.Playtest;

/// <summary>Gauges what the passives that only some attacks gain by add to each gun and skill.</summary>
internal static class PassiveLab
{
    private const float Seconds = 60;

    /// <summary>Of each kind, since a shot more or less decides a single one.</summary>
    private const int Bouts = 3;

    /// <summary>In which the last skill's shots end.</summary>
    private const float Lull = 9;

    private static readonly (int Passive, StatType Stat)[] Passives =
    [
        (SkillId.FirstPassive, StatType.ProjectileSpeed),
        (SkillId.DurationPassive, StatType.ProjectileDuration),
    ];

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        var field = SparringField.Open(game, SparringField.Crowd);
        var table = GameDataManager.skill;
        var worth = Passives.ToDictionary(passive => passive.Passive, _ => new List<(string, double)>());
        foreach (var gun in GameDataManager.weaponDatas.weapons.SelectMany(gun => (int[])[gun.id, gun.evoId]))
        {
            game.EquipGun(gun);
            game.Hero.gun.weaponLevel = GunId.IsBase(gun) ? SkillDraw.TopLevel : 1;
            Gauge($"gun {gun}");
        }
        field.RestTheGun();
        // Guns stand among the skills too, and are left out here because the loop above has gauged
        // them.
        foreach (
            var skill in table
                .activeSkills.Concat<SkillData>(table.evoSkills)
                .Where(skill => !GunId.IsBase(skill.id) && !GunId.IsEvolved(skill.id))
        )
        {
            game.GiveSkill(skill.id, skill is EvoSkill ? 1 : SkillDraw.TopLevel);
            Gauge($"{skill.id} {skill.name}");
            // The skill is looked up among the active ones and then among the evolved. Left in
            // play, it would add its damage to the next one's.
            var holder = SkillGenerator.Instance;
            (
                holder.activeSkillPrefs.GetValueOrDefault(skill.id)
                ?? holder.evoSkills.GetValueOrDefault(skill.id)?.Node
            )?.Hide();
            game.RunFor(Lull);
        }
        foreach (var (passive, _) in Passives)
            ChoiceTable.Print(
                report,
                SkillGenerator.Instance.GetSkillById(passive)!.name,
                "of the damage without it",
                worth[passive]
            );

        void Gauge(string name)
        {
            var plain = Dealt();
            foreach (var (passive, stat) in Passives)
            {
                // The last level's percentage becomes a share, 50 giving 0.5, and the same share
                // is taken off again so that the next passive is measured alone.
                var share = BuildingHelper.CopyPassive(passive)!.listLevelUp[^1] / 100f;
                game.Hero.stats[stat].AddPassiveBonus(share);
                // Something that deals no damage gets 0 instead of a division by zero.
                worth[passive].Add((name, plain > 0 ? Dealt() / plain : 0));
                game.Hero.stats[stat].AddPassiveBonus(-share);
                game.RunFor(Lull);
            }
        }

        // Seeds 1 to 3 are each played standing and as a chase, which makes six bouts or 360
        // seconds for one figure.
        double Dealt() =>
            Enumerable
                .Range(1, Bouts)
                .Sum(seed => field.Bout(game, Seconds, seed) + field.Bout(game, Seconds, seed, isChase: true));
    }
}
