namespace kwb;

// The run's skills in the battle save.
public partial class SkillGenerator
{
    /// <summary>In the saves of earlier versions, what gear that was off had brought.</summary>
    private const string OldShelf = "shelved_skills";
    private const string UnknownPiece = "?";

    /// <summary>The levels that the gun itself began with, beyond the first. Another gun does not get them.</summary>
    public int gunLead;

    public List<SkillSaveData> Describe() =>
        run.ConvertAll(entry =>
            entry with
            {
                level = (GetSkillById(entry.id)?.currentLevel ?? entry.level) - (GunId.IsBase(entry.id) ? gunLead : 0),
            }
        );

    /// <summary>Gives the hero his skills back. By now his gear is on, and the main base has given the gun its share.</summary>
    public void Restore()
    {
        isResuming = false;
        foreach (var entry in run)
        {
            if (GetSkillById(entry.id) is not { } skill)
                continue;
            if (GunId.IsBase(entry.id))
                RestoreGun(skill, entry);
            else
                skill.currentLevel = entry.level;
            Outgrow(skill);
            entry.isChosen |= entry.broughtBy.Count == 0;
        }
        Settle();
    }

    [RunShare("skill_damage")]
    private static RunShare DamageReport() =>
        RunShare.Of(
            () => Instance.totalSkillDamages,
            damages =>
            {
                foreach (var (skill, damage) in damages)
                    Instance.totalSkillDamages[skill] = damage;
            }
        );

    private void TakeUp(BattleSaveData battle)
    {
        isResuming = true;
        foreach (var entry in battle.heroSkills)
            TakeUp(entry with { id = ForPresentGun(entry.id) });
        if (battle.shares.TryGetValue(OldShelf, out var shelf))
            LocalJson
                .Read<List<SkillSaveData>>($"{shelf}")
                ?.ForEach(entry => TakeUp(entry with { broughtBy = [UnknownPiece] }));
        // An earlier version offered the former gun beside what it had become.
        run.RemoveAll(entry =>
            GetSkillById(entry.id) is ActiveSkill active && run.Exists(held => held.id == active.evoId)
        );
        run.ForEach(entry => AddTotalDamageSkill(entry.id));
    }

    /// <summary>Earlier versions could list a skill twice.</summary>
    private void TakeUp(SkillSaveData entry)
    {
        if (run.Find(known => known.id == entry.id) is { } twin)
            (twin.level, twin.isChosen) = (Math.Max(twin.level, entry.level), twin.isChosen || entry.isChosen);
        else
            run.Add(entry);
    }

    private void RestoreGun(SkillData gun, SkillSaveData entry)
    {
        // In a save of an earlier version, which names no owner, the level has the lead in it.
        var level = Math.Min(entry.level + (entry.isChosen ? gunLead : 0), SkillDraw.TopLevel);
        while (gun.currentLevel < level)
            Raise(gun);
        if (entry.isChosen)
            gunLead = level - entry.level;
    }

    /// <summary>
    /// Something that gear brought in an earlier version, whose saves tell only what kinds of skill there are. An attack may
    /// have evolved since.
    /// </summary>
    private SkillSaveData? FindUnnamed(PowerupType kind)
    {
        var unnamed = run.FindAll(entry =>
            !entry.isChosen
            && entry.broughtBy is [] or [UnknownPiece]
            && !GunId.IsBase(entry.id)
            && !GunId.IsEvolved(entry.id)
        );
        return unnamed.Find(entry => GetSkillById(entry.id)?.powerupType == kind)
            ?? unnamed.Find(entry => kind == PowerupType.Active && GetSkillById(entry.id) is EvoSkill);
    }

    /// <summary>A gun that was changed since the save passes its levels and its evolution on.</summary>
    private int ForPresentGun(int skillId)
    {
        var guns = GameDataManager.weaponDatas.weapons;
        return weaponSelected is null ? skillId
            : guns.Exists(gun => gun.id == skillId) ? weaponSelected.id
            : guns.Exists(gun => gun.evoId == skillId) ? weaponSelected.evoId
            : skillId;
    }
}
