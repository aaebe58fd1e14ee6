/*
 * Runs the digging board: rolls or restores its rocks, places the large reward and opens and
 * closes the panel. Show fetches the shovels and, until one is loaded, the board. ResetBoardData
 * and Restore both clear the rocks, place the large reward and then fill the rocks, in that order.
 * Rarities 2 and 3 make the reward an object under several rocks, which can be clicked once those
 * are opened; rarity 1 hides it in a single rock. When a board ends, the ResetBoard notification
 * brings the next roll.
 */
namespace kwb.UI.Farm;

/// <summary>The hidden treasure: a board of rocks to dig through, floor by floor, for its large reward.</summary>
public sealed partial class FarmPanel : Panel, IBrowsingPopup
{
    public const string ResetBoard = "resetboard",
        ShovelsChanged = "updateShovel";

    public List<RockyElement> RockyList = [];
    public Node largeHolder = null!;
    public Label floorTxt = null!;
    public ToastInforPanelController toastInfor = null!;

    /// <summary>
    /// Null while the large reward is hidden in a single rock, and between boards.
    /// </summary>
    private RandomUIObjectSpawner? posLargeRw;

    /// <summary>The large reward's rarity, and its rock if that is 1.</summary>
    private int SetRarity,
        cordinatorIndex;
    private bool isLargeReward;
    private float floor;

    public static FarmPanel? Instance => Scene.Sole<FarmPanel>();

    public RandomUIObjectSpawner? LargeReward => posLargeRw;

    public FarmGachaReward farmGachaReward => UIUtils.SharedInstance.GetPopup<FarmGachaReward>();

    protected override Node Layer => UIUtils.SharedInstance.below_header_transform;

    private IEnumerable<RockyElement> listBlockLargeReward => RockyList.Where(rock => rock.isBlockLargeReward);

    /// <summary>A weighted roll; <paramref name="otherwise"/> when no entry has any weight.</summary>
    public static T Roll<T>(IReadOnlyList<T>? items, IReadOnlyList<int>? weights, Func<T> otherwise)
    {
        if (items is null || items.Count != weights?.Count)
            throw new ArgumentException("Items and weights must have the same length and not be null.");
        if (weights.Any(weight => weight < 0))
            throw new ArgumentException("Weights must be non-negative.");
        // The count of weights that can be taken off the roll without going below zero is the
        // winner's index. With weights 5, 3, 2 a roll of 6 leaves 1, then -2, so one weight is
        // taken and items[1] wins. The lambda changes roll, so the query must be run just once.
        var roll = Chance.Range(0, weights.Sum());
        var winner = weights.TakeWhile(weight => (roll -= weight) >= 0).Count();
        return winner < items.Count ? items[winner] : otherwise();
    }

    /// <summary>
    /// The fallback is the second entry, so a pool without any weight needs at least two.
    /// </summary>
    public static BaseRewardData Reward(List<BaseRewardData> items, List<int> weights) =>
        Roll(items, weights, () => items[1]);

    /// <summary>
    /// Falls back to 1, the reward hidden in a single rock.
    /// </summary>
    public static int Rarity(List<int> reward, List<int> weights) => Roll(reward, weights, () => 1);

    public override void Show()
    {
        base.Show();
        InitDataShovel();
        // A loaded board outlives Hide, so a later showing fetches the shovels alone.
        if (!isLoaded)
            SetDataReward();
    }

    public override void Hide()
    {
        // Checked before base.Hide, so that hiding a closed panel tells the observers nothing. The
        // value sent says whether the shovels have run out.
        if (active)
            this.PostNotification(ShovelsChanged, shovelCurrent <= 0);
        base.Hide();
    }

    /// <summary>
    /// Also stores the number in floor, within the argument.
    /// </summary>
    public void ShowFloor(float number) => floorTxt.Text = LOCHelper.Format("FLOOR_CURRENT", floor = number);

    protected override void OnCreate()
    {
        base.OnCreate();
        this.AddObserver(ResetBoardData, ResetBoard);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        watchAdsBtn.AddListener(OnClickWatchAds);
        // A finished countdown means a refill is due, so the server is asked for the new count.
        countdown.Ended.Add(InitDataShovel);
    }

    protected override void OnDestroy() => this.RemoveObserver(ResetBoardData, ResetBoard);

    /// <summary>Rolls a new board, and posts it.</summary>
    private void ResetBoardData(object? sender = null, object? args = null)
    {
        var table = FarmData.ShareInstance.data;
        Clear();
        // Must precede the loop below, which skips the rocks marked here as lying over the large
        // reward; those get no reward of their own.
        GeneratorLargeReward(
            Rarity(table.pool2.ConvertAll(entry => entry.reward), table.pool2.ConvertAll(entry => entry.weight))
        );
        var (items, weights) = (
            table.pool.ConvertAll(entry => entry.data_reward),
            table.pool.ConvertAll(entry => entry.weight)
        );
        foreach (var rock in RockyList.Where(rock => !rock.isBlockLargeReward))
            rock.InitData(Reward(items, weights));
        SetBoard(isReduceShovel: false, isUpdateBoard: true);
    }

    private void Restore(DataResponeBoard stored)
    {
        Clear();
        // Clear has wiped the old marks, so the rocks over the large reward are marked again from
        // the stored position.
        RegeneratorLargeReward(stored.xLarge, stored.yLarge, stored.rarity);
        // Zip pairs by position and stops at the shortest list, so rocks without a stored entry
        // stay as Clear left them.
        foreach (var (rock, status, kept) in RockyList.Zip(stored.statusList, stored.rockyList))
        {
            rock.status = status;
            rock.InitData(
                kept.baseRewardData is { } line
                    ? new()
                    {
                        type = line.type,
                        itemId = line.itemId,
                        itemType = line.itemType,
                        currentRarity = line.currentRarity,
                        value = line.value,
                    }
                    : new()
            );
        }
        // The covering rocks may all have been opened before the panel was last left, so the
        // reward must be clickable again at once.
        OfferLargeReward();
    }

    private void Clear()
    {
        // The reward object is a copy made for one board, so it is destroyed here rather than
        // reused.
        posLargeRw?.Node.Destroy();
        (posLargeRw, isLargeReward) = (null, false);
        RockyList.ForEach(rock => rock.ResetElement());
    }

    private void GeneratorLargeReward(int rarity)
    {
        isLargeReward = rarity is 2 or 3;
        if (isLargeReward)
            MakeLargeReward(rarity).SetRandomAnchorAndPivot();
        else
            HideBigReward(Chance.Range(0, DigGrid.Rocks));
        CheckOverlapse();
    }

    private void RegeneratorLargeReward(float x, float y, int rarity)
    {
        if (rarity is 2 or 3)
            MakeLargeReward(rarity).SetDataPoint(new(x, y));
        else
            HideBigReward((int)x);
        CheckOverlapse();
    }

    /// <summary>
    /// Starts out unclickable; OfferLargeReward changes that once the rocks above are open.
    /// SetRarity must be set before CheckOverlapse, which uses it to find those rocks.
    /// </summary>
    private RandomUIObjectSpawner MakeLargeReward(int rarity)
    {
        posLargeRw = Templates
            .Get(RandomUIObjectSpawner.PathOf(rarity))
            .Copy(largeHolder)
            .Require<RandomUIObjectSpawner>();
        (posLargeRw.farmPanel, posLargeRw.canClick, SetRarity) = (this, false, rarity);
        return posLargeRw;
    }

    private void HideBigReward(int rockId)
    {
        (SetRarity, cordinatorIndex) = (1, rockId);
        // An id outside the board marks no rock instead of throwing.
        RockyList.ElementAtOrDefault(rockId)?.isBigReward = true;
    }

    /// <summary>Marks the rocks over the large reward.</summary>
    private void CheckOverlapse()
    {
        // A reward hidden in a single rock has no object, so no rocks are marked for it.
        if (posLargeRw?.anchornator is not { } place)
            return;
        foreach (var id in DigGrid.RocksOver(SetRarity, place.X, place.Y))
            RockyList.ElementAtOrDefault(id)?.isBlockLargeReward = true;
    }

    private void OfferLargeReward() => posLargeRw?.canClick = listBlockLargeReward.All(rock => rock.isOpened);
}
