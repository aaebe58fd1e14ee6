namespace kwb;

// The draws for the level-up choice.
public sealed partial class TownModManager
{
    public const int OfferSize = 3;

    /// <summary>The tutorial counter of the battle whose offers are scripted.</summary>
    private const int FirstTimeStep = 20;

    /// <summary>Offers come from the fixed pools of the first-time battle.</summary>
    public bool isForceFTUEPool;

    /// <summary>The rows that this battle draws from.</summary>
    private List<TownModData> pool = [];

    private bool IsFirstTimeBattle => PlayerDataPrefabs.NumberTutBattle == FirstTimeStep && countLose == 0;

    /// <summary>Three mods of one rarity; when no rarity has three left, whatever remains.</summary>
    public List<TownModData> GetRandomTownMod() => isForceFTUEPool ? GetFTUETownMod() : DrawOffer(NotGiven());

    public List<TownModData> GetRandomTownModByrarity(TownModRarity rarity) =>
        DrawOffer(NotGiven().FindAll(mod => mod.rarity == rarity));

    /// <summary>Another draw of an offer's rarity. It is paid for, so it always brings something that was not in the offer.</summary>
    public List<TownModData> Redraw(List<TownModData> offer)
    {
        var drawn = GetRandomTownModByrarity(offer[0].rarity);
        if (drawn.TrueForAll(offer.Contains) && MoreLike(offer) is [_, ..] others)
            drawn[^1] = Chance.Pick(others);
        return drawn;
    }

    /// <summary>Whether another draw could bring anything new.</summary>
    public bool HasMoreLike(List<TownModData> offer) => MoreLike(offer) is [_, ..];

    public List<TownModData> GetFTUETownMod()
    {
        var level = Town.Game.playerXP.level;
        var row = dataConfigs.ftueConfigs.Find(row => row.lv == level);
        var offer = pool.FindAll(mod => row?.modPoolList.Contains(mod.id) == true && !pickedDict.ContainsKey(mod));
        if (offer.Count >= OfferSize)
            return offer[..OfferSize];
        LogUtils.Log("TOWNMOD", row is null ? $"No Data Found userLevel:{level}" : "GetFTUETownMod - Count < 3");
        isForceFTUEPool = false;
        return GetRandomTownMod();
    }

    /// <summary>One of the items by weight; the last when all weigh nothing.</summary>
    public static T GetRandomWeighted<T>(List<T> items, Func<T, int> weightOf) =>
        items.Sum(weightOf) > 0 ? Chance.Pick(items, weightOf)! : items[^1];

    private List<TownModData> MoreLike(List<TownModData> offer) =>
        NotGiven().FindAll(mod => mod.rarity == offer[0].rarity && !offer.Contains(mod));

    /// <summary>Who took the trader's free card at a level would lose it there.</summary>
    private List<TownModData> NotGiven() => Eligible().FindAll(mod => mod != Gift);

    private List<TownModData> Eligible()
    {
        HashSet<TownModTag> brought = [TownModTag.NONE, .. pickedDict.Keys.SelectMany(mod => mod.tags)];
        return pool.FindAll(mod =>
            mod.active
            && mod.tags.Exists(poolTagInThisMap.Contains)
            && !pickedDict.ContainsKey(mod)
            && brought.Contains(mod.requireTag)
            && mod.needs.TrueForAll(need => MayBeMet(need, TownModId.UntilDawn.Contains(mod.id)))
        );
    }

    /// <summary>A mod that has nothing to work on, yet or any more, is never offered.</summary>
    private static bool MayBeMet(TownModNeed need, bool endsAtDawn)
    {
        var level = LevelManager.Current;
        var hasDayLeft = !level.nightMode || !(level.IsLastWave || endsAtDawn);
        return need switch
        {
            TownModNeed.LATER_WAVE => level.PaysToCome > 0,
            TownModNeed.SPENDING => hasDayLeft,
            TownModNeed.BUILDING => hasDayLeft && TownCensus.CanGrow,
            TownModNeed.LEVEL => !Town.Game.playerXP.isMaxLevel,
            TownModNeed.REVIVAL => !Town.Game.disableRevive,
            TownModNeed.NEW_CREWS => !Town.Game.cancelSpawn,
            TownModNeed.TOWER_WOOD => !Town.Game.noGainMoreWood,
            TownModNeed.DOJO => TownCensus.HasDojo(orSoon: hasDayLeft),
            TownModNeed.HOUSE => TownCensus.HasUseForHouses,
            TownModNeed.TOWER => TownCensus.HasTower(orSoon: hasDayLeft),
            _ => TownCensus.HasDojo(orSoon: hasDayLeft) || TownCensus.HasTower(orSoon: hasDayLeft),
        };
    }

    /// <summary>Weights decide only the rarity; within it every mod is as likely as any other.</summary>
    private List<TownModData> DrawOffer(List<TownModData> eligible)
    {
        var groups = eligible.GroupBy(mod => mod.rarity).Where(group => group.Count() >= OfferSize).ToList();
        if (countLegend >= pity_legend_threshold && Has(TownModRarity.SUPER_SUPER_RARE))
            groups.RemoveAll(group => group.Key != TownModRarity.SUPER_SUPER_RARE);
        else if (countEpic >= pity_epic_threshold && Has(TownModRarity.SUPER_RARE))
            groups.RemoveAll(group => group.Key == TownModRarity.RARE);

        var drawn = groups.Exists(group => WeightOf(group) > 0)
            ? GetRandomWeighted(groups, WeightOf)
            : groups.MinBy(group => group.Key);
        var candidates = drawn?.ToList() ?? eligible;
        Chance.Shuffle(candidates);
        return [.. candidates.Take(OfferSize)];

        bool Has(TownModRarity rarity) => groups.Exists(group => group.Key == rarity);
        static int WeightOf(IEnumerable<TownModData> group) => group.Sum(mod => mod.weight);
    }
}
