/*
 * Turns a press of the button into an ultimate and works out its numbers. OnCreate finds the
 * record of the selected gun, copies the matching skill onto this node and pools its projectile.
 * ActiveUltimateSkill starts the skill, then chains two countdowns, active time and cool-down,
 * through one tween field that also serves as the lock on new presses. While its volleys run, the
 * skill calls back for a recipe built from the hero's present stats. HideBtnUltimateSkill resets
 * all of this and can be called at any stage, even before a skill is loaded.
 */
namespace kwb;

/// <summary>The ultimate's button, its two countdowns and the numbers of its shots. It rides on the hero.</summary>
public class UltimateSkillController : Component
{
    private const int ProjectilePoolSize = 20;

    public Button activeUltimateSkillBtn = null!;

    /// <summary>Shown while the ultimate is active.</summary>
    public Node activeUltimateObject = null!;

    /// <summary>Shows the active time left.</summary>
    public Image activeUltimate = null!;

    /// <summary>Shows the cool-down left.</summary>
    public Image unactiveUltimate = null!;
    public Label timeCooldownUltimateText = null!;

    /// <summary>The volleys are running, and the hero's gun holds its fire.</summary>
    [Transient]
    public bool activeUltimateSkill;

    /// <summary>Raised by an accepted press.</summary>
    public Signal onActivated = new();

    /// <summary>
    /// Set only if the selected gun has a record. The getters below read it unchecked, so they need
    /// a loaded ultimate.
    /// </summary>
    private UltimateSkillData _ultimateSkillData = null!;
    /// <summary>
    /// Null when the gun has no ultimate: the button then stays hidden and IsReady is false.
    /// </summary>
    private UltimateSkill? currentUltimateSkill;
    /// <summary>
    /// Not null during the active time and the cool-down alike, which is how IsReady refuses a
    /// second press.
    /// </summary>
    private Tween? ultimateSkillTween;

    public static UltimateSkillController Instance => Scene.Sole<UltimateSkillController>()!;

    public PlayerController player => Battlefield.Hero;

    /// <summary>The gun's. An evolved gun has levels of its own, but its ultimate is one level above the last.</summary>
    public int currentLevelUltimate =>
        GunId.IsEvolved(player.gun.gunData.id) ? SkillDraw.TopLevel + 1 : player.gun.weaponLevel;

    /// <summary>Whether a press would start the ultimate.</summary>
    public bool IsReady =>
        currentUltimateSkill is not null && ultimateSkillTween is null && !player.playerHealth.isDead;

    private IAI playerIAI => player;
    private StatMod SizeStat => player.stats[StatType.ProjectileSize];

    /// <summary>A gun without an ultimate shows no button.</summary>
    public void ShowBtnUltimateSkill() => activeUltimateSkillBtn.Node.SetActive(currentUltimateSkill is not null);

    /// <summary>Also ends whatever runs, so that the next night starts with the ultimate ready.</summary>
    public void HideBtnUltimateSkill()
    {
        activeUltimateSkillBtn.Node.Hide();
        activeUltimateObject.Hide();
        unactiveUltimate.Node.Hide();
        StopCountdown();
        activeUltimateSkill = false;
        // Zero fails the volley loop's test when it next wakes, so the loop ends by itself.
        currentUltimateSkill?.timeDurationUltimateSkill = 0;
        // ActiveSkillUltimate ignores presses while this is set, and the cool-down that would have
        // cleared it has just been cancelled.
        currentUltimateSkill?.checkClickUltimateSkill = false;
    }

    public void ActiveUltimateSkill()
    {
        if (!IsReady)
            return;
        currentUltimateSkill!.ActiveSkillUltimate();
        activeUltimateObject.Show();
        CountDown(activeUltimate, AtLevel(_ultimateSkillData.listDuration), CoolDown);
        onActivated.Invoke();
    }

    /// <summary>
    /// The owner's base damage is scaled by the level's multiplier first; the owner's own modifiers
    /// then work on the product.
    /// </summary>
    public float GetDamage() =>
        playerIAI.ModifySendDamage(playerIAI.GetOwnerBaseDamage() * AtLevel(_ultimateSkillData.listDamageMultiplier));

    public float GetProjectileSpeed() =>
        player.stats[StatType.ProjectileSpeed].Modify(AtLevel(_ultimateSkillData.listProjectilesFlightSpeed));

    public float GetProjectileSize() =>
        playerIAI.ModifyProjectileSize(SizeStat.ModifyMultiplier(AtLevel(_ultimateSkillData.listBulletSize)));

    public float GetAreaSize() =>
        playerIAI.ModifyAreaSize(SizeStat.ModifyMultiplier(AtLevel(_ultimateSkillData.listAreaSize)));

    public int GetNumberOfProjectile() =>
        playerIAI.ModifyNumberOfProjectiles(AtLevel(_ultimateSkillData.listNumberOfProjecttiles));

    /// <summary>
    /// Built anew for each volley, so stats and level gained in mid-storm count from the next one.
    /// The shots' life time starts from listDuration, the same list that sets the active time.
    /// </summary>
    public ProjectileRecipe GetProjectileRecipe() =>
        new()
        {
            objectPoolTag = _ultimateSkillData.name,
            damage = GetDamage(),
            projectileSpeed = GetProjectileSpeed(),
            size = GetProjectileSize(),
            areaSize = GetAreaSize(),
            numOfProjectiles = GetNumberOfProjectile(),
            knockback = AtLevel(_ultimateSkillData.listKnockback),
            piercing = GunUtility.GetPiercing(player.stats, AtLevel(_ultimateSkillData.listPiercing)),
            lifeTimeDuration = GunUtility.GetLifeTime(player.stats, AtLevel(_ultimateSkillData.listDuration)),
            interval = AtLevel(_ultimateSkillData.listInterval),
            idSkill = player.gun.gunData.id,
            ai_owner = player,
        };

    protected override void OnCreate()
    {
        activeUltimateSkillBtn.Clicked.Add(ActiveUltimateSkill);
        activeUltimateSkillBtn.AnswerTo(Input.Ultimate);
        // No skill is loaded yet, so this only puts the button and its dials in their hidden
        // state.
        HideBtnUltimateSkill();
        if (
            GameDataManager.skill.UltimateSkills.Find(ultimate => ultimate.id == Loadout.GunSelection?.id)
            is not { } record
        )
            return;
        _ultimateSkillData = record;
        // The name must match a key from UltimateTemplates.Storms. Without a match the skill stays
        // null.
        currentUltimateSkill = LoadResourcesController
            .Instance.LoadUltimateSkillByName($"UltimateSkill_{record.id}")
            ?.Copy(Node);
        currentUltimateSkill?.Init(record);
        if (Templates.Find(ResourcesFolderPath.FOLDER_ULTIMATE_SKILLS + record.name) is { } projectile)
            ProjectileFactory.SharedInstance.AddProjectileToPool(projectile, record.name, ProjectilePoolSize);
    }

    protected override void OnFirstFrame()
    {
        // Like the dash, it is no use to a fallen hero.
        player.playerHealth.onDeath.Add(activeUltimateSkillBtn.Node.Hide);
        player.playerHealth.onRevive.Add(_ =>
        {
            // A revival by day leaves the button hidden.
            if (Battlefield.IsNight)
                ShowBtnUltimateSkill();
        });
    }

    /// <summary>
    /// Levels count from 1 and entries from 0: level 3 asks for entry 2, and an evolved gun for
    /// entry TopLevel.
    /// </summary>
    private T AtLevel<T>(List<T> values)
        where T : struct => values.AtLevel(currentLevelUltimate - 1);

    private void CoolDown()
    {
        activeUltimateObject.Hide();
        // The cool-down is looked up now, so a level gained during the active time already applies
        // to it.
        CountDown(
            unactiveUltimate,
            AtLevel(_ultimateSkillData.listCooldown),
            () =>
            {
                unactiveUltimate.Node.Hide();
                currentUltimateSkill!.checkClickUltimateSkill = false;
            }
        );
    }

    private void CountDown(Image fill, float seconds, Action then)
    {
        fill.Node.Show();
        timeCooldownUltimateText.Node.Show();
        // No count of seconds is negative, so the first ShowLeft always writes the label.
        var shown = -1;
        ShowLeft(1);
        ultimateSkillTween = Tween
            .Value(1f, 0f, seconds, ShowLeft)
            .For(this)
            .OnComplete(() =>
            {
                // This must come before the callback: CoolDown stores its own tween in the same
                // field, and the reverse order would cancel it at once.
                StopCountdown();
                then();
            });

        void ShowLeft(float share)
        {
            fill.Fill = share;
            // The text is rebuilt only when the whole second changes. Of 8 seconds, a share of 0.9
            // leaves 7.2 and still shows 8; a share of 0.85 leaves 6.8 and shows 7.
            if (shown != Maths.Ceiling(share * seconds))
                timeCooldownUltimateText.Text = $"{shown = Maths.Ceiling(share * seconds)}";
        }
    }

    private void StopCountdown()
    {
        ultimateSkillTween?.Cancel();
        ultimateSkillTween = null;
        timeCooldownUltimateText.Node.Hide();
    }
}
