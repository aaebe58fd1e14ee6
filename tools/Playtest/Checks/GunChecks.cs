namespace Duskmere.Playtest;

/// <summary>Every gun in the weapon table can be held, fired, levelled and unleashed.</summary>
internal static class GunChecks
{
    private const int Levels = 5;

    [Check]
    private static IEnumerable<string> Guns()
    {
        var skills = GameDataManager.skill;
        foreach (var gun in GameDataManager.weaponDatas.weapons)
        {
            var ultimate = skills.UltimateSkills.Find(record => record.id == gun.id);
            if (ultimate is null || !skills.activeSkillsDict.ContainsKey(gun.id))
                yield return $"Gun {gun.id} needs a skill record and an ultimate.";
            if (gun.damageMultiplier.Count != Levels || gun.fire_rate.Count != Levels)
                yield return $"Gun {gun.id} needs {Levels} levels.";
            string[] paths =
            [
                $"Weapons/Weapon_{gun.id}",
                $"Weapons/{Gun.weapon_str}{gun.id}",
                $"UltimateSkill/UltimateSkill_{gun.id}",
                $"UltimateSkill/{ultimate?.name}",
            ];
            foreach (var path in paths.Where(path => !Templates.Has(path)))
                yield return $"Gun {gun.id} has no template \"{path}\".";
        }
    }
}
