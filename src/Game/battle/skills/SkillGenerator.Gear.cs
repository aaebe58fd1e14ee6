namespace kwb;

// The skills that gear brings. They come and go with it, but a piece that is taken off and put on again draws no other.
public partial class SkillGenerator
{
    /// <summary>What gear that was taken off had brought, as it had grown.</summary>
    private readonly List<SkillSaveData> shelf = [];

    [RunShare("shelved_skills")]
    private static RunShare Shelf() =>
        RunShare.Of<List<SkillSaveData>>(() => Instance.shelf, stored => Instance.shelf.AddRange(stored));

    /// <summary>
    /// Grants a random skill of the kind that the hero does not hold yet, at level 1. What was drawn before comes back:
    /// from the save of a resumed battle, or from the shelf.
    /// </summary>
    public SkillData? ApplyRandomSkill(PowerupType kind)
    {
        var shelved = TakeFromShelf(kind);
        if ((SavedSkill(kind) ?? GetSkillById(shelved?.id ?? 0) ?? DrawGrantable(kind)) is not { } granted)
            return null;
        if (granted is EvoSkill && tempActiveSkills.Find(active => active.evoId == granted.id) is { } superseded)
        {
            tempActiveSkills.Remove(superseded);
            skillDatas.Remove(superseded);
        }
        granted.currentLevel = 1;
        granted.ApplyAndNotify(Battlefield.Hero.Node);
        Hold(granted);
        while (granted.currentLevel < shelved?.level)
            Raise(granted);
        return granted;
    }

    /// <summary>Takes a granted skill back, or what it has grown into unless one that he chose has grown into the same.</summary>
    public void Shelve(SkillData granted)
    {
        var held =
            skillSelecteds.Find(held => held.id == granted.id)
            ?? skillSelecteds.Find(held => held.id == FinalForm(granted));
        if (held is null || chosen.Contains(held.id))
            return;
        shelf.Add(new SkillSaveData { id = held.id, level = held.currentLevel });
        skillSelecteds.Remove(held);
        totalSkillDamages.Remove(held.id);
        Dismiss(held);
        if (held is not EvoSkill)
            return;

        // The attack that it grew from may be drawn again.
        var origin = GameDataManager.skill.activeSkills.Find(active => active.evoId == held.id);
        if (origin is null)
            return;
        Dismiss(origin);
        if (!skillDatas.Contains(origin))
        {
            skillDatas.Add(origin);
            tempActiveSkills.Add(origin);
        }
    }

    /// <summary>A skill and its evolution are one weapon.</summary>
    private static int FinalForm(SkillData skill) =>
        skill is ActiveSkill { evoId: > 0 } active ? active.evoId : skill.id;

    /// <summary>The first entry of a kind. An attack may have evolved since it was granted.</summary>
    private SkillSaveData? FirstOf(PowerupType kind, List<SkillSaveData> entries) =>
        entries.Find(entry => GetSkillById(entry.id)?.powerupType == kind)
        ?? entries.Find(entry => kind == PowerupType.Active && GetSkillById(entry.id) is EvoSkill);

    private SkillSaveData? TakeFromShelf(PowerupType kind)
    {
        var entry = FirstOf(kind, shelf);
        if (entry is not null)
            shelf.Remove(entry);
        return entry;
    }

    private void Dismiss(SkillData skill)
    {
        skill.currentLevel = 0;
        if (passiveSkills.Remove(skill.id, out var passive))
            passive.Withdraw();
        if (activeSkills.Remove(skill.id, out var attack))
            Withdraw(attack, attack.projectilePrefab);
        if (evoSkills.Remove(skill.id, out var evolution))
            Withdraw(evolution, evolution.projectilePrefab);
        activeSkillPrefs.Remove(skill.id);
    }

    private static void Withdraw(Summon summon, Node? shot)
    {
        summon.Node.Destroy();
        // Some of them circle the hero until they are called off.
        if (shot is not null)
            ObjectPooler.SharedInstance.DeActiveAllPoolObject(shot.Name);
    }
}
