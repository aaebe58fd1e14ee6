/*
 * Drives the merge screen and tells the gear and building errands whether a visit there pays.
 * HasWork answers from the item data, while TryAct makes one move a turn, picked by NextStep from
 * what the panel shows at that moment. Both rest on NextRecipe, so a recipe that justified the
 * visit is also the one that gets laid out tile by tile.
 */
namespace Duskmere.Testing;

/// <summary>The bot merges all that comes in threes, and raises what he fights with by the spares of the higher grades.</summary>
internal sealed class MergeHabits : IHabit
{
    private static UnifyPanel Forge => TitleScreenController.Instance.mergePanel;

    public static bool HasWork(bool ofBuildings) => HasTriples(ofBuildings) || NextRecipe(ofBuildings) is not null;

    public bool TryAct(Bot bot)
    {
        // The hit test at the middle of the screen gives up the turn when something else lies over
        // the panel.
        if (Pointer.HitAt(Vector2.Zero)?.GetInParents<UnifyPanel>() is null)
            return false;
        bool ofBuildings =
            TitleScreenController.Instance.equipmentPanel.selectedType != EquipmentPanelSelectedType.EQUIPMENT;
        // The grid changes when an item has flown to its slot.
        if (!Forge.unifyItemPref.Node.ActiveSelf)
            LobbyErrands.Reach(bot, NextStep(ofBuildings), nameof(UnifyPanel));
        return true;
    }

    private static Component NextStep(bool ofBuildings)
    {
        if (Forge._confirmMergePopup.active)
            return Forge._confirmMergePopup._confirmButton;
        if (Forge.mergeBtn.Node.IsActive)
            return Forge.mergeBtn;
        if (Forge.mergeAllBtn is { Interactable: true, Node.IsActive: true })
            return Forge.mergeAllBtn;
        // The target heads the recipe and is skipped once it is selected. Tiles that are no longer
        // available are passed over, so [target, a, b] is tapped in that order over three turns.
        // With no free tile left, the back button leaves the screen.
        var wanted = NextRecipe(ofBuildings)?.Skip(Forge.IsFirstItemSelected ? 1 : 0) ?? [];
        return wanted.Select(FreeTileOf).FirstOrDefault(tile => tile is not null)?.button ?? Forge.backBtn;
    }

    [Habit]
    private static IHabit Merge() => new MergeHabits();

    [Habit]
    private static IHabit AdmireTheMerge() => ScreenHabits.On<MergeAllSuccessPanel>(result => [result.closeBtn]);

    private static UnifyItem? FreeTileOf(EquipmentData item) =>
        Forge.unifyItems.Find(tile => tile.Data?.dataId == item.dataId && tile.State == UnifyItemState.Available);

    /// <summary>
    /// The "is var" pattern always matches; it only names the new rules so that both tests read the
    /// same instance.
    /// </summary>
    private static bool HasTriples(bool ofBuildings) =>
        new MergeRules(ofBuildings) is var rules && rules.IsMergeAble() && rules.mergeableExilentItems;

    /// <summary>An item in use, and after it the spares that would raise it.</summary>
    private static List<EquipmentData>? NextRecipe(bool ofBuildings)
    {
        var rules = new MergeRules(ofBuildings);
        // Every owned building counts as in use, but only the gear that is worn.
        var inUse = (ofBuildings ? BuildingConfigs.OwnedItems() : rules.Items.Where(EquipmentDataHelper.IsEquipped))
            .Select(item => item.dataId)
            .ToHashSet();
        foreach (var target in rules.Items.Where(item => inUse.Contains(item.dataId)))
        {
            if (MergeRules.RuleFor(target) is not { canUpgrade: true } rule)
                continue;
            // Candidates in use are struck out, so raising one item never spends another that he
            // fights with.
            var spares = rules
                .CandidatesFor(target, rule.itemRariryRequire, rule.numberItemRequire != 0)
                .FindAll(item => !inUse.Contains(item.dataId));
            // With two required and three spares, the first two are taken; with one spare, the
            // search moves on to the next target.
            if (spares.Count >= rule.requireItemCount)
                return [target, .. spares[..rule.requireItemCount]];
        }
        return null;
    }
}
