namespace kwb.Pickups;

/// <summary>A coin, a pile or a bag of gold.</summary>
public class GoldPickup : ResourcePickup
{
    public const string GoldPickupEvent = "GoldPickup.GoldPickupEvent";

    public SpriteRenderer goldSpriteRenderer = null!;

    /// <summary>Coin, pile and bag.</summary>
    public Sprite[] goldSprites = [];

    protected override string Notification => GoldPickupEvent;
    protected override SoundName Sound => SoundName.Gold_Pick_Up;

    /// <param name="index">The <see cref="CrateType"/> of the coin.</param>
    /// <param name="value">In the gold mine it grows with the player's progress.</param>
    public void setGold(int index, float value)
    {
        var (look, perStage) = (CrateType)index switch
        {
            CrateType.BagCoin => (2, 10),
            CrateType.PileCoin => (1, 3),
            _ => (0, 1),
        };
        goldSpriteRenderer.Sprite = goldSprites[look];
        amount = (int)value;
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            amount +=
                perStage
                * Math.Max(
                    GameDataManager.stages.listStages.FindLastIndex(stage =>
                        stage.stageID == GameDataManager.LoginData.dataStage.idStageCurrent
                    ),
                    0
                );
    }

    protected override void Grant(PlayerController hero) => hero.playerGold.GainGold(amount);
}
