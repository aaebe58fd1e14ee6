/*
 * Plays a timed show in real seconds over a layer that a subclass builds with Stage and starts
 * with MergeAnim. MergeAnim resets what the last run left, sets the icons swirling, and queues the
 * glow, the burst, the slide of the results and the close button on one tween sequence. Stage has
 * to come first, since it fills the fields that the run moves.
 */
namespace kwb.UI;

/// <summary>The show after any "merge all": some icons swirl together and burst, and the results pop in one by one.</summary>
public abstract class MergeAllShow : Panel
{
    protected const int Swirlers = 5;

    /// <summary>Real seconds until the swirling icons glow, and until they burst.</summary>
    private const float delayShowGlow = 1.2f,
        delayAnimationRotate = 2.2f;

    private static readonly Vector2 OffScreen = new(0, 1714);

    public Button closeBtn = null!;
    public List<FakeMergeItem> _fakeItem = [];
    public Box _resultItemGroup = null!;
    public Node glow = null!;
    public MergeEffectControl mergeEffectControl = null!;

    /// <summary>
    /// The sequence belongs to this node, so cancelling it keeps a burst or a close button still to
    /// come from firing after the show is closed.
    /// </summary>
    public override void Hide()
    {
        Tween.CancelAll(Node);
        base.Hide();
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(Hide);

    /// <param name="swirling">How many of the icons have something to show.</param>
    protected void MergeAnim(int swirling, List<Group> results, Rarity highestRarity)
    {
        // The reset hides the swirling icons, so showing them below enables them afresh, which
        // puts each back on the ring at full size with its glow out.
        SetDefault(results);
        Node.BringToFront();
        Show();
        // The burst at 2.2 s meets the end of the swirl: FakeMergeItem waits 0.4 s and 0.7 s, then
        // closes its radius in 1.1 s.
        var (steps, burst) = (Tween.Sequence(Node), delayAnimationRotate);
        steps.Pause(burst).Then(() => CallEffect(highestRarity));
        foreach (var swirler in _fakeItem.Take(swirling))
        {
            swirler.Show();
            swirler.StartRotate();
            steps.At(delayShowGlow, swirler.glow.FadeTo(0.8f, 0.7f)).At(burst + 0.05f, swirler.Node.ScaleTo(0, 0.1f));
        }
        // The results slide in at 3.15 s. Reveal runs on its own, so the close button follows 0.3
        // s after it starts, however many tiles there are.
        steps
            .At(burst + 0.95f, _resultItemGroup.OffsetTo(Vector2.Zero, 0.4f).Eased(Ease.OutBack))
            .With(glow.ScaleTo(1, 0.15f))
            .Then(() => Run(Reveal(results)))
            .Pause(0.3f)
            .Then(closeBtn.Show)
            .InRealTime();
    }

    /// <param name="icon">Builds one of those that swirl.</param>
    protected Node Stage(Func<Node> icon, Node results)
    {
        var ring = Ui.Stack(900, 900, Ui.Glow(520).Pulsing());
        for (var i = 0; i < Swirlers; i++)
            ring.With(FakeMergeItem.Build(icon(), i, Swirlers));
        // The icons are built hidden, so the search has to include inactive ones.
        _fakeItem = ring.GetAllInChildren<FakeMergeItem>(includeInactive: true);
        return Ui.Layer(
            glow = Ui.Rays(1100),
            ring,
            MergeEffectControl.Build().As(out mergeEffectControl),
            Ui.Column(Ui.Ribbon("MERGE_DONE", Tone.Gold), results).Width(1000).At(Spot.Centre).As(out _resultItemGroup),
            Ui.TapAnywhere(out closeBtn)
        );
    }

    /// <summary>
    /// Expects tiles at alpha 0, as SetDefault leaves them; the third lights up about 0.6 s after
    /// the start.
    /// </summary>
    private static IEnumerator<Wait> Reveal(List<Group> results)
    {
        foreach (var tile in results)
        {
            yield return Wait.RealSeconds(0.2f);
            tile.Alpha = 1;
            tile.Node.Scaled(1.4f).ScaleTo(1, 0.2f).InRealTime();
        }
    }

    private void SetDefault(List<Group> results)
    {
        Tween.CancelAll(Node);
        (_resultItemGroup.Offset, glow.LocalScale) = (OffScreen, Vector2.Zero);
        results.ForEach(tile => tile.Alpha = 0);
        _fakeItem.ForEach(swirler => swirler.Hide());
        closeBtn.Hide();
    }

    private void CallEffect(Rarity rarity)
    {
        mergeEffectControl.CallEffect(rarity);
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
    }
}
