/*
 * Loads the board from the server and sends it every dig, claim and board end. SetDataReward
 * fetches the board and either restores it or has a new one rolled. SetBoard and the claims pass
 * through SendInTurn, which queues them in unsent; SendNext lets the next one go when none is
 * under way, and is called again after each answer. Claims also hold isClaiming, which keeps the
 * board busy until they are answered. A failed change ends in Reload, which drops whatever was
 * still queued.
 */
namespace kwb.UI.Farm;

// The board changes at the tap, and the server hears of each change in turn. After a failure the server's board comes back.
public sealed partial class FarmPanel
{
    /// <summary>
    /// Each entry carries a body that was filled in before it was queued, so a post holds the board
    /// as it was at its own tap, however long it waits.
    /// </summary>
    private readonly Queue<Action> unsent = new();
    private bool isLoaded,
        isClaiming;

    /// <summary>The rocks take no taps until the board is known, or while a claim is out.</summary>
    public bool IsBusy => !isLoaded || isClaiming;

    private static string Token => GameDataManager.LoginData.token;

    /// <summary>
    /// Claimed rocks become Used and so drop out of this list, which keeps them from being claimed
    /// a second time.
    /// </summary>
    private List<RockyElement> Claimable =>
        RockyList.FindAll(rock => rock is { haveReward: true, status: DigGrid.Opened });

    /// <summary>Fetches the board.</summary>
    public void SetDataReward()
    {
        // Changes still waiting belong to the board that is about to be replaced.
        unsent.Clear();
        (isLoaded, isClaiming) = (false, false);
        Protocol_Set.Protocol_GetBoardData_Request(
            Token,
            answer =>
            {
                // Hiding and showing the panel before the board arrives sends a second request.
                // The first answer with data wins, and a later one must not overwrite digs made
                // since.
                if (!this.IsAlive() || isLoaded || answer.data is not { } stored)
                    return;
                isLoaded = true;
                ShowFloor(stored.floor);
                if (stored.isNewBoard)
                    ResetBoardData();
                else
                    Restore(stored);
                CheckisEnd();
            },
            // A board that cannot be had is asked for again at the next showing.
            () =>
            {
                // A player who has already closed the panel, or whose board came by another
                // request, is not told of the failure.
                if (!this.IsAlive() || isLoaded || !active)
                    return;
                Hide();
                Protocol_Set.TellNoAnswer();
            }
        );
    }

    /// <summary>
    /// Posts the current board. Statuses go along every time, but the rocks' contents only with
    /// isUpdateBoard, and a shovel is charged only with isReduceShovel.
    /// </summary>
    public void SetBoard(bool isReduceShovel, bool isUpdateBoard)
    {
        // Without a large reward object, x carries the id of the rock that hides the big reward:
        // rock 7 is posted as (7, 0), and RegeneratorLargeReward turns x back into the id.
        var place = posLargeRw?.anchornator ?? new(cordinatorIndex, 0);
        var posted = new Sumboard
        {
            rockyList = isUpdateBoard ? RockyList.ConvertAll(Describe) : [],
            statusList = RockyList.ConvertAll(rock => rock.status),
            isBigReward = isLargeReward,
            rarity = SetRarity,
            usingShovel = isReduceShovel,
            shovel_amount = isReduceShovel ? 1 : 0,
            xLarge = place.X,
            yLarge = place.Y,
        };
        SendInTurn<FarmDataRespone>(
            (success, fail) => Protocol_Set.Protocol_SetSUMBoard(posted, success, fail),
            answer =>
            {
                // An earlier answer does not know of the digs that are still to be sent.
                if (unsent.Count > 0)
                    return;
                ShowShovels(answer.data.shovel, answer.data.shovelData);
                OfferLargeReward();
            }
        );
    }

    /// <summary>Claims every reward that lies open.</summary>
    public void ClaimRocks()
    {
        // Kept from the time of the tap, so the rocks marked on the answer are exactly those whose
        // lines were sent.
        var rocks = Claimable;
        var lines = rocks.ConvertAll(LineOf);
        // The tag is computed from the same list that is sent beside it, so the lines must not
        // change after this.
        var claim = new RewardCell { item_list = lines, md5 = Protocol_Set.DigBoardTag(lines) };
        AudioManager.Instance.PlaySound(SoundName.Hidden_Treasure_Reward_Receive);
        SendClaim<DataCellClaimGameRespone>(
            (success, fail) => Protocol_Set.Protocol_PostClaimCell(claim, success, fail),
            answer =>
            {
                // The rocks must be Used before SetBoard, which copies their statuses into the
                // post at once.
                rocks.ForEach(rock => rock.SetStatus(DigGrid.Used));
                SetBoard(isReduceShovel: false, isUpdateBoard: true);
                Lobby.showRewardItemsPanel.SetData(answer.data.listItemReward.Summed(), "Farm_Treasure");
            }
        );
    }

    public void ClaimBigReward(RockyElement rock)
    {
        AudioManager.Instance.PlaySound(SoundName.Hidden_Treasure_Reward_Receive);
        SetEndBoard(rock);
    }

    public void ClaimLargeReward()
    {
        if (!IsBusy)
            SetEndBoard(null);
    }

    /// <summary>Ends a board whose large reward was marked as claimed, but which never ended.</summary>
    public void CheckisEnd()
    {
        // A Used big reward rock means the claim was recorded but no new board followed, so the
        // end is sent again for it.
        if (RockyList.Find(rock => rock.isBigReward) is { status: DigGrid.Used } rock)
            SetEndBoard(rock);
    }

    private static RockyElementData Describe(RockyElement rock) =>
        new()
        {
            status = rock.status,
            haveReward = rock.haveReward,
            baseRewardData = new()
            {
                type = rock.baseReward.type,
                itemId = rock.baseReward.itemId,
                itemType = rock.baseReward.itemType,
                currentRarity = rock.baseReward.currentRarity,
                value = rock.baseReward.value,
            },
        };

    private static FakeBaseReward2 LineOf(RockyElement rock) =>
        new()
        {
            type = rock.baseReward.type.ToString(),
            itemId = rock.baseReward.itemId,
            itemType = rock.baseReward.itemType,
            currentRarity = rock.baseReward.currentRarity,
            value = rock.baseReward.value,
        };

    /// <summary>
    /// Claims the large reward and finishes the board, taking along the rewards that still lie open
    /// on it. The rock is null when the large reward is an object of its own rather than hidden in
    /// one rock.
    /// </summary>
    private void SetEndBoard(RockyElement? bigRock)
    {
        var lines = Claimable.ConvertAll(LineOf);
        var claim = new RewardEnd
        {
            rarity = SetRarity,
            item_list = lines,
            md5 = Protocol_Set.DigBoardTag(lines),
        };
        SendClaim<DataEndGameRespone>(
            (success, fail) => Protocol_Set.Protocol_PostEndBoard_Request(claim, success, fail),
            answer =>
            {
                var end = answer.data;
                if (bigRock is not null)
                {
                    // Recorded while the old board is still in place; the new board's post is
                    // queued behind it.
                    bigRock.SetStatus(DigGrid.Used);
                    SetBoard(isReduceShovel: false, isUpdateBoard: true);
                }
                // Must come before the two calls below: ShowFloor overwrites floor, and the
                // ResetBoard observer rolls a new SetRarity, while the chest needs those of the
                // finished board.
                farmGachaReward.InitData(
                    end.colors,
                    end.listItemReward?.Summed(),
                    end.last_item_list,
                    SetRarity,
                    (int)floor
                );
                ShowFloor(end.floor);
                this.PostNotification(ResetBoard);
            }
        );
    }

    private void SendClaim<T>(Changes.Request<T> request, Action<T> done)
        where T : class
    {
        // Set at the tap rather than at sending, so the rocks are already blocked while the claim
        // waits behind earlier posts. A failure clears it by way of Reload.
        isClaiming = true;
        SendInTurn(
            request,
            answer =>
            {
                isClaiming = false;
                done(answer);
            }
        );
    }

    private void SendInTurn<T>(Changes.Request<T> request, Action<T> done)
        where T : class
    {
        unsent.Enqueue(() =>
            this.SendChange(
                request,
                answer =>
                {
                    // Runs ahead of SendNext, so a post made by the handler is queued by the time
                    // the next change is picked.
                    done(answer);
                    SendNext();
                },
                Reload
            )
        );
        SendNext();
    }

    private void SendNext()
    {
        // Called after each enqueue and each answer. While a change is out it does nothing, and
        // that change's answer calls it again.
        if (!this.IsSending && unsent.TryDequeue(out var send))
            send();
    }

    /// <summary>A new board that was not taken is not rolled again at once: the server may be refusing every one.</summary>
    private void Reload()
    {
        InitDataShovel();
        // An opened rock shows that the board was already in play, so the server's copy is fetched
        // in its place.
        if (RockyList.Exists(rock => rock.isOpened))
        {
            SetDataReward();
            return;
        }
        unsent.Clear();
        (isLoaded, isClaiming) = (false, false);
        // With isLoaded false, the next Show asks for the board again.
        Hide();
    }
}
