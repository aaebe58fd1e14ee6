namespace kwb;

/// <summary>The numbers of a dojo's squad, and how it is put into the world and taken out again.</summary>
public static class BuildingDojoUtils
{
    private const float FormationRadius = 2;

    /// <summary>Four men and, in the gaps behind them, three. Each rank fills up from its middle.</summary>
    private static readonly Vector2[] TwoRanks =
    [
        new(1, 0),
        new(2, 0),
        new(0, 0),
        new(3, 0),
        new(1.5f, 1),
        new(2.5f, 1),
        new(0.5f, 1),
    ];

    /// <summary>The ranks keep clear of the dojo and its price, and grow to the north, where most towns have room.</summary>
    private static readonly Vector2 FrontLeft = new(-2.85f, 0.1f),
        RankStep = new(1.6f, 1.35f);

    /// <summary>Factor on every respawn time; a difficulty raises it for one battle.</summary>
    public static float valueChange = 1;

    /// <summary>What it has, or would have as another kind. A skill id or level of -1 means the dojo's current one.</summary>
    public static int GetNumberOfCrews(BuildingDojo dojo, int skillId = -1, int level = -1)
    {
        if (BuildingUtils.SettingOf(skillId == -1 ? dojo.currentSkill?.id ?? 0 : skillId) is not { } setting)
            return 1;
        if (level == -1)
            level = dojo.current_buildding_level;
        return setting.buildingData.AtOrLast(level - 1).totalCrew
            + level * Maths.Floor(setting.statHolder[BuildingStatType.NumberCrew].Fvalue())
            + Town.Game.addUnitDojo
            + Town.Game.addUnitPerDojoKind * TownCensus.DojoKindsGained(dojo, setting.activeSkill.id)
            + Town.Game.addCrewPerTower;
    }

    public static int GetCrewHP(BuildingDojo dojo)
    {
        var factor =
            dojo.CurrentData.crewHp
            * dojo.buildingStats.Factor(BuildingStatType.HPCrew)
            * Town.Game.BonusHPEachWaveClear;
        return Math.Max(1, Maths.Floor(dojo.buildingStats[BuildingStatType.MaxHP].ModifyMultiplier(factor)));
    }

    public static float GetCrewAtkRange(BuildingDojo dojo, int level = -1)
    {
        var row = level == -1 ? dojo.CurrentData : dojo.buildingData.AtOrLast(level - 1);
        return Battlefield
            .Hero.stats[StatType.Barrack_range]
            .ModifyMultiplier(dojo.ModifyAttackRange(row.crewAtkRange));
    }

    /// <summary>A squad of up to seven stands in a ring, and a larger one in ranks.</summary>
    public static Vector2 FormationOffset(int index, int count) =>
        count <= TwoRanks.Length
            ? RingOffset(index, count)
            : FrontLeft + (TwoRanks[index % TwoRanks.Length] + new Vector2(0, index / TwoRanks.Length * 2)) * RankStep;

    /// <summary>The first is in the middle and the rest are around it, a degree short of evenly. Any squad leaves the door so.</summary>
    private static Vector2 RingOffset(int index, int count) =>
        index == 0 ? Vector2.Zero : Maths.Direction(index * (360f / count - 1)) * FormationRadius;

    /// <summary>Replaces the squad of a built dojo with a fresh one, which comes from its door or goes on from the field.</summary>
    public static void SpawnCrews(BuildingDojo dojo)
    {
        if (dojo.current_buildding_level == 0 || dojo.currentSkill is not { } skill)
            return;
        // A town that is loading has its squads already.
        if (LevelManager.Current.hasDayBegun)
            Town.PlayAt(SoundName.Troop_Spawn, dojo.Start_CrewSpawnPosition.Position);
        ClearTempCrewList(dojo);
        // A squad that grows in the field goes on from where it stands.
        List<Vector2> stood = [.. dojo.crewList.Where(crew => crew.IsActive).Select(crew => crew.Position)];
        ClearCrewsList(dojo);
        var count = GetNumberOfCrews(dojo);
        for (var i = 0; i < count; i++)
        {
            var door = dojo.Start_CrewSpawnPosition.Position + RingOffset(i, count);
            var crew = Recruit(dojo, skill, i < stood.Count ? stood[i] : door);
            Equip(crew, dojo);
            crew.SetStandPosition(door, dojo.crewSpawnPosition.Position + FormationOffset(i, count));
            dojo.crewList.Add(crew);
            dojo.GenerateSkillForCrew(crew, skill);
        }
    }

    /// <summary>Gives a squad the dojo's present numbers where it stands. One that grows is trained afresh.</summary>
    public static void RefreshCrews(BuildingDojo dojo)
    {
        // The preview of a menu is followed by a fresh squad anyway.
        if (!dojo.IsActive || dojo.tempCrewList.Count > 0)
            return;
        if (
            dojo.crewList.Count != GetNumberOfCrews(dojo)
            || dojo.crewList.Exists(crew => crew.Node.LocalScale != SizeOf(crew, dojo))
        )
        {
            SpawnCrews(dojo);
            return;
        }
        foreach (var crew in dojo.crewList)
        {
            Equip(crew, dojo);
            crew.skillAttackingSummon?.UpgradeSkill(dojo.currentSkill!, dojo.LevelIndex);
        }
    }

    /// <summary>Stands a still squad of a kind in the place of the real one.</summary>
    public static void ShowCrewsOnSelected(BuildingDojo dojo, int count, SkillData skill)
    {
        ClearTempCrewList(dojo);
        ClearCrewsList(dojo);
        for (var i = 0; i < count; i++)
        {
            var crew = Recruit(dojo, skill, dojo.crewSpawnPosition.Position + FormationOffset(i, count));
            crew.DisablePhysic();
            dojo.tempCrewList.Add(crew);
            if (BuildingUtils.SettingOf(skill.id)?.weapon is not null)
                dojo.GenerateSkillForCrew(crew, skill);
        }
    }

    public static void ClearCrewsList(BuildingDojo dojo) => Dismiss(dojo.crewList);

    public static void ClearTempCrewList(BuildingDojo dojo) => Dismiss(dojo.tempCrewList);

    private static CrewController Recruit(BuildingDojo dojo, SkillData skill, Vector2 position)
    {
        var kind = BuildingHelper.getBuildingTypeFromSkillID(skill.id);
        var crew = TakeFromPool(kind);
        (crew.isEnlisted, crew.dojoTower, crew.dojo_type) = (true, dojo, kind);
        crew.Node.LocalScale = SizeOf(crew, dojo);
        crew.Position = position;
        crew.Node.Show();
        return crew;
    }

    private static void Equip(CrewController crew, BuildingDojo dojo)
    {
        var row = dojo.CurrentData;
        crew.health.maxHP = GetCrewHP(dojo);
        crew.moveRange = row.crewMoveRange;
        crew.attackRange = GetCrewAtkRange(dojo);
        crew.respawnTime = row.crewRespawnTime * valueChange;
        crew.SetPace();
    }

    public static Vector2 SizeOf(CrewController crew, BuildingDojo dojo) =>
        crew.base_size * dojo.buildingStats.Factor(BuildingStatType.CrewSize);

    /// <summary>A fallen crew is hidden but still belongs to its dojo, so the pool's own search will not do.</summary>
    private static CrewController TakeFromPool(ACTIVE_BUILDING_TYPE kind)
    {
        var (pooler, template) = (ObjectPooler.SharedInstance, Templates.Get(CrewBuilder.PathOf(kind)));
        pooler.AddObject(template.Name, template, 3);
        var pool = pooler.GetAllPooledObjects(template.Name)!;
        if (pool.Find(copy => !copy.Require<CrewController>().isEnlisted) is not { } free)
            pool.Add(free = template.CopyHidden(pooler.Node));
        return free.Require<CrewController>();
    }

    private static void Dismiss(List<CrewController> squad)
    {
        // Emptied first: each removal has every dojo go through its squad.
        var leaving = squad.ToArray();
        squad.Clear();
        foreach (var crew in leaving)
        {
            crew.isEnlisted = false;
            crew.Withdraw();
        }
    }
}
