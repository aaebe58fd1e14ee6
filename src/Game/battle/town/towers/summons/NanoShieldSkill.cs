namespace kwb;

/// <summary>Feeds the shield that towers, crews and the hero share, and renews it a while after it breaks.</summary>
public sealed class NanoShieldSkill : SkillAttackingSummon
{
    public const string ShieldPool = "nanoshieldobj";
    public const string BreakPool = "NanoShieldBreak";
    private const float GrantSeconds = 1.5f;
    private static readonly Vector2 BuildingOffset = new(0, 0.7f);

    /// <summary>The dome that flares at each grant; its scale is its radius.</summary>
    public Node vfx = null!;

    /// <summary>The units that the last grant covered.</summary>
    private readonly HashSet<Health> covered = [];
    private int nano_hp_buff;
    private double setUpAt;
    private int shownLevel;

    private BuildingTower Tower => (BuildingTower)ai_owner;

    /// <summary>The tower has fallen, and leaves its shield behind.</summary>
    private bool HasLastResort => Town.Bonus.SHIELD_TOWER_Last_Resort > 0 && ai_owner?.GetHealth().isDead == true;

    /// <summary>Shows the shield on a unit for a moment. A scale of zero takes the unit's own.</summary>
    public static void ShowShieldEffect(Node parent, Vector2 position, Vector2 scale, float lifetime)
    {
        // One to a unit: under many blows they would pile up until nothing showed through.
        var effect =
            ShieldOn(parent)
            ?? Town.ShowOn(parent, ShieldPool, position, scale == Vector2.Zero ? parent.LocalScale : scale)!;
        var life = effect.Require<TimeToLive>();
        life.SetLifeTime(lifetime);
        life.Refresh();
    }

    public void ActiveShield()
    {
        if (!IsRunning)
            return;
        vfx.LocalScale = new Vector2(AttackSkillUtility.GetAreaSize(this));
        vfx.Hide();
        vfx.Show();
        nano_hp_buff = (int)
            Tower.ModifySpecialValue(skillData.listDamageMultiplier[OnGameCurrentLevel] * Tower.GetOwnerBaseDamage());
        BuffShield();
    }

    public override void OnRevive() => ActiveShield();

    protected override void Init()
    {
        base.Init();
        Tower.health.onDeath.Add(OnDeath);
        LevelManager.Current.on_start_night_mode_action.Add(ActiveShield);
        ActiveShield();
        setUpAt = Clock.Time;
        Town.Shield.onNanoBreak.Add(OnShieldBreak);
    }

    /// <summary>Flares as the tower gains a level, not whenever its numbers are brought up to date.</summary>
    protected override void OnSkillUpgrade()
    {
        if (OnGameCurrentLevel > shownLevel)
            ActiveShield();
        shownLevel = OnGameCurrentLevel;
    }

    protected override bool Attack() => false;

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!HasLastResort)
            Withdraw();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Withdraw();
    }

    private static Node? ShieldOn(Node unit)
    {
        for (var i = 0; i < unit.Children.Count; i++)
        {
            if (unit.Children[i] is { Name: ShieldPool, ActiveSelf: true } shield)
                return shield;
        }
        return null;
    }

    private void OnDeath()
    {
        if (HasLastResort)
            BuffShield();
    }

    private void Withdraw()
    {
        if (!Scene.IsUnloading && ai_owner is BuildingTower tower)
            Town.Shield.DeStack(tower);
    }

    private void BuffShield()
    {
        Town.Shield.Stack(Tower, nano_hp_buff);
        Town.Play(soundName);
        Cover(Battlefield.Hero.playerHealth, Vector2.Zero);
        foreach (
            var building in LevelManager.Current.listBuilding.Where(building =>
                building is { IsActive: true } and not BuildingWall
            )
        )
            Cover(building.health, BuildingOffset);
        foreach (var crew in AIController.SharedInstance.listCrews.Where(crew => crew.IsActive))
            Cover(crew.health, Vector2.Zero);
    }

    private void Cover(Health unit, Vector2 offset)
    {
        covered.Add(unit);
        ShowShieldEffect(unit.Node, offset, Vector2.One, GrantSeconds);
    }

    private void OnShieldBreak()
    {
        // Of the shield towers that stand, only the newest renews the shield.
        if (Scene.FindAll<NanoShieldSkill>().MaxBy(shield => shield.setUpAt) != this)
            return;
        Town.Play(soundOff);
        foreach (var unit in covered.Where(unit => unit.Node.IsActive))
            ObjectPooler.SharedInstance.Spawn(BreakPool, unit.Position);
        covered.Clear();
        this.StartDelayMethod(
            Tower.ModifyAttackSkillCooldown(skillData.listCooldown[OnGameCurrentLevel]),
            ActiveShield
        );
    }
}
