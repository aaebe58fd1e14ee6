namespace kwb.UI;

/// <summary>
/// What the gold and the skill roll share: over the paused battle, lights chase round a ring of prizes and stop on the
/// picks, which then turn into cards. The picks are drawn before it starts. Everything runs in real time.
/// </summary>
public abstract partial class LuckyTrainUI : Panel
{
    public const int Slots = 16;
    public const int Jackpot = 5;
    private const float RestingAlpha = 180 / 255f;
    private const float SkipDelay = 3;

    /// <summary>The ring slot of each pick.</summary>
    protected readonly List<int> picks = [];

    /// <summary>What the cards on their way have yet to grant.</summary>
    private readonly Queue<Action> owed = [];

    private bool clickNextBtn;

    /// <summary>The lights are over or skipped.</summary>
    private bool skip;

    public static bool IsAnyOpen => Scene.FindAll<LuckyTrainUI>().Exists(roll => roll.active);

    protected abstract RollPace Pace { get; }

    private static Color Resting => new(0, 0, 0, RestingAlpha);

    public override void Show()
    {
        base.Show();
        PauseController.SharedInstance.Hold(this);
        AudioManager.Instance.PlayMusic(SoundName.Lucky_Train_BGM);
        AudioManager.Instance.SetLowPassFilter(false);
        Node[] unseen =
        [
            aura,
            ShowStats.Node,
            starTrail,
            vfxCoin,
            vfxGlow,
            light,
            tapToSkipBtn.Node,
            remuseBtn.Node,
            .. bgSelects,
            .. listFireWork,
            .. cards.Select(card => card.Node),
            .. luckyTrainSelecteds.Select(marker => marker.Node),
        ];
        foreach (var piece in unseen)
            piece.Hide();
        heading.Box().Offset = AboveRing;
        DimGlows();
        (BGImg.Color, clickNextBtn, skip) = (Resting, false, true);
        nextBtn.Node.CancelTweens();
        nextBtn.Node.LocalScale = Roll.LocalScale = Vector2.Zero;
        picks.Clear();
        Deal();
    }

    public override void Hide()
    {
        if (!Node.IsActive)
            return;
        while (owed.Count > 0)
            GrantNext();
        base.Hide();
        LevelManager.Current.ResumeMusic();
        PauseController.SharedInstance.Release(this);
        OnClosed();
    }

    public void RollLuckyTrain()
    {
        if (clickNextBtn)
            return;
        (clickNextBtn, skip) = (true, false);
        vfxCoin.Show();
        nextBtn.Node.CancelTweens();
        OnRoll();
        if (picks.Count == Jackpot)
            Run(FivePicks());
        else if (picks.Count == 3)
            Run(ThreePicks());
        else if (picks.Count == 1)
            Run(OnePick());
        this.StartDelayMethodRealTime(SkipDelay, () => tapToSkipBtn.Node.SetActive(!skip));
    }

    public void TapToSkip()
    {
        if (skip)
            return;
        DimGlows();
        for (var pick = 0; pick < picks.Count; pick++)
            Frame(pick);
        Run(DelayShowStats());
    }

    protected static Tween Grow(Node piece, float scale, float seconds, float delay = 0, Ease ease = Ease.Linear) =>
        piece.ScaleTo(scale, seconds).Delayed(delay).Eased(ease).InRealTime();

    /// <summary>Draws the prizes, puts them on the ring and lets the screen appear.</summary>
    protected abstract void Deal();

    /// <summary>The start button has been pressed.</summary>
    protected abstract void OnRoll();

    /// <summary>The lights have stopped.</summary>
    protected virtual void OnStopped() { }

    /// <summary>Turns each pick into its card, and offers the way out.</summary>
    protected abstract IEnumerator<Wait> ShowCards();

    /// <summary>The last card is filled. Only now is the chest used up: who leaves the game before finds it on the map again.</summary>
    protected abstract void OnGranted();

    protected virtual void OnClosed() { }

    /// <summary>Five picks lie side by side; fewer are scattered.</summary>
    protected void ChooseSlots(int count)
    {
        List<int> slots = [.. Enumerable.Range(Chance.Range(0, Slots), Slots).Select(slot => slot % Slots)];
        if (count != Jackpot)
            Chance.Shuffle(slots);
        picks.AddRange(slots.Take(count));
    }

    /// <summary>The slots pop up in two runs round the ring.</summary>
    protected void IntroduceSlots(float start, float gap, float seconds, Ease ease)
    {
        for (var i = 0; i < Slots; i++)
        {
            var (slot, delay) = ((i + 6) % Slots, start + i % 8 * gap);
            content[slot].Node.LocalScale = frames[slot].LocalScale = Vector2.Zero;
            Grow(content[slot].Node, 0.7f, seconds, delay, ease);
            Grow(frames[slot], 1, seconds, delay, ease);
        }
    }

    /// <summary>Flies a pick's marker to its card, which <paramref name="fill"/> then fills, granting the prize.</summary>
    protected void Reveal(int pick, Action<StatSkill> fill, SoundName sound = SoundName.None)
    {
        var card = cards[pick];
        card.Node.LocalScale = Vector2.Zero;
        card.Node.Box().Offset = new Vector2(0, CardPitch * ((CardCount - 1) / 2f - pick));
        card.Node.Show();
        owed.Enqueue(() => fill(card));
        Run(Fly(luckyTrainSelecteds[pick].Node));

        IEnumerator<Wait> Fly(Node marker)
        {
            yield return Wait.RealSeconds(0.1f * pick);
            AudioManager.Instance.PlaySound(sound);
            Grow(marker, 1.2f, Pace.Marker, ease: Ease.OutBack);
            marker.Box().OffsetTo(card.Node.Box().Offset, Pace.Marker).Eased(Ease.OutQuad).InRealTime();
            yield return Wait.RealSeconds(Pace.Marker);
            Grow(marker, 0.5f, 0.2f);
            yield return Wait.RealSeconds(0.2f);
            marker.Hide();
            GrantNext();
        }
    }

    private void GrantNext()
    {
        owed.Dequeue()();
        if (owed.Count == 0)
            OnGranted();
    }

    protected abstract int CardCount { get; }

    protected override void OnFirstFrame()
    {
        nextBtn.AddListener(RollLuckyTrain);
        tapToSkipBtn.AddListener(TapToSkip);
        remuseBtn.AddListener(Hide);
    }

    private IEnumerator<Wait> DelayShowStats()
    {
        if (skip)
            yield break;
        skip = true;
        Tween.CancelAll(BGImg);
        BGImg.Color = Resting;
        foreach (var piece in (Node[])[vfxGlow, light, vfxCoin, tapToSkipBtn.Node])
            piece.Hide();
        OnStopped();
        yield return Wait.RealSeconds(Pace.BeforeStats);
        starTrail.Hide();
        for (var pick = 0; pick < Jackpot; pick++)
        {
            bgSelects[pick].Hide();
            luckyTrainSelecteds[pick].SetPosition(pick < picks.Count ? PlaceOf(picks[pick]) : Vector2.Zero);
        }
        // The cards would leave only scraps of the ring to be seen.
        Grow(Roll, 0, Pace.Dimming, ease: Ease.InQuad);
        heading.Box().OffsetTo(AboveCards, Pace.Dimming).InRealTime();
        ShowStats.Color = Resting.WithAlpha(0);
        ShowStats.Node.Show();
        ShowStats.FadeTo(RestingAlpha, Pace.Dimming).InRealTime();
        yield return Wait.For(ShowCards());
    }

    // Nothing in the game calls what follows.

    public IReadOnlyList<int> PickedSlots => picks;
}
