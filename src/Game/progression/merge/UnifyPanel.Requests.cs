namespace kwb.UI;

// Merging, and its results.
public sealed partial class UnifyPanel
{
    public void OnMergeItems()
    {
        if (!IsReady)
            return;
        // A material leaves the slot its placeholder.
        var used = targetUnify.Skip(1).Where(slot => slot.MaterialId == 0).Select(slot => slot.Data!).ToList();
        if (used.Exists(item => item.isSupper))
            _confirmMergePopup.Ask("MERGE_CONFIRM_TEXT");
        else if (UsesUpAKind(used))
            _confirmMergePopup.Ask("MERGE_LAST_TEXT");
        else
            ConfirmMergeItem();
    }

    /// <summary>Of some building that goes into the merge, none would be left, and the town could not build it any more.</summary>
    private bool UsesUpAKind(List<EquipmentData> used)
    {
        // The slots may hold the items of an earlier profile.
        var usedIds = used.ConvertAll(item => item.dataId);
        return ofBuildings
            && used.Exists(item =>
                item.equipmentId > 0
                && BuildingMetaHelper.listMetaBuildings.TrueForAll(other =>
                    other.equipmentId != item.equipmentId || usedIds.Contains(other.dataId)
                )
            );
    }

    public void ConfirmMergeItem()
    {
        if (!IsReady)
            return;
        this.SendChange<MergeSuccessDataResponse>(
            (success, fail) => Protocol_Set.Protocol_MergeEquipment_Request(targetUnify, success, fail),
            OnMergeSuccess,
            Reload
        );
    }

    public void OnMergeAllItems()
    {
        if (!rules.mergeableExilentItems)
            return;
        this.SendChange<MergeSuccessDataResponse>(
            (success, fail) => Protocol_Set.Protocol_MergeAllEquipment_Request(success, ofBuildings ? 1 : 0, fail),
            OnMergeAllSuccess,
            Reload
        );
    }

    /// <summary>The slots still hold the items as they were before the merge.</summary>
    private void OnMergeSuccess(MergeSuccessDataResponse answer)
    {
        if (active && targetMergeData is { } target)
            UIUtils.SharedInstance.ShowPopup<MergeSuccessPanel>(result =>
                result.SetData(target, targetUnify, numberRequire)
            );
        Finish(answer.data, isAll: false);
    }

    private void OnMergeAllSuccess(MergeSuccessDataResponse answer)
    {
        if (answer.data.rewards is not [_, ..])
            return;
        if (active)
            UIUtils.SharedInstance.GetPopup<MergeAllSuccessPanel>().AddFakeItem(rules.mergeAbleDatas, answer.data);
        Finish(answer.data, isAll: true);
    }

    private void Finish(MergeData result, bool isAll)
    {
        Reload();
        Prefs.Player.SetInt(ValuePackControl.JUST_MERGE_FINISHED, 1);
        MergeTriggers.Record(isAll, MergeTriggers.Equipment, MergeEffectControl.HighestOf(result.rewards));
    }

    private void Reload()
    {
        OnLoadData();
        Lobby.equipmentPanel.OnLoadData(false);
    }
}
