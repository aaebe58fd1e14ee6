namespace kwb;

/// <summary>The keep. Its level caps the town's and raises the hero's gun; when it falls, the battle is lost.</summary>
public sealed partial class BuildingMainBase : BuildingBase, IAI
{
    private const int HurtFlashes = 6;

    /// <summary>Seconds between two alarms.</summary>
    private const float AlarmGap = 8;

    public MainBasePointer pointer = null!;

    /// <summary>The day trader's stall.</summary>
    public TradingGroup tradingGroup = null!;

    /// <summary>The archer on the roof, by level from 1.</summary>
    public List<Figure> archers = [];

    [Transient]
    public SkillAttackingSummon? skillAttackingSummon;

    private SkillData? gunSkillData;
    private float nextAlarm;

    /// <summary>Chests may have brought the gun to its last level, or beyond.</summary>
    public bool RaisesGun => gunSkillData is { currentLevel: < SkillDraw.TopLevel };

    protected override bool HasOffer => BuildingUtils.CanUpgrade(this);

    public override void InitData()
    {
        base.InitData();
        gunSkillData = SkillGenerator.Instance.skillDatas.Find(skill => skill.id == Loadout.GunSelection?.id);
    }

    public override void LoadData(int buildingLevel, int skillID)
    {
        if (BuildingHelper.FindActive(BuildingSkillId.MainBase) is not { } skill)
            return;
        Replay(buildingLevel, () => LevelUpWithSkill(skill));
        EffectBuilding();
        upgradeZone.SetPrice();
        LevelHelper.UnlockBuilding(LevelManager.Current);
    }

    public override void LevelUp(bool is_demon)
    {
        if (BuildingUtils.CanUpgrade(this) && BuildingHelper.FindActive(BuildingSkillId.MainBase) is { } skill)
            PowerupHelper
                .Open(this, LOCHelper.GetLOCText("Upgrade_a_Main_Base"), byVideo: false, OnConfirm, close: null)
                .SetupSkill(skill);
    }

    public void OnConfirm(SkillData skill)
    {
        Town.Play(SoundName.Building_Purchase);
        LevelUpWithSkill(skill);
        EffectBuilding();
        LevelHelper.UnlockBuilding(LevelManager.Current);
        AnnounceBuild();
        Celebrate();
    }

    /// <summary>At the last level it still raises the gun; the meteor fall's start relies on that.</summary>
    public void LevelUpWithSkill(SkillData skill)
    {
        RaiseLevel();
        currentSkill = skill;
        if (current_buildding_level == 1)
        {
            GenerateSkill(skill);
            Town.Game.startWaveButton.Node.Show();
        }
        else
        {
            skillAttackingSummon?.UpgradeSkill(skill, LevelIndex);
            RaiseGun();
        }
        LevelManager.Current.SaveBattleData();
    }

    public override void Rollback()
    {
        if (lastLevel != current_buildding_level)
            RebuildLastLevel(BuildingSkillId.MainBase);
    }

    /// <summary>The hit points of all the player's building items together; houses and walls have a share of it.</summary>
    public int GetBaseHP()
    {
        var sum = 0f;
        foreach (var setting in BuildingConfigs.ShareInstance.buildingDictionary.Values)
            sum += setting.statHolder[BuildingStatType.MaxHP].Modify(0);
        return Maths.Round(sum);
    }

    public void OnAtkAnim()
    {
        var archer = archers[LevelIndex];
        archer.Face(skillAttackingSummon!.enemyPos.X - archer.Position.X);
        archer.animator.Restart(ANIM_FIELD.Attack);
    }

    public void ReActiveMainBuilding()
    {
        ShowLevel();
        HideBreak();
    }

    // The stage sets the keep's strength, and the town's bonuses pass it by.
    public override int GetMaxBuildingHP() => WholeHP(LevelManager.Current.levelData.mainbase_hp);

    public override float GetOwnerBaseDamage() => LevelManager.Current.levelData.mainbase_damage;

    public override float ModifySendDamage(float base_value) => base_value;

    public override int ModifyNumberOfProjectiles(int base_value) => base_value;

    public override void OnHurt(IAI? sender)
    {
        MapInitializer.instance.hordeSpawner.screenFlash?.FlashAttack(HurtFlashes);
        pointer.Alert();
        if (Clock.Time < nextAlarm)
            return;
        nextAlarm = Clock.Time + AlarmGap;
        Town.Play(SoundName.Base_Alarm);
    }

    public void OnDeath(IAI? sender)
    {
        // A night is settled once: what a late blow does, the morning repairs.
        if (LevelManager.Current.IsNightDecided)
            return;
        GameUI.SharedInstance.EndGameTransform.Show();
        Town.Game.ChangeState<PlayerDeadState>();
    }

    private void GenerateSkill(SkillData skill)
    {
        skillAttackingSummon?.Node.Destroy();
        AdditionSkillsUtilities.GenerateSkillAttackSummon(
            this,
            skill,
            (_, summon) => skillAttackingSummon = summon,
            CurrentData.crewAtkRange
        );
        skillAttackingSummon?.SetCBAnim(OnAtkAnim);
    }

    private void RaiseGun()
    {
        if (!RaisesGun)
            return;
        gunSkillData!.currentLevel++;
        gunSkillData.ApplyAndNotify(Battlefield.Hero.Node);
    }
}
