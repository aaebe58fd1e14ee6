namespace kwb;

// The trader's stock of the day.
public sealed partial class TownModManager
{
    /// <summary>How an offer is paid; bio-fuel is the hero's wood.</summary>
    public enum TOWNMOD_TRADER_COST_TYPE
    {
        FREE,
        BIO_FUEL,
        ADS,
    }

    public const int StockSize = 4;

    /// <summary>The waves in which a card that pays wood earns what it costs.</summary>
    private const int PaysPerPrice = 3;

    /// <summary>Until the tutorial counter reaches this, the stock is the lesson's.</summary>
    private const int TraderTaughtStep = 13;

    public readonly OrderedDictionary<TownModData, TOWNMOD_TRADER_COST_TYPE> listTownModThisWave = [];
    public bool isHaveDiscountThisWave;

    /// <summary>The fraction taken off the discounted offer.</summary>
    public float discountValueThisWave;

    /// <summary>The card that costs no wood, until it is taken.</summary>
    public TownModData? Gift =>
        listTownModThisWave.Keys.FirstOrDefault(mod =>
            listTownModThisWave[mod] != TOWNMOD_TRADER_COST_TYPE.BIO_FUEL && !pickedDict.ContainsKey(mod)
        );

    /// <summary>The stock is fixed, so there is nothing to reroll.</summary>
    public bool forceHideRerollTM => PlayerDataPrefabs.NumberTutBattle < TraderTaughtStep;

    /// <summary>The mark on the trader's button that says there is stock not yet seen.</summary>
    public static Node? TraderBadge => Town.Game.btn_trader.Node.Find("noti");

    /// <summary>Draws the stock afresh: one offer for a video, the rest for wood.</summary>
    public void GetTownModListThisWave()
    {
        isEnableTownMod = true;
        isForceFTUEPool = IsFirstTimeBattle;
        if (forceHideRerollTM)
        {
            // The night's cards may have held some of them, and the first is promised free.
            Stock(
                dataConfigs
                    .townmodFTUEID.Concat(Eligible().Select(mod => mod.id))
                    .Except(pickedDict.Keys.Select(mod => mod.id))
                    .Zip([
                        TOWNMOD_TRADER_COST_TYPE.FREE,
                        TOWNMOD_TRADER_COST_TYPE.ADS,
                        TOWNMOD_TRADER_COST_TYPE.BIO_FUEL,
                    ])
            );
            return;
        }

        var drawn = GetRandomTownModWithoutRarity();
        var forVideo = ChooseForVideo(drawn);
        Stock(
            drawn.Select(mod =>
                (mod.id, mod == forVideo ? TOWNMOD_TRADER_COST_TYPE.ADS : TOWNMOD_TRADER_COST_TYPE.BIO_FUEL)
            )
        );
        TraderBadge?.Show();

        var forWood = drawn.FindAll(mod => mod != forVideo);
        isHaveDiscountThisWave = Chance.Roll(dataConfigs.discountAppearPercentage) && forWood.Count > 0;
        discountValueThisWave = GetDiscountValueThisWave();
        if (isHaveDiscountThisWave)
            Chance.Pick(forWood).isDiscount = true;
    }

    /// <summary>What pays by the wave is not for sale once too few are left to bring in its price.</summary>
    public List<TownModData> GetRandomTownModWithoutRarity() =>
        GetRandomWeightedMods(
            Eligible()
                .FindAll(static mod =>
                    !mod.needs.Contains(TownModNeed.LATER_WAVE) || LevelManager.Current.PaysToCome >= PaysPerPrice
                ),
            StockSize
        );

    public static List<TownModData> GetRandomWeightedMods(List<TownModData> list, int count)
    {
        List<TownModData> left = [.. list],
            drawn = [];
        while (drawn.Count < count && left.Count > 0)
        {
            drawn.Add(GetRandomWeighted(left, mod => mod.weight));
            left.Remove(drawn[^1]);
        }
        return drawn;
    }

    public float GetDiscountValueThisWave()
    {
        if (dataConfigs.discountPercentage is not { Count: > 0 } discounts)
            return 0;
        var draw = Chance.Range(0, discounts.Sum(entry => entry.weight));
        return discounts.FirstOrDefault(entry => (draw -= entry.weight) <= 0, discounts[^1]).discount;
    }

    /// <summary>One of the dearest, but never a mod that is dearer than all the others.</summary>
    private static TownModData? ChooseForVideo(List<TownModData> drawn)
    {
        var byPrice = drawn
            .GroupBy(mod => mod.cost)
            .OrderByDescending(group => group.Key)
            .Select(group => group.ToList())
            .ToList();
        return byPrice switch
        {
            [] => null,
            [[_], var second, ..] => Chance.Pick(second),
            [var dearest, ..] => Chance.Pick(dearest),
        };
    }

    private struct Sale
    {
        public int mod;
        public float discount;
        public bool isUnseen;
    }

    // The stock itself has stored keys of its own.
    [RunShare("sale")]
    private static RunShare ShareSale() =>
        RunShare.Of(
            () =>
                new Sale
                {
                    mod = Instance.listTownModThisWave.Keys.FirstOrDefault(mod => mod.isDiscount)?.id ?? 0,
                    discount = Instance.discountValueThisWave,
                    isUnseen = TraderBadge is { ActiveSelf: true },
                },
            sale =>
            {
                (Instance.isHaveDiscountThisWave, Instance.discountValueThisWave) = (sale.mod > 0, sale.discount);
                Instance.Find(sale.mod)?.isDiscount = true;
                TraderBadge?.SetActive(sale.isUnseen);
            }
        );

    private void Stock(IEnumerable<(int Id, TOWNMOD_TRADER_COST_TYPE Cost)> offers)
    {
        listTownModThisWave.Clear();
        foreach (var (id, cost) in offers)
        {
            if (Find(id) is not { } mod)
                continue;
            mod.isDiscount = false;
            listTownModThisWave[mod] = cost;
        }
    }
}
