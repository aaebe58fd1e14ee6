/*
 * Checks that what a gun needs is there: its records, templates, pictures and English texts. It
 * goes first from the kinds in code to the tables, and then from each row of the weapon table to
 * what is named after its id.
 */
namespace Duskmere.Playtest;

/// <summary>Every gun of the hero's can be held, fired, levelled, evolved and unleashed.</summary>
internal static class GunChecks
{
    /// <summary>
    /// How many entries damageMultiplier and fire_rate must have, neither fewer nor more.
    /// </summary>
    private const int Levels = 5;

    [Check]
    private static IEnumerable<string> Guns()
    {
        var (guns, skills) = (GameDataManager.weaponDatas.weapons, GameDataManager.skill);
        // The loop over the table below cannot notice a gun that has no row, so the kinds in code
        // are looked up first.
        foreach (var kind in GunKind.Base.Where(kind => !guns.Exists(gun => gun.id == kind.Id)))
            yield return $"content/data/weapon.json has no gun {kind.Id}.";
        foreach (var kind in GunKind.Evolved.Where(kind => !skills.evoSkillsDict.ContainsKey(kind.Id)))
            yield return $"content/data/skill.json has no evolution {kind.Id}.";
        foreach (var gun in guns)
        {
            // May be null. The lack is reported next, and the checks after it still run, which is
            // why its name is read with a question mark below.
            var ultimate = skills.UltimateSkills.Find(record => record.id == gun.id);
            if (ultimate is null || !skills.activeSkillsDict.ContainsKey(gun.id))
                yield return $"Gun {gun.id} needs a skill record and an ultimate.";
            if (gun.damageMultiplier.Count != Levels || gun.fire_rate.Count != Levels)
                yield return $"Gun {gun.id} needs {Levels} levels.";
            // Three of the paths are built from the gun's id, and the last from the name in its
            // ultimate's record.
            string[] paths =
            [
                $"Weapons/Weapon_{gun.id}",
                $"Weapons/{Gun.weapon_str}{gun.id}",
                $"UltimateSkill/UltimateSkill_{gun.id}",
                $"UltimateSkill/{ultimate?.name}",
            ];
            foreach (var path in paths.Where(path => !Templates.Has(path)))
                yield return $"Gun {gun.id} has no template \"{path}\".";
            string[] pictures = [$"Equipments/Icon/Equipment_{gun.id}_0", $"Equipments/Icon/Equipment_{gun.id}_1"];
            foreach (var picture in pictures.Where(picture => Art.Find(picture) is null))
                yield return $"content/art/hero has no symbol \"{picture}\".";
            foreach (var key in new[] { $"{gun.id}_name", $"{gun.id}_description" }.Where(key => !LOCHelper.Has(key)))
                yield return $"content/text/en/gear.json has no text {key}.";
        }
    }
}
