/*
 * Gives the hero a random pickup for running into a crate. Enabling the node draws the reward, so
 * it is settled before anyone touches the crate. The trigger then plays the debris, has
 * SpawnPickup turn the stored reward into a pickup, and hides the crate so that its pooled node
 * can be shown again with a new draw.
 */
namespace kwb;

/// <summary>A crate that draws its reward each time it is shown, and releases it when broken.</summary>
public sealed class Crate : Component
{
    public const string PoolTag = "Crate";
    public const string ShowState = "show";

    private CrateReward? _crateReward;

    /// <summary>
    /// Walks the list, taking each weight off the roll until one exceeds what is left. With weights
    /// of 50 (empty), 30 and 20 and a drop rate of 1.25, the total falls from 100 to 80 and the
    /// empty share to 30, so the 30 now wins 37.5% of draws instead of 30%.
    /// </summary>
    public CrateReward? GetRandomCrateItem()
    {
        var rewards = CrateSpawner.Instance.listCrateReward;
        float sum = rewards.Sum(reward => reward.weight);
        // The drop rate works by shrinking the share of the empty crate alone.
        var empty = rewards.Find(reward => reward.crateType == CrateType.None);
        var total = sum / (GameController.instance?.crateItepDropRate ?? 1);
        var roll = total * Chance.Value;
        foreach (var reward in rewards)
        {
            var weight = reward == empty ? Math.Max((int)(total - sum + reward.weight), 0) : reward.weight;
            if (weight > roll)
                return reward;
            roll -= weight;
        }
        // Reached when the roll outlasts the weights, as the cast to int can leave their sum just
        // under the total. An empty list gives null.
        return rewards.LastOrDefault();
    }

    public void SpawnPickup()
    {
        // An empty crate ends here: its type has no template.
        if (_crateReward is not { } reward || TemplateOf(reward.crateType) is not { } template)
            return;
        // The copy stays hidden until its position, type and amount are set, so that it is never
        // shown half filled.
        var pickup = Templates.Get(ObjectPooler.TemplateFolder + template).CopyHidden().Require<Pickup>();
        (pickup.Position, pickup.typePickUp) = (Position, reward.crateType);
        (pickup as GoldPickup)?.setGold((int)reward.crateType, reward.value);
        (pickup as BombPickup)?.multiDamage = reward.value;
        (pickup as HPPickup)?.amountRate = reward.value;
        pickup.Node.Show();
        // What a won night sweeps in.
        if (pickup is GoldPickup)
            ExpAutoSpawner.listResources.Add(pickup);
        // Elsewhere experience flies to the hero by itself, so a magnet brings its own.
        if (pickup is MagnetPickup && EnemyDrops.GivesExperience)
            ExpAutoSpawner.StartRoundSpawnEXP_New(Position, (int)reward.value);
    }

    public void DestroyCrate()
    {
        AudioManager.Instance.PlaySound(SoundName.BoxBroken);
        Node.Hide();
    }

    protected override void OnEnable() => _crateReward = GetRandomCrateItem();

    /// <summary>The hero breaks a crate by running into it.</summary>
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player)
            return;
        Fx.PlayAt(Position, Fx.Debris(Color.Hex(0xc98a4b)));
        SpawnPickup();
        DestroyCrate();
    }

    /// <summary>
    /// Decides which magnet a crate yields. It is asked when the crate breaks, not when the reward
    /// is drawn.
    /// </summary>
    private static bool IsGoldLying => ExpAutoSpawner.listResources.Exists(static pickup => pickup is GoldPickup);

    /// <summary>Null for what no crate holds.</summary>
    public static string? TemplateOf(CrateType type) =>
        type switch
        {
            CrateType.Coin or CrateType.PileCoin or CrateType.BagCoin => PickupTags.Gold,
            CrateType.Magnet => IsGoldLying ? nameof(MagnetGoldPickup) : nameof(MagnetPickup),
            CrateType.Bomb => nameof(BombPickup),
            CrateType.Meat => nameof(HPPickup),
            CrateType.ChiliPepper => nameof(ChiliPickup),
            CrateType.PowerupShrom => nameof(MushroomPickup),
            _ => null,
        };

    [Template(ObjectPooler.TemplateFolder + PoolTag)]
    private static Node Build() =>
        new Node(PoolTag)
            .With(new Crate())
            .With(new SortGroup())
            .With(
                new CircleCollider
                {
                    Radius = 1.7f,
                    Layer = Layers.Pickup,
                    Mask = Layers.Player,
                }
            )
            .With(PickupTemplates.Light(1.2f))
            .With(
                Figure
                    .Of("Mine/Crate")
                    .Animated(Motions.Still(ANIM_FIELD.Idle), Motions.Pop(ShowState) with { RealTime = true })
                    .Node
            );
}
