namespace kwb;

// The one list of what the hero has come by in this run, and what follows from it.
public partial class SkillGenerator
{
    /// <summary>
    /// In his order, and saved as it is. What a piece of gear brought keeps its place and its level while that is off.
    /// </summary>
    private readonly List<SkillSaveData> run = [];

    /// <summary>The pieces that are on, of those that bring skills.</summary>
    private readonly HashSet<string> worn = [];

    /// <summary>The list is a resumed battle's, whose town does not stand yet.</summary>
    private bool isResuming;

    /// <summary>Gives the hero what a piece of gear brings: the skills that he had by it before, or new ones.</summary>
    public void PutOn(string piece, PowerupType kind, int count)
    {
        worn.Add(piece);
        for (var i = run.Count(entry => entry.broughtBy.Contains(piece)); i < count; i++)
        {
            if (FindUnnamed(kind) is { } entry)
                entry.broughtBy = [piece];
            else
                ApplyRandomSkill(kind, piece);
        }
        Settle();
    }

    /// <summary>What it brought is his again once he puts it on, and stays his if he has chosen it too.</summary>
    public void TakeOff(string piece)
    {
        worn.Remove(piece);
        Settle();
    }

    /// <summary>Grants a random skill of the kind that the run has not brought yet, at level 1.</summary>
    /// <param name="piece">The gear that he owes it to, if any.</param>
    public SkillData? ApplyRandomSkill(PowerupType kind, string? piece = null)
    {
        if (DrawGrantable(kind) is not { } granted)
            return null;
        granted.currentLevel = 1;
        var entry = Enter(granted);
        (entry.isChosen, entry.broughtBy) = (piece is null, piece is null ? [] : [piece]);
        Settle();
        return granted;
    }

    /// <summary>The place of a passive skill among those that he holds, and 0 for a building's.</summary>
    public int SlotOf(int passive) =>
        Math.Max(
            run.FindAll(entry => IsHeld(entry) && GetSkillById(entry.id) is PassiveEffects)
                .FindIndex(entry => entry.id == passive),
            0
        );

    private bool IsHeld(SkillSaveData entry) => entry.isChosen || entry.broughtBy.Exists(worn.Contains);

    private SkillData? DrawGrantable(PowerupType kind)
    {
        // Two skills that grow into the same would waste one.
        var taken = run.Select(entry => GetSkillById(entry.id)).OfType<SkillData>().Select(FinalForm).ToHashSet();
        var grantable = skillDatas.FindAll(skill =>
            skill.powerupType == kind
            && !Waves.ContainsKey(skill.id)
            && !taken.Contains(FinalForm(skill))
            && (skill is not PassiveEffects passive || PassiveUse.IsOfUse(passive))
        );
        return grantable.Count > 0 ? Chance.Pick(grantable) : null;

        static int FinalForm(SkillData skill) => skill is ActiveSkill { evoId: > 0 } active ? active.evoId : skill.id;
    }

    /// <summary>
    /// Puts a skill on the list, at its end. An evolution takes the place and the damage total of what it grew from, and is
    /// owed to the same.
    /// </summary>
    private SkillSaveData Enter(SkillData skill)
    {
        if (run.Find(entry => entry.id == skill.id) is { } known)
            return known;
        var entered = new SkillSaveData { id = skill.id, level = 1 };
        AddTotalDamageSkill(skill.id);
        var origins = run.FindAll(entry => GetSkillById(entry.id) is ActiveSkill active && active.evoId == skill.id);
        Outgrow(skill);
        run.Insert(origins.Count > 0 ? run.IndexOf(origins[0]) : run.Count, entered);
        foreach (var origin in origins)
        {
            run.Remove(origin);
            entered.isChosen |= origin.isChosen;
            entered.broughtBy = [.. entered.broughtBy, .. origin.broughtBy];
            totalSkillDamages.Remove(origin.id, out var dealt);
            AddSkillDamage(skill.id, dealt);
        }
        return entered;
    }

    /// <summary>What grows into a skill on the list counts as complete, so that no offer brings it again.</summary>
    private void Outgrow(SkillData skill)
    {
        foreach (var active in skillDatas.OfType<ActiveSkill>().Where(active => active.evoId == skill.id))
            active.currentLevel = SkillDraw.TopLevel;
    }

    /// <summary>Sets to work what the hero holds by the list, and puts away the rest.</summary>
    private void Settle()
    {
        if (isResuming)
            return;
        List<SkillData> held = [.. run.FindAll(IsHeld).Select(entry => GetSkillById(entry.id)).OfType<SkillData>()];
        if (held.SequenceEqual(skillSelecteds))
            return;
        skillSelecteds.Except(held).ToList().ForEach(PutAway);
        held.Except(skillSelecteds).ToList().ForEach(SetToWork);
        skillSelecteds.Clear();
        skillSelecteds.AddRange(held);
        // The passives' slots may have changed.
        Town.Refresh();
    }

    /// <summary>Repeats the levels that it has, since some skills add to what the last one gave.</summary>
    private void SetToWork(SkillData skill)
    {
        var level = skill.currentLevel;
        skill.currentLevel = 0;
        do
        {
            skill.currentLevel++;
            skill.ApplyAndNotify(Battlefield.Hero.Node);
            if (!skillSelecteds.Contains(skill))
                skillSelecteds.Add(skill);
        } while (skill.currentLevel < level);
    }

    private void PutAway(SkillData skill)
    {
        skillSelecteds.Remove(skill);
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
