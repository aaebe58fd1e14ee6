namespace kwb;

/// <summary>
/// The gold mine's pit. The main base's workers dig in it by night, and each brings one reward up for every won wave.
/// </summary>
public sealed class MinesController : SingletonMono<MinesController>
{
    private const float WorkerSpacing = 1.5f;

    /// <summary>World units from its middle to whoever digs at its side.</summary>
    private const float PitReach = 3.6f;
    private const float FlightSeconds = 0.8f;
    private const int KindsPerGoldTier = 3;

    private static readonly int[] GoldValues = [10, 30, 100];
    private static readonly int[] TutorialDialogs = [45, 46, 47];

    /// <summary>How a reward is listed, by its index in <see cref="listItem"/>.</summary>
    private static readonly (ResourceType Type, Rarity Rarity)[] LineOfSlot =
    [
        (ResourceType.Gold, default),
        (ResourceType.Design, default),
        (ResourceType.Equipment, default),
        (ResourceType.Gem, default),
        (ResourceType.Key, Rarity.Better),
        (ResourceType.Key, Rarity.Excellent),
        (ResourceType.ReviveToken, default),
        (ResourceType.Fragment, default),
    ];

    /// <summary>The pickups: gold, design, equipment, gem, silver key, gold key, revive token and blueprint.</summary>
    public List<Node> listItem = [];

    /// <summary>Gold that has been picked up. The mine's end report claims it, and no wave's.</summary>
    public int unpaidGold;

    /// <summary>What the workers have brought up for the last won wave.</summary>
    public readonly List<BaseRewardData> finds = [];

    private readonly int[] mined = new int[8];

    // What this run has mined, gold aside.
    public int numberDesignMine => mined[1];
    public int numberEquipmentMine => mined[2];
    public int gemMine => mined[3];
    public int silverKeyMine => mined[4];
    public int goldKeyMine => mined[5];
    public int reviveTokenMine => mined[6];
    public int numberDesignBuilding => mined[7];

    private static List<Node> Workers => LevelManager.Current.mainBuilding.listWorker;

    public void OreMining()
    {
        foreach (var (i, worker) in Workers.Index())
        {
            // At its two flanks in turn: behind it nobody would see them.
            var x = PitReach + i / 2 * WorkerSpacing;
            var spot = Position + new Vector2(i % 2 == 0 ? -x : x, -0.4f);
            worker.Require<CrewWorkerController>().MoveWorker(spot, StatusWorker.Working, Position);
        }
    }

    public void RewardMining()
    {
        finds.Clear();
        for (var i = 0; i < Workers.Count; i++)
        {
            if (Draw(GameDataManager.buildingMysteryMineData.rewardMine.listItemRewardMine) is { } item)
                SetItemReward(item, Position + new Vector2((i - Workers.Count / 2) * WorkerSpacing, -2.5f));
        }
    }

    public void SetItemReward(ItemRewardMine item, Vector2 target)
    {
        var slot = SlotOf(item.idItemRewardMine);
        if (listItem.ElementAtOrDefault(slot) is not { } template)
            return;
        var found = 0;
        for (var i = 0; i < item.quality; i++)
        {
            if (item.quality > 1)
                target += Chance.InCircle;
            var piece = template.Copy(Position);
            if (piece.Get<GoldPickup>() is { } gold)
            {
                var tier = item.idItemRewardMine / KindsPerGoldTier;
                gold.typePickUp = CrateType.Coin + tier;
                gold.setGold((int)gold.typePickUp, GoldValues[tier]);
                found += gold.amount;
            }
            else
                found++;
            var apex = new Vector2((target.X + Position.X) / 2, MathF.Max(Position.Y, target.Y) + 3);
            piece.MoveThrough([Position, apex, target], FlightSeconds).Eased(Ease.InCubic);
        }
        mined[slot] += item.quality;
        ListFind(slot, found);
    }

    /// <summary>Gives the hero whatever still lies on the ground.</summary>
    public void GetRewardMine()
    {
        foreach (var lying in Scene.FindAllByTag(GAME_TAGE.Pickup).ToList())
            lying.Get<Pickup>()?.AddBonus();
    }

    protected override void OnFirstFrame()
    {
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine && !PlayerDataPrefabs.TutBattleMysteryMine)
            Teach();
    }

    private static ItemRewardMine? Draw(List<ItemRewardMine> table) => Chance.Pick(table, item => item.weight);

    /// <summary>The index into <see cref="listItem"/> of a reward kind, or -1.</summary>
    private static int SlotOf(int kind) =>
        kind switch
        {
            < 0 or > 23 => -1,
            <= 8 => 0,
            <= 11 => 1,
            <= 14 => 2,
            <= 17 => 3,
            18 => 4,
            19 => 5,
            20 => 6,
            _ => 7,
        };

    private void ListFind(int slot, int amount)
    {
        var (type, rarity) = LineOfSlot[slot];
        if (finds.Find(line => (line.type, line.currentRarity) == (type, rarity)) is { } line)
            line.value += amount;
        else
            finds.Add(
                new()
                {
                    type = type,
                    currentRarity = rarity,
                    // Which gear it is, only the end report's answer tells.
                    itemType = type is ResourceType.Design or ResourceType.Equipment ? EquipmentType.All : default,
                    itemId = type == ResourceType.Equipment ? ItemIds.RandomGear : 0,
                    value = amount,
                }
            );
    }

    [Template("Map/GoldMine")]
    private static Node Build()
    {
        string[] finds = ["Design", "ChestClosed", "Gem", "SilverKey", "GoldKey", "ReviveToken", "Blueprint"];
        var mine = new MinesController
        {
            listItem =
            [
                Templates.Get(PickupTags.UnpooledGold),
                .. finds.Select(find => PickupTemplates.Build(new RewardPickup(), find, out _)),
            ],
        };
        return new Node("GoldMine").With(mine).With(Fx.Picture("Mine/Pit"), Fx.Lamp());
    }

    private void Teach()
    {
        var game = GameController.instance;
        this.StartDelayMethod(0.05f, game.startWaveButton.Node.Hide);
        game.npcTutorialPanel.ShowDialogs(
            TutorialDialogs,
            () =>
            {
                PlayerDataPrefabs.TutBattleMysteryMine = true;
                LevelManager.Current.HideTut(true);
                LevelManager.Current.ShowStartUI();
            }
        );
    }
}
