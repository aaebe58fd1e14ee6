namespace kwb;

/// <summary>Each level adds wood to the reward of every later night, standing or in ruins.</summary>
public sealed class BuildingHouse : PassiveBuilding
{
    public HouseAvatar houseAvatar = null!;

    protected override bool HasOffer => base.HasOffer && HasNextLevel && !IsTooLate;

    /// <summary>What a level adds to a wave, of which town mods may make more.</summary>
    public static float WoodOf(float listed) => MathF.Round(listed * Town.Game.percentIncreaseWoodHouses);

    public override void InitData()
    {
        currentSkill = BuildingHelper.CopyPassive(BuildingSkillId.House) ?? currentSkill;
        base.InitData();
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
        skillPassiveSummon?.Withdraw();
        base.Reset();
    }
}
