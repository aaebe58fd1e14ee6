namespace kwb;

/// <summary>Each level adds wood to the reward of every later night, standing or in ruins.</summary>
public sealed class BuildingHouse : PassiveBuilding
{
    /// <summary>The nights after which the first level has brought in what it cost.</summary>
    private const int NightsToPayBack = 4;

    public HouseAvatar houseAvatar = null!;

    /// <summary>After the last night there is no wood left to add to, and some modes are over before a house is paid off.</summary>
    private static bool IsTooLate =>
        LevelManager.Current is var level
        && (level.IsLastWave || (!GameDataManager.IsCampaign && level.totalWave <= NightsToPayBack));

    protected override bool HasOffer => base.HasOffer && HasNextLevel && !IsTooLate;

    protected override string ClosedKey => IsTooLate ? "INGAME_PLOT_TOO_LATE" : base.ClosedKey;

    /// <summary>What a level adds to a wave, of which town mods may make more.</summary>
    public static float WoodOf(float listed) => MathF.Round(listed * Town.Game.percentIncreaseWoodHouses);

    public override void InitData()
    {
        base.InitData();
        currentSkill = BuildingHelper.CopyPassive(BuildingSkillId.House) ?? currentSkill;
        houseAvatar.InitData(this);
    }

    /// <summary>Unlike towers and dojos, a house may outgrow the main base.</summary>
    public override void LevelUp(bool is_demon)
    {
        if (!BuildingUtils.CanUpgrade(this) || currentSkill is not { } skill)
            return;
        LevelManager.Current.HideTut(false);
        Town.Game.battleTutorial.PointToTrader();
        var title =
            current_buildding_level == 0
                ? LOCHelper.GetLOCText("INGAME_HOUSE_BUILD")
                : LOCHelper.GetLOCText("INGAME_HOUSE_UPGRADE");
        PowerupHelper.ShowCard(this, title, () => OnConfirm(skill), houseAvatar.HideAllAvatar);
        houseAvatar.SetHolderAvatar();
    }

    public void OnConfirm(SkillData skill)
    {
        houseAvatar.HideAllAvatar();
        BuildLevelWith(skill);
        LevelManager.Current.UpdateWoodsNextWave();
        EventTracking.instance.Track_InGame_Building_Skill_Up(this);
    }

    public override void LoadData(int buildingLevel, int skillID)
    {
        if (buildingLevel <= 0 || BuildingHelper.CopyPassive(BuildingSkillId.House) is not { } skill)
            return;
        Replay(buildingLevel, () => RaiseLevelWith(skill));
        ShowLevel();
    }

    public override void Reset()
    {
        if (currentSkill is PassiveEffects skill)
        {
            var wood = skill.listLevelUp.Take(current_buildding_level).Sum(amount => WoodOf(amount));
            Battlefield.Hero.stats[StatType.Wood_Up].AddFlatBonus(-wood);
        }
        base.Reset();
    }
}
