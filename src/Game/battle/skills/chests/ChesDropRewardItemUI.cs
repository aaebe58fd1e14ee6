/*
 * Lays a chest picture over a reward cell of the same size and shows one of the two at a time.
 * Build wires the parts, SetData fills the cell and notes the chest's grade, and ShowAnim then
 * plays the burst and uncovers the reward. SetData must come before ShowAnim, which reads the
 * grade it stored.
 */
namespace kwb.UI;

/// <summary>A reward of the victory and defeat screens. One that came out of a chest first shows the chest bursting.</summary>
public sealed class ChesDropRewardItemUI : Component
{
    private const float Size = 144;
    private const string SilverClip = "Anim_silver_chest",
        GoldClip = "Anim_gold_chest";

    public BasicItem item = null!;
    public Animator anim = null!;
    public Image img_sprite = null!;
    public Sprite silver_sprite = null!,
        gold_sprite = null!;

    private bool silverChest,
        goldChest;

    public static Node Build() =>
        Ui.Piece<ChesDropRewardItemUI>(cell =>
        {
            (cell.silver_sprite, cell.gold_sprite) = (Art.Get("Chests/Silver"), Art.Get("Chests/Gold"));
            var chest = Ui.Icon(out cell.img_sprite, size: Size)
                .With(new Animator { RealTime = true, Clips = new(Burst(SilverClip), Burst(GoldClip)) }, out cell.anim);
            return Ui.Stack(Size, Size, BasicItem.Build(Size).As(out cell.item), chest);
        });

    public void SetData(
        BaseRewardData data,
        bool isChestGold,
        bool isChestSilver,
        bool activeOnSetData = false,
        Action? callback = null,
        int index = 0,
        TaskStatus status = TaskStatus.None,
        bool isRandom = false
    )
    {
        item.SetData(data, activeOnSetData, callback, index, status, isRandom);
        (goldChest, silverChest) = (isChestGold, isChestSilver);
    }

    public void ShowAnim()
    {
        // With neither flag set this shows the reward at once, and nothing is played.
        ShowChest(silverChest || goldChest);
        if (!silverChest && !goldChest)
            return;
        // Silver wins if both flags are set, here and in the choice of clip.
        img_sprite.Sprite = silverChest ? silver_sprite : gold_sprite;
        anim.Restart(silverChest ? SilverClip : GoldClip);
        // Waits in real time because the animator runs in real time too, so the swap falls at the
        // burst's end.
        this.StartDelayMethodRealTime(anim.Length, () => ShowChest(false));
    }

    private static Clip Burst(string name) =>
        new Clip(name, 0.7f).Key("", Channel.Rotation, 0, 10, -10, 12, -12, 0, 0).Scale("", 0.6f, 1, 1, 0.9f, 1.35f);

    private void ShowChest(bool shown)
    {
        anim.Node.SetActive(shown);
        item.Node.SetActive(!shown);
    }
}
