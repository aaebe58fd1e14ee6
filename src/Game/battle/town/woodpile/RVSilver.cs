namespace kwb;

/// <summary>The pile of wood that, by day, offers itself for a video while the hero stands on it.</summary>
public class RVSilver : Component, IOffersAgain
{
    public const string PoolTag = "PF_RVSilver";

    private const int Logs = 10;

    /// <summary>Of the ring on the ground, on which the hero has to stand.</summary>
    private const float Reach = 2.6f;

    /// <summary>Seconds before a log can be picked up.</summary>
    private const float RestingTime = 1.5f;

    public WorldText valueRewardWood = null!;
    public int silverReward = 1;

    public void SetValueRewardWood(int value) => (silverReward, valueRewardWood.Text) = (value, $"{value}");

    public void OfferAgain()
    {
        if (!UIUtils.SharedInstance.isPopupActive<IGRVRewardPanel>())
            UIUtils.SharedInstance.ShowPopup<IGRVRewardPanel>(panel => panel.SetupRewardWood(this));
    }

    /// <summary>Leaves its wood in logs round the hero, who gathers them.</summary>
    public void Scatter()
    {
        Node.Hide();
        for (var i = 0; i < Logs; i++)
        {
            if (ObjectPooler.SharedInstance.GetPooledObject(PickupTags.Wood)?.Get<WoodPickup>() is not { } log)
                continue;
            var place = Battlefield.Hero.Position + Chance.Direction * Chance.Range(3f, 5f);
            // Where he can get to, and not in a pond.
            log.Position = Navigation.NearestWalkable(place);
            // What does not divide evenly is spread over the logs.
            log.SetValueRewardWood(silverReward * (i + 1) / Logs - silverReward * i / Logs);
            log.SetDelayPickup(RestingTime);
            log.Node.Show();
        }
        LevelManager.Current.SaveBattleData();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag == GAME_TAGE.Player)
            OfferAgain();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Node.Tag == GAME_TAGE.Player)
            WithdrawOffer();
    }

    protected override void OnDisable() => WithdrawOffer();

    private static void WithdrawOffer()
    {
        if (!Scene.IsUnloading)
            UIUtils.SharedInstance?.HidePopup<IGRVRewardPanel>();
    }

    [Template(ObjectPooler.TemplateFolder + PoolTag)]
    private static Node Build()
    {
        var node = new Node("WoodPile")
            .With(
                new CircleCollider
                {
                    Radius = Reach,
                    Layer = Layers.Pickup,
                    Mask = Layers.Player,
                }
            )
            .With(Fx.Zone(TownArt.Spark, Reach, "Fx/DashedRing"), Fx.Picture("Chests/WoodPile"));
        return node.With(
            new RVSilver { valueRewardWood = node.AddChild("Amount", new Vector2(0, 3.6f)).Add(new WorldText()) }
        );
    }
}
