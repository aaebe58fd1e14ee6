namespace kwb.Pickups;

/// <summary>
/// Something that lies on the map until the hero touches it or it is drawn in. It springs away, flies into its
/// collector, and grants its effect exactly once.
/// </summary>
public class Pickup : Component
{
    private const float SpringSeconds = 0.25f;
    private const float SpringDistance = 2;
    private const float FlightSeconds = 0.2f;
    private const float MagnetSecondsPerUnit = 0.01f;

    public CrateType typePickUp;

    /// <summary>Collecting it by touch shows a sparkle.</summary>
    public bool onVfx;
    public Color colorStarGem = Color.White;

    /// <summary>Names this drop in analytics; stamped by its first report.</summary>
    [Transient]
    public string contextID = "";

    private Routine? collecting;
    private float _delay_PickupTimer;

    /// <summary>The effect has been granted, or forfeited; what is left of the flight is only for show.</summary>
    private bool isSpent;

    /// <summary>False while a pickup delay runs.</summary>
    public bool isAllowPickup { get; private set; } = true;

    /// <summary>It is on the map, and its effect is still to come.</summary>
    public bool IsLying => Node.IsActive && !isSpent;
    public bool picking => collecting is { IsRunning: true };

    /// <summary>Whether analytics hears of the drop appearing, besides its being used.</summary>
    protected virtual bool ReportsSpawn => true;

    /// <summary>Collects towards the target. A magnet also takes over a flight that is under way.</summary>
    public void OnPickup(Node target, bool isMagnetPick)
    {
        if (!isSpent && (isMagnetPick || !picking))
            Collect(target, isMagnetPick);
    }

    /// <summary>Pulls the pickup into the target without its effect.</summary>
    public void ForcePickup(Node target)
    {
        isSpent = true;
        Collect(target, false);
    }

    /// <summary>Goes without its effect, even out of a flight that is under way.</summary>
    public void Forfeit()
    {
        isSpent = true;
        Node.FadeOut(Node.Hide);
    }

    /// <summary>The sweep at the end of a wave: grants now, and flies in afterwards.</summary>
    public void AddBonus()
    {
        if (isSpent || !Node.IsActive)
            return;
        ForcePickup(Battlefield.Hero.Node);
        UsePickupFake(Battlefield.Hero.Node);
    }

    /// <summary>Call it before showing the pickup, which then cannot be touched for so many seconds.</summary>
    public virtual void SetDelayPickup(float timer)
    {
        _delay_PickupTimer = timer;
        AllowPickup(false);
    }

    protected static PlayerController? HeroOf(Node collector) => collector.GetInParents<PlayerController>();

    protected virtual void UsePickup(Node pickupper) { }

    /// <summary>The effect when swept in.</summary>
    protected virtual void UsePickupFake(Node pickupper) { }

    protected virtual void Report() => HalvoTracking.Instance.Track_Client_Get_Ingame_Item(this);

    protected override void OnEnable()
    {
        (contextID, isSpent) = ("", false);
        if (!isAllowPickup)
            this.StartDelayMethod(_delay_PickupTimer, () => AllowPickup(true));
        if (ReportsSpawn)
            Report();
    }

    protected override void OnDisable() => AllowPickup(true);

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag is GAME_TAGE.Player or GAME_TAGE.Pickupper && HeroOf(other.Node) is { } hero)
            OnPickup(hero.Node, false);
    }

    private void AllowPickup(bool allowed)
    {
        isAllowPickup = allowed;
        Get<Collider>()?.Enabled = allowed;
    }

    private void Collect(Node collector, bool isMagnetPick)
    {
        collecting?.Stop();
        Node.CancelTweens();
        collecting = Run(Fly(collector, isMagnetPick));
    }

    private IEnumerator<Wait> Fly(Node collector, bool isMagnetPick)
    {
        var start = Position - collector.Position;
        var turningPoint = start + start.Normalized * SpringDistance;
        if (onVfx && !isMagnetPick)
            ObjectPooler
                .SharedInstance.Spawn("StarGem", collector.Position + start.Normalized * 1.3f)
                ?.GetInChildren<Particles>()
                ?.Color = colorStarGem;
        yield return Wait.For(Leg(collector, start, turningPoint, SpringSeconds, Ease.OutQuad));
        yield return Wait.For(
            Leg(
                collector,
                turningPoint,
                Vector2.Zero,
                isMagnetPick ? MagnetSecondsPerUnit * start.Length() : FlightSeconds,
                Ease.InQuad
            )
        );
        if (!isSpent)
        {
            isSpent = true;
            UsePickup(collector);
        }
        Report();
        Node.Hide();
    }

    /// <summary>Moves between two offsets from the collector, who may be running.</summary>
    private IEnumerator<Wait> Leg(Node collector, Vector2 from, Vector2 to, float seconds, Ease ease)
    {
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            Position = collector.Position + Vector2.Lerp(from, to, ease.At(time / seconds));
            yield return Wait.Frame;
        }
    }
}
