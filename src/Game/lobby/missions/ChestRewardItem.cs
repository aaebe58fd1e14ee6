namespace kwb.UI;

/// <summary>An event's milestone chest. A tap claims it when it is ready, and looks into it until then.</summary>
public sealed class ChestRewardItem : Component
{
    public MilestoneChest look = null!;

    /// <summary>Stands in for the chest of a milestone that shows its prize.</summary>
    public BasicItem _item = null!;

    private TaskData _data = null!;
    private EventRequestData _requestData = null!;
    private BlockRewards _blockRewards = null!;

    public Button _button => look.chestBtn;
    public TaskStatus TaskStatus => _data.status;

    public void SetData(TaskData milestone, EventRequestData requestData, BlockRewards blockRewards)
    {
        (_data, _requestData, _blockRewards) = (milestone, requestData, blockRewards);
        look.Set(milestone.conditions[0].conditionValue, TaskStatus, OnClaim);
        var showsItem = milestone is { isShowItemIcon: true, rewards.Count: > 0 };
        look.picture.Node.SetActive(!showsItem);
        _item.Node.SetActive(showsItem);
        if (!showsItem)
            return;
        milestone.rewards[0].isSupper = true;
        _item.SetData(milestone.rewards[0]);
        _item.SetEnable(false);
    }

    public void OnClaim()
    {
        UIUtils.SharedInstance.ActionOn<RewardPopup>(missions => missions.Report("click"));
        if (TaskStatus == TaskStatus.Completed)
            Node.GetInParents<Panel>()!
                .SendClaim(Protocol_Set.Protocol_ClaimEventMilestone_Request, _requestData, "ChestItem");
        else if (TaskStatus == TaskStatus.Claimed)
            return;
        else if (_data is not { isShowItemIcon: true, rewards: [var prize] })
            _blockRewards.OnShow(_data, Position);
        else if (prize is { type: ResourceType.Equipment, itemType: > EquipmentType.Choice })
            Lobby.buildingInfoPopup.ShowInfoBuilding(prize);
        else
            _blockRewards.OnShowInfo(prize, Position);
    }

    /// <summary>Shows an event's points and chests on a track from <see cref="BuildTrack"/>.</summary>
    public static void Fill(MilestoneTrack track, EventData data)
    {
        var chests = data.milestone ?? [];
        track.Node.SetActive(chests.Count > 0);
        track.Set(
            data.taskPoint,
            chests.ConvertAll(chest => new Milestone(chest.conditions[0].conditionValue, chest.status, chest.rewards)),
            _ => { }
        );
        foreach (var (look, chest) in track.Chests.Zip(chests))
            look.Node.Require<ChestRewardItem>().SetData(chest, RewardEvents.RequestFor(data, chest), track.contents);
    }

    /// <summary>How far the points have come on the straight way from <paramref name="start"/> to the last chest.</summary>
    public static float ShareOf(EventData data, int start = 0) =>
        data.milestone is [.., { conditions: [{ conditionValue: var last }, ..] }] && last > start
            ? Math.Clamp((float)(data.taskPoint - start) / (last - start), 0, 1)
            : 0;

    public static Node BuildTrack(out MilestoneTrack track, string pointIcon = "Currency/7")
    {
        var node = MilestoneTrack.Build(out track, pointIcon);
        var chest = new ChestRewardItem { look = track.bar.GetInChildren<MilestoneChest>(includeInactive: true)! };
        var prize = BasicItem.Build(96).As(out chest._item).At(Spot.Centre, 0, 6).Hidden();
        // Taps go through it to the chest.
        chest._item.canvasGroup.BlocksPointer = false;
        chest.look.Node.With(chest).With(prize);
        prize.SiblingIndex = chest.look.picture.Node.SiblingIndex;
        return node;
    }
}
