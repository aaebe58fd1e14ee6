namespace kwb;

public partial class SkillGenerator
{
    /// <summary>Offers before this one hold only actives, while fewer than <see cref="FewSkills"/> are held.</summary>
    private const int FirstMixedOffer = 3;
    private const int FewSkills = 6;

    /// <summary>A roll of 0 to 100 at or below this leans towards upgrading a held skill.</summary>
    private const int UpgradeRoll = 10;

    /// <summary>The last offer.</summary>
    public List<SkillData> listSkillRnd = [];

    /// <summary>Offers made so far, counted up to <see cref="FirstMixedOffer"/>.</summary>
    public int numActiveSelect;

    private bool firstSkillEvo;

    [RunShare("skill_offers")]
    private static RunShare OffersMade() =>
        RunShare.Of(() => Instance.numActiveSelect, made => Instance.numActiveSelect = made);

    public List<SkillData> GetRandom(int count, bool refresh = false) => GetRandomSkill(count);

    /// <summary>An offer of at most so many skills, or of the reward skills when none is left.</summary>
    public List<SkillData> GetRandomSkill(int count)
    {
        List<SkillData> actives = [.. tempActiveSkills],
            pool = [.. skillDatas],
            held = [.. skillSelecteds],
            offer = [];
        var forced = ForcedEvolution();
        numActiveSelect = Math.Min(numActiveSelect + 1, FirstMixedOffer);
        for (var i = 0; i < count; i++)
        {
            var candidates =
                numActiveSelect < FirstMixedOffer && skillSelecteds.Count < FewSkills ? actives
                : DrawsFromHeld(held, offer) ? held
                : pool;
            if (SetSkillData(candidates, offer) is { } drawn)
                offer.Add(drawn);
        }

        if (offer.Count == 0)
            offer.AddRange(SkillDraw.Consolations());
        else if (
            offer.Count == 3
            && offer.TrueForAll(skill => skill is PassiveEffects)
            && AnAttackToOffer(actives) is { } attack
        )
            offer[Chance.Range(0, 3)] = attack;
        if (forced is not null && offer.Count > 0 && !Has(offer, forced.id))
            offer[0] = forced;
        return listSkillRnd = offer;
    }

    /// <summary>Whether the skill's evolution may be offered: its prerequisite is held and, if an active, complete.</summary>
    public bool CheckPrereqs(ActiveSkill active) =>
        GetSkillById(active.prereqId) is { } needed
        && skillSelecteds.Contains(needed)
        && (needed is not ActiveSkill || needed.currentLevel >= SkillDraw.TopLevel);

    /// <summary>Whether the skill is new and its kind has no room left.</summary>
    public bool IsMaxNumberSkill(SkillData skill) =>
        !skillSelecteds.Contains(skill) && IsFull(passives: skill is PassiveEffects);

    /// <summary>Whether another level of the skill would do anything for a hero who holds these.</summary>
    public static bool CanRise(SkillData skill, List<SkillData> held) =>
        skill.currentLevel < SkillDraw.TopLevel
        && skill switch
        {
            ActiveSkill active => !Has(held, active.evoId),
            PassiveEffects passive => PassiveUse.IsOfUse(passive, held: held),
            _ => false,
        };

    /// <summary>Whether the skill is complete, and ready to become something that he does not have yet.</summary>
    public bool CanEvolve(ActiveSkill active) =>
        active.currentLevel >= SkillDraw.TopLevel && !Has(skillSelecteds, active.evoId) && CheckPrereqs(active);

    /// <summary>Drops the candidates that cannot be offered and draws one of the rest; a complete active stands for its evolution.</summary>
    public SkillData? SetSkillData(List<SkillData> candidates, List<SkillData> offer)
    {
        candidates.RemoveAll(skill => !IsToBeOffered(skill, offer) || IsMaxNumberSkill(skill));
        if (candidates.Count == 0)
            return null;
        var drawn = Chance.Pick(candidates);
        return drawn is ActiveSkill { currentLevel: >= SkillDraw.TopLevel } complete
            ? GetSkillById(complete.evoId)
            : drawn;
    }

    private static bool Has(List<SkillData> skills, int id) => skills.Exists(skill => skill.id == id);

    private bool IsFull(bool passives) =>
        skillSelecteds.Count(skill => skill is PassiveEffects == passives)
        >= (passives ? GameController.instance.maxPassiveSkill : GameController.instance.maxActiveSkill);

    /// <summary>Whether it can rise or evolve, and is not among the offer yet.</summary>
    private bool IsToBeOffered(SkillData skill, List<SkillData> offer) =>
        CanRise(skill, skillSelecteds)
            ? !Has(offer, skill.id)
            : skill is ActiveSkill active && CanEvolve(active) && !Has(offer, active.evoId);

    private bool DrawsFromHeld(List<SkillData> held, List<SkillData> offer)
    {
        if (skillSelecteds.Count >= GameController.instance.maxActiveSkill + GameController.instance.maxPassiveSkill)
            return true;
        return offer.Count < 2
            && Chance.Range(0, 101) <= UpgradeRoll
            && held.Exists(skill => IsToBeOffered(skill, offer));
    }

    /// <summary>The first stage pushes the player's first evolution to the front of every offer until one is taken.</summary>
    private SkillData? ForcedEvolution()
    {
        if (!IsFirstStage || (firstSkillEvo |= skillSelecteds.Exists(skill => skill is EvoSkill)))
            return null;
        var ready = skillSelecteds
            .OfType<ActiveSkill>()
            .LastOrDefault(active => active.currentLevel == SkillDraw.TopLevel && CheckPrereqs(active));
        return ready is null ? null : GetSkillById(ready.evoId);
    }

    private SkillData? AnAttackToOffer(List<SkillData> poolActives)
    {
        if (!IsFull(passives: false))
            return poolActives.Find(skill => CanRise(skill, skillSelecteds));
        var heldActives = skillSelecteds.OfType<ActiveSkill>().ToList();
        return heldActives.Find(active => CanRise(active, skillSelecteds))
            ?? (
                heldActives.Find(active => active.currentLevel == SkillDraw.TopLevel) is { } complete
                && CheckPrereqs(complete)
                    ? GetSkillById(complete.evoId)
                    : null
            );
    }
}
