namespace kwb;

/// <summary>
/// The keeper of the hero's in-run skills: this battle's pool, the skills held, their summons and the damage that each
/// has dealt. Its pool is ready before the loadout's runes draw from it.
/// </summary>
[HookOrder(-20)]
public partial class SkillGenerator : Component
{
    /// <summary>Whether the offer's free reroll shows.</summary>
    public static bool CanReroll;

    public const int LateSkillsStage = 1000004;

    /// <summary>Every battle's pool, after the gun and its evolution.</summary>
    public static readonly int[] EarlySkills =
    [
        SkillId.Caltrops,
        SkillId.Mortar,
        .. Span(SkillId.Horseshoe, SkillId.QuantumDisc),
        .. Span(SkillId.FirstPassive, SkillId.LastPoolPassive),
    ];

    /// <summary>Join the pool from the fifth chapter on.</summary>
    public static readonly int[] LateSkills =
    [
        SkillId.Pineapple,
        SkillId.EvolvedPineapple,
        SkillId.GoldLaser,
        SkillId.EvolvedLaser,
        SkillId.Plasma,
        SkillId.Spinner,
        SkillId.EvolvedLightning,
    ];

    /// <summary>The further waves of evolutions, which are never granted by themselves, with the evolution of each.</summary>
    public static readonly Dictionary<int, int> Waves = new()
    {
        [SkillId.BeamWave] = SkillId.EvolvedBeam,
        [SkillId.SecondDiscWave] = SkillId.FirstDiscWave,
        [SkillId.QuantumDisc] = SkillId.FirstDiscWave,
        [SkillId.CaltropsWave] = SkillId.EvolvedPineapple,
    };

    /// <summary>What the hero holds now of the run's skills, in the order he took them; the gun's own is first.</summary>
    public readonly List<SkillData> skillSelecteds = [];
    public readonly Dictionary<int, SkillAttackingSummon> activeSkills = [];
    public readonly Dictionary<int, SkillPassiveSummon> passiveSkills = [];
    public readonly Dictionary<int, SkillEvoSummon> evoSkills = [];
    public readonly Dictionary<int, Node> activeSkillPrefs = [];
    public readonly Dictionary<int, float> totalSkillDamages = [];

    /// <summary>The active records of the pool.</summary>
    private readonly List<ActiveSkill> tempActiveSkills = [];

    public static SkillGenerator Instance => Scene.Sole<SkillGenerator>()!;

    /// <summary>This battle's pool.</summary>
    public List<SkillData> skillDatas { get; } = [];
    public Weapon? weaponSelected { get; private set; }

    private static bool IsFirstStage => GameDataManager.IsCampaign && SelectedMap.Stage?.stageID == StageIds.First;

    public SkillData? GetSkillById(int id) => skillDatas.Find(skill => skill.id == id);

    public void AddTotalDamageSkill(int id) => totalSkillDamages.TryAdd(id, 0);

    /// <summary>A wave's damage is its evolution's. That of a skill that the hero does not hold is not counted.</summary>
    /// <param name="dealer">Crews carry guns that the hero may hold as well, and what theirs deal is not his.</param>
    public void AddSkillDamage(int id, float damage, IAI? dealer = null)
    {
        if (dealer is not (null or PlayerController))
            return;
        var holder = totalSkillDamages.ContainsKey(id) ? id : Waves.GetValueOrDefault(id);
        if (totalSkillDamages.TryGetValue(holder, out var total))
            totalSkillDamages[holder] = total + damage;
    }

    /// <summary>Gives the hero what he has chosen, or drawn from a chest.</summary>
    public void Take(SkillData skill)
    {
        if (skill is RewardSkill)
        {
            skill.ApplyAndNotify(Battlefield.Hero.Node);
            StatSkill.GrantReward(this, skill.id);
            return;
        }
        Raise(skill);
    }

    /// <summary>Gives the hero the skill's next level, or its first.</summary>
    public void Raise(SkillData skill)
    {
        skill.currentLevel++;
        if (skillSelecteds.Contains(skill))
        {
            skill.ApplyAndNotify(Battlefield.Hero.Node);
            return;
        }
        var entry = Enter(skill);
        // An evolution is owed to whatever brought its base.
        entry.isChosen |= skill is not EvoSkill || entry.broughtBy.Count == 0;
        Settle();
    }

    /// <summary>Sets the held attacks up again, as after a change of the tech parts.</summary>
    public void RefreshAttacks()
    {
        foreach (var attack in activeSkills.Values)
            attack.UpgradeSkill(attack.SourceRecord!, attack.OnGameCurrentLevel);
        foreach (var (id, evolution) in evoSkills)
            evolution.UpgradeSkill(GetSkillById(id)!);
    }

    protected override void OnCreate()
    {
        CanReroll = false;
        if (IsFirstStage)
            PlayerDataPrefabs.NumberForcedSkill++;
        PlayerDataPrefabs.NumberPlayGame++;
    }

    protected override void OnFirstFrame()
    {
        weaponSelected = Loadout.GunSelection;
        SkillData[] candidates =
        [
            .. GameDataManager.skill.activeSkills,
            .. GameDataManager.buildingSkill.passiveEffects.Select(AsHerosPassive),
            .. GameDataManager.skill.evoSkills,
        ];
        skillDatas.AddRange(PoolIds().SelectMany(id => candidates.Where(skill => skill.id == id)));
        tempActiveSkills.AddRange(skillDatas.OfType<ActiveSkill>());
        skillDatas.ForEach(skill => skill.currentLevel = 0);
        if (MapInitializer.BattleToResume(SelectedMap.Stage.stageID) is { } resumed)
            TakeUp(resumed);
        if (weaponSelected is not null && GetSkillById(weaponSelected.id) is { } gunSkill)
            HoldFromTheStart(gunSkill);
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.WEAR_JUST_IN_BATTLE] = 1;
    }

    /// <summary>The record is the town's. Where that is a building's, the hero's own table has another card and levels.</summary>
    private static PassiveEffects AsHerosPassive(PassiveEffects record)
    {
        var passive = record.Copy();
        if (GameDataManager.skill.passiveEffects.Find(own => own.id == record.id) is { } card)
        {
            (passive.name, passive.listDescription, passive.icon) = (card.name, card.listDescription, card.icon);
            passive.listLevelUp = card.listLevelUp;
        }
        return passive;
    }

    private void HoldFromTheStart(SkillData gun)
    {
        this.PostNotification(SkillData.AppliedNotifcation, gun);
        skillSelecteds.Add(gun);
        if (!run.Exists(entry => entry.id == gun.id || entry.id == weaponSelected!.evoId))
            Enter(gun).isChosen = true;
    }

    private List<int> PoolIds()
    {
        List<int> ids = weaponSelected is null ? [] : [weaponSelected.id, weaponSelected.evoId];
        ids.AddRange(EarlySkills);
        if (HasReachedLateSkills())
            ids.AddRange(LateSkills);
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            ids.Remove(SkillId.GoldPassive);
        return ids;
    }

    private static IEnumerable<int> Span(int first, int last) => Enumerable.Range(first, last - first + 1);

    public static bool HasReachedLateSkills() =>
        (GameDataManager.IsCampaign && SelectedMap.Stage?.stageID == LateSkillsStage)
        || GameDataManager.LoginData?.dataStage
            is { idStageCurrent: > LateSkillsStage }
                or { idStageCurrent: LateSkillsStage, timeSurvived: > 0 };
}
