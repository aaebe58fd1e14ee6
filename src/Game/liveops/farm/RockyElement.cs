/*
 * Runs one square of the dig board, from closed rock to what it hid. The status, the two
 * large-reward flags and baseReward decide what OpenBlock draws, so a change to them shows only
 * once it has run again. A tap goes to OpenRock, which digs, claims or fires a bomb by that state.
 * A bomb posts its place, and the rocks, which listen from OnCreate to OnDestroy, open themselves
 * through OnBlast if they are in reach. Break opens a rock and locks its taps until SetAnim ends
 * the crumbling.
 */
namespace kwb.UI.Farm;

/// <summary>One rock of the dig board, and what lies under it.</summary>
public sealed class RockyElement : Widget
{
    public const string AreaBlast = "destroyAOE",
        CrossBlast = "destroyLinerCross";
    public const float Size = 164;

    /// <summary>Seconds for which a rock crumbles, and takes no tap.</summary>
    private const float DigTime = 0.6f,
        BlastTime = 0.35f;
    private const string Crumble = "Crumble";

    public int id;
    public int status;
    public FarmPanel farmPanel = null!;
    public Button button = null!;
    public Image panelBlock = null!,
        hole = null!;
    public BasicItem reward = null!;
    public Node icon = null!,
        bombeCross = null!,
        bombeAoe = null!;
    public Animator animator = null!;

    /// <summary>It lies over the large reward, or holds the one of rarity 1.</summary>
    public bool isBlockLargeReward,
        isBigReward;

    /// <summary>While set, taps are ignored.</summary>
    private bool canClickAfterOpen;

    [Transient]
    public BaseRewardData baseReward { get; private set; } = new();

    /// <summary>
    /// The id counts along the rows, and the division for y drops the remainder: with 6 columns, id
    /// 15 is at x 3, y 2.
    /// </summary>
    public float x => id % DigGrid.Columns;
    public float y => id / DigGrid.Columns;
    public bool isOpened => status != DigGrid.Closed;
    public bool isCrossBomb => Holds(FarmDataRewardConfig.CrossBomb);
    public bool isAOEBomb => Holds(FarmDataRewardConfig.AreaBomb);
    public bool haveReward =>
        IsPlain && baseReward.value > 0 && !isCrossBomb && !isAOEBomb && !Holds(FarmDataRewardConfig.EmptyRock);

    /// <summary>
    /// A rock that belongs to a large reward reports no item and no bomb, whatever baseReward
    /// holds.
    /// </summary>
    private bool IsPlain => !isBlockLargeReward && !isBigReward;

    public void ResetElement()
    {
        (status, isBlockLargeReward, isBigReward) = (DigGrid.Closed, false, false);
        InitData(new());
    }

    public void InitData(BaseRewardData rolled)
    {
        (baseReward, canClickAfterOpen) = (rolled, false);
        // Without a reward the tile keeps its old item, but OpenBlock hides it by the same test.
        if (haveReward)
            reward.SetData(rolled);
        OpenBlock();
    }

    public void SetStatus(int newStatus)
    {
        status = newStatus;
        OpenBlock();
    }

    /// <summary>Shows the rock by its status.</summary>
    public void OpenBlock()
    {
        var showsContent = status == DigGrid.Opened;
        panelBlock.Node.SetActive(!isOpened);
        hole.Node.SetActive(isOpened && !isBlockLargeReward);
        reward.Node.SetActive(showsContent && haveReward);
        icon.SetActive(showsContent && isBigReward);
        bombeCross.SetActive(showsContent && isCrossBomb);
        bombeAoe.SetActive(showsContent && isAOEBomb);
        // With nothing to tap for, it lets taps through to the large reward.
        button.Node.SetActive(!isOpened || isBigReward || (showsContent && (haveReward || isCrossBomb || isAOEBomb)));
    }

    public void OpenRock()
    {
        if (canClickAfterOpen || farmPanel.IsBusy)
            return;
        // Counts any tap that gets past the lock, even one that then finds no shovel.
        Lobby.uiTutorial.NextStep();
        // Used also counts as opened, so it has to be tested first. Once used, a rock keeps its
        // button only if isBigReward is set, so the tap comes from there.
        if (status == DigGrid.Used)
            farmPanel.CheckisEnd();
        else if (!isOpened)
            Dig();
        else if (isBigReward)
            farmPanel.ClaimBigReward(this);
        else if (haveReward)
            farmPanel.ClaimRocks();
        else if (isAOEBomb)
            SetUsingBomAoe();
        else if (isCrossBomb)
            SetUsingBomCross();
    }

    protected override void OnCreate()
    {
        this.AddObserver(DestroyAoe, AreaBlast);
        this.AddObserver(DestroyLineListener, CrossBlast);
    }

    protected override void OnFirstFrame() => button.AddListener(OpenRock);

    /// <summary>
    /// Ends the crumbling early, so that a rock hidden halfway does not come back with rubble and
    /// locked taps.
    /// </summary>
    protected override void OnDisable() => SetAnim();

    protected override void OnDestroy()
    {
        this.RemoveObserver(DestroyAoe, AreaBlast);
        this.RemoveObserver(DestroyLineListener, CrossBlast);
    }

    private bool Holds(int itemId) => IsPlain && baseReward.itemId == itemId;

    private void Dig()
    {
        // The shovel is taken before anything changes, so a refusal leaves the rock closed.
        if (!farmPanel.TakeShovel())
            return;
        AudioManager.Instance.PlaySound(SoundName.Hidden_Treasure_Block_Open_Click);
        Break(DigTime);
        farmPanel.SetBoard(isReduceShovel: true, isUpdateBoard: false);
    }

    private void SetUsingBomAoe() => Fire(SoundName.Hidden_Treasure_Bom_1_Activate, AreaBlast);

    private void SetUsingBomCross() => Fire(SoundName.Hidden_Treasure_Bom_2_Activate, CrossBlast);

    private void Fire(SoundName sound, string blast)
    {
        AudioManager.Instance.PlaySound(sound);
        // Used hides the bomb and its button, so that it cannot be tapped to fire again.
        SetStatus(DigGrid.Used);
        farmPanel.SetBoard(isReduceShovel: false, isUpdateBoard: true);
        this.PostNotification(blast, new RegisterCoordinator(x, y));
    }

    private void DestroyAoe(object? sender, object? bomb) => OnBlast(FarmDataRewardConfig.AreaBomb, bomb);

    private void DestroyLineListener(object? sender, object? bomb) => OnBlast(FarmDataRewardConfig.CrossBomb, bomb);

    /// <summary>
    /// Runs on each listening rock, the bomb's own included, which drops out because it is already
    /// open. For a bomb at 2, 2 the rock at 3, 1 tests the offset 1, -1. A second bomb in reach is
    /// only uncovered, and waits for its own tap.
    /// </summary>
    private void OnBlast(int kind, object? bomb)
    {
        if (isOpened || bomb is not RegisterCoordinator from || !DigGrid.Reaches(kind, x - from.x, y - from.y))
            return;
        Break(BlastTime);
        farmPanel.SetBoard(isReduceShovel: false, isUpdateBoard: true);
    }

    private void Break(float seconds)
    {
        SetStatus(DigGrid.Opened);
        canClickAfterOpen = true;
        animator.Node.Show();
        animator.Restart(Crumble);
        this.StartDelayMethodRealTime(seconds, SetAnim);
    }

    private void SetAnim()
    {
        animator.Node.Hide();
        canClickAfterOpen = false;
    }

    public static Node Build(int id) =>
        Ui.Piece<RockyElement>(rock =>
        {
            rock.id = id;
            // Made for the shorter BlastTime but played after a dig as well, where taps stay
            // locked for 0.6 - 0.35 = 0.25 seconds more.
            var crumble = new Clip(Crumble, BlastTime)
                .Scale("Rubble", 0.7f, 1.25f, 1.4f)
                .Key("Rubble", Channel.Alpha, 1, 0.9f, 0);
            // The rock's picture follows from the id, so it is the same on each build: ids 0 to 5
            // give pictures 0, 1, 0, 1, 0, 2.
            return Ui.Stack(
                Size,
                Size,
                Ui.Icon(out rock.hole, "Farm/Hole", Size).Hidden(),
                BasicItem.Build(124).As(out rock.reward).Hidden(),
                Ui.Stack(Size, Size, Ui.Glow(Size * 1.3f), Ui.Icon("Farm/Treasure1", 136).Pulsing())
                    .As(out rock.icon)
                    .Hidden(),
                Ui.Icon("Farm/CrossBomb", 132).Pulsing().As(out rock.bombeCross).Hidden(),
                Ui.Icon("Farm/AreaBomb", 132).Pulsing().As(out rock.bombeAoe).Hidden(),
                Ui.Icon(out rock.panelBlock, $"Farm/Rock{id * 7 % 11 % 3}", Size),
                Ui.Stack(Size, Size, Ui.Icon("Farm/Rubble", Size).Named("Rubble"))
                    .With(new Animator { Clips = new(crumble), RealTime = true }, out rock.animator)
                    .Hidden(),
                Ui.Surface("Rock", "Ui/Plate", Color.White.WithAlpha(0))
                    .Size(Size, Size)
                    .Clickable(out rock.button)
                    .Takes(Theme.IconOf(ResourceType.Shovel_currency))
            );
        });
}
