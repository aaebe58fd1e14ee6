/*
 * Plays out the result of one merge that has already gone through. SetData ends whatever the last
 * result left running, puts the icons back and fills them from the slots, and then starts the
 * tween of AnimateAnim that flies the ingredients into the centre. When that tween completes,
 * Finale swaps the target for the merged item, brings in the celebration and starts
 * ShowDescription, which reveals the gains one by one. SetData can be called again on the same
 * panel, so whatever Finale changes has to be undone in ResetItemPos.
 */
namespace kwb.UI;

/// <summary>The result of one merge: the ingredients fly into the target, which turns into its next rarity.</summary>
public sealed class MergeSuccessPanel : Panel, IBuildingTabScreen
{
    /// <summary>Seconds between two lines of the gains, and until a merge of two ingredients closes by itself.</summary>
    private const float LineInterval = 0.1f,
        CloseDelay = 3;

    /// <summary>Two icons for a merge of two ingredients, and the last for a merge of one.</summary>
    private static readonly Vector2[] startPos = [new(-340, 0), new(340, 0), new(0, -330)];

    public BasicItem targetItem = null!;
    public List<BasicItem> _items = [];
    public MergeGains descriptionGroup = null!;
    public MergeEffectControl mergeEffectControl = null!;

    /// <summary>What the finale brings in: the title, the rays, the gains' ground and the way out.</summary>
    public List<Node> celebration = [];

    /// <summary>
    /// Held so that the next SetData can cancel the flight before it resets the icons that the
    /// flight moves.
    /// </summary>
    private Tween? show;

    /// <param name="unifyItems">The target's slot and the ingredients', as they were before the merge.</param>
    public void SetData(EquipmentData data, List<UnifyItem> unifyItems, int numberRequire)
    {
        StopAllRoutines();
        show?.Cancel();
        ResetItemPos();
        Report(data);
        targetItem.SetDataOnMerge(data);
        // With one ingredient the third icon alone is used, which starts on the middle axis at (0,
        // -330). Otherwise the first two come in from left and right. The icons not chosen stay
        // hidden by ResetItemPos.
        var icons = numberRequire == 1 ? _items[2..] : _items[..2];
        // Skip(1) passes over the target's own slot, so unifyItems[1] fills icons[0] and
        // unifyItems[2] fills icons[1].
        foreach (var (icon, slot) in icons.Zip(unifyItems.Skip(1)))
            icon.SetDataOnMerge(slot.Data!, isMaterial: slot.MaterialId != 0);
        var next = new MergePreview(data);
        descriptionGroup.SetData(data, next);
        show = AnimateAnim(icons).InRealTime().OnComplete(() => Finale(next.Item, closes: numberRequire > 1));
    }

    public void ResetItemPos()
    {
        // Zip pairs by index, so _items has to keep the order of startPos. Build makes one icon
        // for each start position.
        foreach (var (icon, start) in _items.Zip(startPos))
        {
            (icon.Node.Box().Offset, icon.Node.LocalRotation) = (start, 0);
            icon.Hide();
        }
        // Finale leaves the target at 1.6 times its size, and the next merge would start with it
        // that large.
        targetItem.Node.LocalScale = Vector2.One;
        celebration.ForEach(part => part.Hide());
    }

    private static void Report(EquipmentData item)
    {
        var tracking = EventTracking.instance;
        tracking.Track_Earn_Resource($"{item.equipmentId}", ResourceType.Equipment, 1, "merge", "0");
        tracking.ReportItem(item.equipmentId, item.equipmentType, item.currentRarity, "Merge");
    }

    /// <summary>Two ingredients swing first; one takes twice as long, and only waits.</summary>
    private Sequence AnimateAnim(List<BasicItem> icons)
    {
        // Waiting and flying take this long each: two icons need 0.5 + 0.5 = 1 second, and a
        // single one 1 + 1 = 2 seconds.
        var seconds = icons.Count == 1 ? 1 : 0.5f;
        var steps = Tween.Sequence(Node);
        foreach (var (index, icon) in icons.Index())
        {
            // Index 0 gives 20 and index 1 gives -20, so the pair tilts in opposite directions. As
            // loops runs from 0 to 5, the sine is zero at each whole number, which makes five
            // swings to one side and ends upright.
            var swing = icons.Count == 1 ? 1 : 20 - 40 * index;
            // Both parts are placed by time from the start of the sequence, so the icons move
            // together and not one after the other.
            steps
                .At(
                    0,
                    Tween.Value(
                        0f,
                        5,
                        seconds,
                        loops => icon.Node.LocalRotation = swing * MathF.Abs(MathF.Sin(loops * MathF.PI))
                    )
                )
                .At(seconds, icon.Node.Box().OffsetTo(Vector2.Zero, seconds).Eased(Ease.InBack));
        }
        return steps;
    }

    private void Finale(EquipmentData result, bool closes)
    {
        // This stands before the check of active, so that closing the panel during the flight does
        // not skip the request.
        if (result.currentRarity == Rarity.Better)
            Protocol_Set.Protocol_GetUndoubtedlyNeed_Request(false, _ => GameDataManager.reworkSttp = true);
        if (!active)
            return;
        // The ingredients now lie at the centre with the target and would cover or surround it.
        _items.ForEach(icon => icon.Hide());
        targetItem.SetDataOnMerge(result);
        targetItem.Node.ScaleTo(1.6f, 0.5f).Eased(Ease.InOutBack).InRealTime();
        celebration.ForEach(part => part.Show());
        Run(ShowDescription());
        mergeEffectControl.CallEffect(result.currentRarity);
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
        if (closes)
            this.StartDelayMethodRealTime(CloseDelay, Hide);
    }

    private IEnumerator<Wait> ShowDescription()
    {
        var lines = descriptionGroup.Node.Children.Select(line => line.GetOrAdd<Group>()).ToList();
        lines.ForEach(line => line.Alpha = 0);
        // The first line appears at once and each further one 0.1 seconds later, so the fourth
        // shows after about 0.3 seconds.
        foreach (var line in lines)
        {
            line.Alpha = 1;
            yield return Wait.RealSeconds(LineInterval);
        }
    }

    [Template("Popups/MergeSuccessPanel")]
    private static Node Build() =>
        Ui.Overlay<MergeSuccessPanel>(panel =>
            {
                var icons = Array.ConvertAll(startPos, _ => BasicItem.Build(200).On(Spot.Centre));
                panel._items = [.. icons.Select(icon => icon.Require<BasicItem>())];
                var (rays, title) = (Ui.Rays(900), Ui.Ribbon("MERGE_DONE", Tone.Gold).At(Spot.Centre, 0, 620));
                var gains = Ui.Plate(MergeGains.Build(out panel.descriptionGroup).Gap(20))
                    .Width(800)
                    .At(Spot.Centre, 0, -260);
                var wayOut = Ui.TapAnywhere(out panel.closeButton);
                // The same nodes are also placed in the layer below. The list only lets
                // ResetItemPos hide them and Finale show them together.
                panel.celebration = [rays, title, gains, wayOut];
                return Ui.Layer(
                    Ui.Stack(900, 900, rays, BasicItem.Build(200).As(out panel.targetItem))
                        .With(icons)
                        .With(MergeEffectControl.Build().As(out panel.mergeEffectControl))
                        .At(Spot.Centre, 0, 220),
                    title,
                    gains,
                    wayOut
                );
            })
            .OnDarkGround()
            .Hidden();
}
