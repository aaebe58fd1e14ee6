namespace kwb;

/// <summary>
/// What a skill chest holds: the evolutions that are ready, then the gun's levels and those of the other held skills, then
/// consolations.
/// </summary>
public sealed class SkillDraw
{
    /// <summary>Of the hero's skills and of his gun. An active skill goes on by evolving.</summary>
    public const int TopLevel = 5;

    /// <summary>In pick order; a skill may be in it more than once.</summary>
    public readonly List<SkillData> skillLuckyRoll = [];

    /// <summary>What the ring's other slots may show.</summary>
    public readonly List<SkillData> decoys;

    /// <param name="numberSelect">The picks wanted. Modes without consolations may give fewer.</param>
    /// <param name="favoured">Takes the picks after the evolutions, for as long as it can rise; by default the hero's gun.</param>
    public SkillDraw(int numberSelect, SkillData? favoured = null)
    {
        var skillEvo = ReadyEvolutions;
        skillLuckyRoll.AddRange(skillEvo.Take(numberSelect));
        // The other picks are for what he has then.
        var skillCanUp = Unfinished([.. Held.Where(skill => !IsOutgrown(skill)), .. skillLuckyRoll]);
        favoured ??= skillCanUp.Find(skill => GunId.IsBase(skill.id));
        decoys = [.. skillCanUp, .. skillEvo];
        while (PicksRemain() && favoured is not null && CanRise(favoured))
            skillLuckyRoll.Add(favoured);
        while (PicksRemain() && skillCanUp.FindAll(CanRise) is { Count: > 0 } candidates)
            skillLuckyRoll.Add(Chance.Pick(candidates));
        if (!PicksRemain() || Consolations() is not { Count: > 0 } consolations)
            return;
        decoys.AddRange(consolations);
        while (PicksRemain())
            skillLuckyRoll.Add(Chance.Pick(consolations));

        bool PicksRemain() => skillLuckyRoll.Count < numberSelect;
        bool IsOutgrown(SkillData skill) =>
            skill is ActiveSkill active && skillLuckyRoll.Exists(evolution => evolution.id == active.evoId);
    }

    /// <summary>Whether a chest would hold more than consolations.</summary>
    public static bool HasWork => Unfinished(Held).Count + ReadyEvolutions.Count > 0;

    private static List<SkillData> Held => SkillGenerator.Instance.skillSelecteds;

    /// <summary>Two skills may become the same.</summary>
    private static List<SkillData> ReadyEvolutions =>
        [
            .. Held.OfType<ActiveSkill>()
                .Where(SkillGenerator.Instance.CanEvolve)
                .Select(active => SkillGenerator.Instance.GetSkillById(active.evoId))
                .OfType<SkillData>()
                .Distinct(),
        ];

    private static List<SkillData> Unfinished(List<SkillData> held) =>
        held.FindAll(skill => SkillGenerator.CanRise(skill, held));

    /// <summary>A weighted draw of the number of picks.</summary>
    public static int Size(List<ChestReward> rows) => Chance.Pick(rows, row => row.weight)?.rewardItem ?? 0;

    /// <summary>What the play mode gives in place of a skill, once none is left to offer.</summary>
    public static List<RewardSkill> Consolations() =>
        GameDataManager.Instance.playMode switch
        {
            PlayMode.Normal or PlayMode.DailyChallenge => GameDataManager.skill.rewardSkills,
            PlayMode.Trials => GameDataManager.skill.rewardSkills.FindAll(reward => reward.id != RewardSkill.Gold),
            _ => [],
        };

    private bool CanRise(SkillData skill) =>
        skill.currentLevel + skillLuckyRoll.Count(rolled => rolled.id == skill.id) < TopLevel;
}
