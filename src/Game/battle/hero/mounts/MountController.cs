namespace kwb;

/// <summary>
/// The mount that the hero rides in battle: its look, its skill with stats and runes, and the skill's button and cool-
/// down. It is the sender of the skill's damage. It cannot be hurt: its health is added to the hero's.
/// </summary>
public sealed class MountController : Component, IAI
{
    public MountSkillButton skill_button = null!;

    /// <summary>It moves up for the mount's own, before it is first shown.</summary>
    public Node buttonAbove = null!;
    public Signal onActiveSkill = new();

    private Routine? cooldown;

    public static MountController ShareInstance => Scene.Sole<MountController>()!;

    /// <summary>The skill runs or cools down.</summary>
    public bool active_skill { get; private set; }
    public MountConfig mount_selected { get; private set; } = null!;
    public MountSkill skill_data { get; private set; } = null!;

    /// <summary>Null while the hero is on foot.</summary>
    public MountActiveSkill? mount_skill { get; private set; }
    public StatsHolder stats { get; } = new();

    public float skill_coolown => stats[StatType.ReloadRate].Modify(0);
    public float skill_damage => stats[StatType.BulletDamage].Modify(0);
    public float skill_duration => stats[StatType.ProjectileDuration].Modify(0);
    public int skill_projectile_amount =>
        (int)(skill_data.projectile_amount * stats[StatType.Projectiles].GetEquipmentBonusValue());
    public float skill_fire_rate => stats[StatType.FireRate].GetEquipmentBonusValue();

    private static MountsManager Mounts => MountsManager.ShareInstance;

    public AI_TYPE GetAIType() => AI_TYPE.Player;

    public Health GetHealth() => null!;

    /// <summary>Once the map is placed.</summary>
    public void SetupMount()
    {
        if (mount_skill is null)
            return;
        LevelManager.Current.on_start_daily_mode_action.Add(HideButton);
        LevelManager.Current.on_start_night_mode_action.Add(ShowButton);
        Battlefield.Hero.playerHealth.onDeath.Add(OnPlayerDeath, this);
        Battlefield.Hero.playerHealth.onRevive.Add(OnPlayerRevive, this);
    }

    /// <summary>Takes up the level and the steps that the ridden mount has reached. False if the hero rides another.</summary>
    public bool Rebind()
    {
        if (mount_skill is null || Mounts.congfig.equiped != mount_selected.id)
            return false;
        UpdateStats();
        return true;
    }

    public void OnButtonSkillClicked()
    {
        if (active_skill || mount_skill is null)
            return;
        AudioManager.Instance.PlaySound(SoundName.Mount_Skill_Button_Activate);
        active_skill = true;
        mount_skill.Active();
        onActiveSkill.Invoke();
    }

    public void StartSkillCooldown()
    {
        cooldown?.Stop();
        cooldown = GameController.instance.Run(CoolDown(skill_coolown));
    }

    public void ResetSkill()
    {
        mount_skill?.StopSkill();
        // After the stop, which starts a count of its own.
        cooldown?.Stop();
        active_skill = false;
        skill_button.ResetUI();
    }

    /// <summary>Also ends whatever runs, so that the next night starts with the skill ready.</summary>
    public void HideButton()
    {
        ResetSkill();
        skill_button.Node.Hide();
    }

    public void OnPlayerDeath()
    {
        mount_skill?.StopSkill();
        skill_button.Node.Hide();
    }

    public void OnPlayerRevive(bool isNight)
    {
        if (isNight)
            skill_button.Node.Show();
    }

    protected override void OnCreate()
    {
        if (
            !GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_MOUNT)
            || Mounts.GetMountEquipedConfig() is not { } mount
            || Mounts.GetMountctiveSkill() is not { } skill
        )
            return;
        (mount_selected, skill_data) = (mount, skill);
        skill_button.SetupUI(mount);
        skill_button.btn_active.Clicked.Add(OnButtonSkillClicked, this);
        skill_button.btn_active.AnswerTo(Input.MountSkill);
        mount_skill = Templates.Find($"{mount.skill_id}")?.Copy(Node).Get<MountActiveSkill>();
        mount_skill?.Setup(skill);
        ResetSkill();
    }

    protected override void OnFirstFrame()
    {
        if (mount_skill is null)
            return;
        buttonAbove.Box().Offset += new Vector2(0, SkillButton.Spacing);
        MountLooks.Seat(Battlefield.Hero, mount_selected.id);
        UpdateStats();
    }

    protected override void OnLateFrame()
    {
        if (mount_skill is not null)
            MountLooks.CarryGun(Battlefield.Hero);
    }

    private void ShowButton()
    {
        ResetSkill();
        skill_button.Node.Show();
    }

    private void UpdateStats()
    {
        Node.GetAllInChildren<MountRune>().ForEach(rune => rune.Node.Destroy());
        stats[StatType.BulletDamage].UpdateBaseValue(Mounts.global_stats[StatType.BulletDamage].Modify(0));
        // Written, not added: the hero's stats may be an earlier battle's.
        Battlefield.Hero.stats[StatType.MaxHP].UpdateFlatBonus(Mounts.global_stats[StatType.MaxHP].Modify(0));
        Inherit(StatType.ReloadRate, skill_data.cooldown);
        Inherit(StatType.ProjectileDuration, skill_data.duration);
        ApplyRunes();
        Battlefield.Hero.RefreshMaxHP();

        void Inherit(StatType type, float seconds)
        {
            stats[type].UpdateBaseValue(seconds);
            stats[type].UpdateEquipmentBonus(Mounts.global_stats[type].GetEquipmentBonusValue() - 1);
        }
    }

    private void ApplyRunes()
    {
        for (var step = 1; step <= mount_selected.server_data.current_evolve; step++)
        {
            var key = $"{mount_selected.id}_{step}";
            if (!Mounts.applied_global_stats.Contains(key))
                Templates.Find(MountRune.Folder + key)?.Copy(Node).Require<MountRune>().Attach(this);
        }
    }

    private IEnumerator<Wait> CoolDown(float seconds)
    {
        for (var left = seconds; left > 0; left -= Clock.StepDelta)
        {
            skill_button.ShowCooldown(left, seconds);
            yield return Wait.Step;
        }
        skill_button.ResetUI();
        active_skill = false;
    }

    // Nothing in the game calls what follows.

    public float skill_atk_range => skill_data.area_size * stats[StatType.VisionRange].GetEquipmentBonusValue();
}
