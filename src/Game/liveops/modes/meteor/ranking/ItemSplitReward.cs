namespace kwb;

/// <summary>The rewards for one top share of the ranking.</summary>
public sealed class ItemSplitReward : Component
{
    public Label topText = null!;
    public RewardTiles rewards = null!;

    public static Node Build() =>
        Ui.Piece<ItemSplitReward>(row =>
            Ui.Well(Ui.Row(Ui.Heading(out row.topText), RewardTiles.Build(out row.rewards, 120)))
        );

    // Nothing in the game calls what follows.

    public void SetDataReward(RewardMeteorFall share)
    {
        topText.Text = LOCHelper.Format("METEOR_FALL_TOP", share.percentTop);
        rewards.Set(share.listReward);
    }
}
