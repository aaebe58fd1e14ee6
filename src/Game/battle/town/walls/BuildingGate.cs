namespace kwb;

/// <summary>A wall's gate. It lets the town's side through and holds enemies until they break it, whether it looks open or closed.</summary>
public sealed class BuildingGate : WallPiece
{
    public enum GateType
    {
        bot,
        top,
    }

    public GateType gateType;
    public BuildingGateTrigger gateTrigger = null!;

    /// <summary>Enemies may choose it as their target.</summary>
    public bool allowEnemyFind = true;

    private Animator? animator;
    private Node? shield;

    public bool IsClosed { get; private set; }

    public static string StateName(GateType type, bool open, int level) =>
        $"gate_{type}_{(open ? "open" : "close")}_level_0{level}";

    /// <summary>A gate that is built or restored stands open.</summary>
    public override void SetData(int level, int maxHP)
    {
        base.SetData(level, maxHP);
        animator = renderLevels[level].Get<Animator>();
        gateTrigger.Node.SetActive(active);
        OpenGate();
    }

    public void ShowShield(bool on) => Town.SetEffect(ref shield, on, TownEffects.Invincible, Node, Vector2.UnitY, 5);

    public void OpenGate() => SetOpen(true);

    public void CloseGate()
    {
        if (level > 0)
            SetOpen(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.AddObserver(StartGameNoti, Notifications.StartWave);
        this.AddObserver(StartGameNoti, Notifications.EndWave);
    }

    private void StartGameNoti(object? sender, object? args) => CloseGate();

    private void SetOpen(bool open)
    {
        animator?.Play(StateName(gateType, open, level));
        IsClosed = !open;
    }
}
