/*
 * Shows one card and its animations, for two boards with different rules. The bingo board fills it
 * through TileSetup or RewardSetup, the hunt through TitleTurkeySetup and OpenObject. FlipItem and
 * ResetCard both use Turn, which squeezes the face, changes its content while it is too thin to
 * see, and widens it again. The card decides nothing itself: its state comes from the server's
 * entries or from the board's calls.
 */
namespace kwb.UI.LiveOpsLottery.Lottery;

/// <summary>A card of the bingo board or of the turkey hunt. It turns by being squeezed edge-on.</summary>
public sealed class LiveOpsGeneralLotteryCard : Component
{
    private const float FlipStep = 0.15f,
        FlashStep = 0.1f,
        ResetStep = 0.3f;
    private static readonly Vector2 EdgeOn = new(0.02f, 1);

    /// <summary>What turns: the back, the reward and the marks.</summary>
    public Node face = null!;
    public Node cardImg = null!,
        arrow = null!,
        turkey = null!,
        locked = null!,
        fxStar = null!;
    public BasicItem rewardItem = null!;
    public Image bigGlow = null!,
        whileImg = null!;

    /// <summary>Bursts from a card that flips.</summary>
    public Node smailGlow = null!;

    /// <summary>The hunt's running light.</summary>
    public Node circleGreen = null!;
    public int x,
        y;

    /// <summary>A tile that lies face up, or a prize that has been won.</summary>
    public bool isOpen;
    public bool isArrow,
        isTurkey;

    private bool isPlayAnim;

    public void TileSetup(LiveOpsLotteryItemData data)
    {
        // An entry without items leaves the former reward in place; only the side that is shown
        // changes.
        Fill(data.ItemList?.FirstOrDefault());
        ShowFace(isOpen = data.Status == (int)TaskStatus.Claimed);
    }

    /// <summary>A line's prize always lies face up, locked until it is won.</summary>
    public void RewardSetup(LiveOpsLotteryItemData data)
    {
        isOpen = data.Status == (int)TaskStatus.Claimed;
        // The status passed on sets how the item is drawn, apart from the lock, which is handled
        // below.
        Fill(data.ItemList?.FirstOrDefault(), isOpen ? TaskStatus.Claimed : TaskStatus.Completed);
        ShowFace(true);
        locked.SetActive(!isOpen);
    }

    public void TitleTurkeySetup(ItemListTurkey data)
    {
        (isArrow, isTurkey) = (data.isArrow, data.isTurkey);
        // Has to follow the two flags, which it reads to choose the picture, and to come before
        // OpenObject, whose star and lock it would hide.
        DeActive();
        Fill(data.Item);
        if (data.status > (int)TaskStatus.Inprogress)
            OpenObject();
    }

    /// <summary>An opened reward of the hunt stays locked until the turkey is caught.</summary>
    public void OpenObject()
    {
        isOpen = true;
        fxStar.Show();
        // An arrow or a turkey has its own picture and no reward to turn up, so it gets the star
        // alone.
        if (isArrow || isTurkey)
            return;
        ShowFace(true);
        locked.Show();
    }

    public void ClaimReward() => locked.Hide();

    public Tween FlipItem()
    {
        isOpen = true;
        // Four steps of 0.15 s, 0.6 s in all: the card closes, opens in white while the glow
        // rises, swells to 1.1 as the white fades and the burst grows, and settles back to its
        // size.
        return Turn(0, FlipStep, ShowWhite)
            .With(bigGlow.FadeTo(1, FlipStep))
            .Then(whileImg.FadeTo(0, FlipStep))
            .With(smailGlow.ScaleTo(1, FlipStep))
            .With(face.ScaleTo(1.1f, FlipStep))
            .Then(() => smailGlow.LocalScale = Vector2.Zero)
            .Then(bigGlow.FadeTo(0, FlipStep))
            .With(face.ScaleTo(1, FlipStep));

        // The reward shines through as the white fades.
        void ShowWhite()
        {
            ShowFace(true);
            whileImg.Alpha = 1;
        }
    }

    /// <summary>Flashes after a delay, and glows until the time at which the whole line ends.</summary>
    public void AnimClaimLine(float delayTime, float completeTime)
    {
        // A tile may belong to two lines won by the same flip; the second call is ignored, so the
        // two glows do not fight over one card.
        if (isPlayAnim)
            return;
        isPlayAnim = true;
        // The last pause shrinks as the delay grows, so a line's cards go dark together: a delay
        // of 0 gives 0 + 0.3 + 0.65 s and a delay of 0.5 gives 0.5 + 0.3 + 0.15 s, both 0.95 s.
        // The delay must not exceed completeTime.
        Tween
            .Sequence(Node)
            .Pause(delayTime)
            .Then(whileImg.FadeTo(1, FlashStep))
            .Then(whileImg.FadeTo(0, FlashStep))
            .Then(bigGlow.FadeTo(1, FlashStep))
            .Pause(completeTime - delayTime)
            .Then(() => Light(0))
            .InRealTime()
            .OnComplete(() => isPlayAnim = false);
    }

    /// <param name="callback">Runs while the card is edge-on.</param>
    public void ResetCard(float delayTime, Action callback) => Turn(delayTime, ResetStep, callback);

    /// <summary>
    /// Puts a hunt card face down, without star, lock or light. An arrow or turkey shows its
    /// picture in place of the back, even before it is opened.
    /// </summary>
    private void DeActive()
    {
        isOpen = false;
        arrow.SetActive(isArrow);
        turkey.SetActive(isTurkey);
        cardImg.SetActive(!isArrow && !isTurkey);
        foreach (var part in (Node[])[rewardItem.Node, locked, fxStar, circleGreen])
            part.Hide();
    }

    private Sequence Turn(float delay, float seconds, Action edgeOn)
    {
        var turn = Tween
            .Sequence(Node)
            .Pause(delay)
            .Then(face.ScaleTo(EdgeOn, seconds))
            .Then(edgeOn)
            .Then(face.ScaleTo(1, seconds));
        // Keeps to real time, as the boards do when they wait for a set number of real seconds.
        turn.InRealTime();
        return turn;
    }

    private void Fill(BaseRewardData? reward, TaskStatus status = TaskStatus.None)
    {
        // Nothing is cleared here, so the caller has to hide a reward that should not be seen.
        if (reward is null)
            return;
        rewardItem.SetData(reward, status);
        rewardItem.ActiveShowInforReward(reward);
    }

    /// <summary>
    /// Back and reward are never shown together. The arrow, turkey, lock and star are not touched.
    /// </summary>
    private void ShowFace(bool isUp)
    {
        cardImg.SetActive(!isUp);
        rewardItem.Node.SetActive(isUp);
    }

    private void Light(float strength) =>
        (whileImg.Color, bigGlow.Color) = (whileImg.Color.WithAlpha(strength), bigGlow.Color.WithAlpha(strength));

    /// <summary>
    /// The place matters to the bingo board only; the hunt finds its cards by index and leaves x
    /// and y at 0.
    /// </summary>
    public static Node Build(string back, float size, int x = 0, int y = 0) =>
        Ui.Piece<LiveOpsGeneralLotteryCard>(card =>
        {
            (card.x, card.y) = (x, y);
            card.face = Ui.Stack(
                size,
                size,
                card.cardImg = Ui.Icon(back, size),
                BasicItem.Build(size - 6).As(out card.rewardItem).Hidden(),
                card.arrow = Ui.IconFrame("Icons/ArrowUp", Tone.Confirm, size - 6).Hidden(),
                card.turkey = Ui.IconFrame(SeasonLook.Turkey.Emblem, Tone.Gold, size - 6).Hidden(),
                card.locked = Ui.Icon("Icons/Lock", 48).On(Spot.TopRight, -20, -20).Hidden(),
                card.fxStar = Ui.Icon("Icons/Star", 40).On(Spot.TopLeft, 14, -14).Hidden(),
                Ui.Surface("Flash", "Ui/Plate", Color.White).As(out card.whileImg).Fill()
            );
            var glow = Ui.Glow(size * 1.8f).As(out card.bigGlow);
            card.smailGlow = Ui.Glow(size).Scaled(0);
            card.Light(0);
            card.circleGreen = Ui.Surface("Light", "LiveOps/Light", Color.White).Fill(-16).Hidden();
            // The glows and the running light lie outside the face, so they keep their shape while
            // it is squeezed.
            return Ui.Stack(size, size, glow, card.face, card.smailGlow, card.circleGreen);
        });
}
