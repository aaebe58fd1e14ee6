namespace Duskmere.Testing;

/// <summary>Spends the day's wood where it adds most to the defence, calls on the trader, and starts the night.</summary>
public sealed class DayWork : IHabit
{
    /// <summary>Seconds on a plot's pad after which the bot steps off, to try again.</summary>
    private const float MenuWait = 1.5f;

    /// <summary>A fast hero may overshoot the middle of a pad at every step.</summary>
    private const float PadRadius = 1.5f;

    /// <summary>A level of the main base also raises the hero's gun and opens plots.</summary>
    private const float KeepWorth = 3;

    /// <summary>The wood that a unit of walking counts as, so that near plots come first.</summary>
    private const float WalkCost = 0.6f;

    /// <summary>So many towers stand before he tries a new one, and so many dojos.</summary>
    private const int BeforeTrial = 2;

    /// <summary>He builds no kind that has less than this share of the strongest one's power.</summary>
    private const float GoodEnough = 0.7f;

    /// <summary>Seconds without a purchase after which he no longer changes his mind: the way to one plot may lead nearer to another.</summary>
    private const float Indecision = 20;

    private (LevelManager?, int) lastTraded,
        lastSeen;
    private BuildingBase? pursued;
    private float waited,
        undecided;

    /// <summary>Buys a level in the open building menu, if it is a wanted plot's.</summary>
    public static bool TryBuy(Bot bot, Predicate<BuildingBase> isWanted)
    {
        var menu = bot.Game.Battle.powerupMenu;
        if (menu.buildingBase is not { } plot || !isWanted(plot))
            return false;
        var offers = menu.Node.GetAllInChildren<PowerupIcon>().FindAll(entry => entry.btn_price?.Node.IsActive == true);
        if (plot is EquippedBuilding { current_buildding_level: 0 } site)
        {
            var kind = KindFor(bot, site);
            offers.RemoveAll(entry => entry.data?.id != kind.id);
            if (offers.Count == 0)
                return bot.TryTap(menu.pager.GetAllInChildren<Button>().LastOrDefault(), "BuildMenu");
        }
        bool hasTapped = bot.TryTap(offers.FirstOrDefault()?.btn_price, $"Build{plot.buildingType}");
        if (plot is { current_buildding_level: > 0, currentSkill: { } built })
            bot.SeenPerks.Add((built.id, PerkOf(built)));
        return hasTapped;
    }

    /// <summary>The wood that no building is waiting for: all of it before the last night, or once the town is complete.</summary>
    public static float SpareWood()
    {
        var level = LevelManager.Current;
        bool isSaving = level.currentWave < level.totalWave && Plots(level).Any(plot => Worth(level, plot) > 0);
        return isSaving ? 0 : GameController.instance.playerWood.totalWood;
    }

    public bool TryAct(Bot bot)
    {
        if (!Bot.IsInBattle || Clock.Scale == 0 || !bot.Game.Battle.startWaveButton.Node.IsActive)
            return false;
        if (GameDataManager.IsCampaign && (bot.IsOffDuty || !Bot.SeesTheTown))
            return false;
        var (battle, level) = (bot.Game.Battle, bot.Game.Level);
        if (bot.IsIdle)
            return bot.TryTap(battle.startWaveButton, "Day") || bot.Legs.WalkTo(level.startBioPosition.Position);
        if (lastSeen != (level, level.currentWave))
        {
            // He looks at the new day before he sets out, and so meets what it offers him.
            lastSeen = (level, level.currentWave);
            bot.Game.RunFor(bot.ReadingTime);
            return true;
        }
        if ((FirstPurchase(bot, level) ?? NextPurchase(level, battle.playerWood.totalWood)) is { } plot)
            Visit(bot, Settle(plot, battle.playerWood.totalWood));
        else if (battle.powerupMenuPanel.Node.IsActive)
            bot.Legs.WalkTo(level.startBioPosition.Position);
        else if (lastTraded != (level, level.currentWave) && bot.TryTap(battle.btn_trader, "Day"))
            lastTraded = (level, level.currentWave);
        else
            return bot.TryTap(battle.startWaveButton, "Day");
        return true;
    }

    /// <summary>The good kinds take turns from plot to plot, but one a town is a kind or a perk that he has yet to see at work.</summary>
    private static SkillData KindFor(Bot bot, EquippedBuilding site)
    {
        var kinds = site.Offers;
        // Shields and healing do nothing for a road that has no guns yet.
        if (
            kinds.FindAll(kind => kind.id is not (BuildingSkillId.NanoShieldTower or BuildingSkillId.HealingDroneDojo))
            is [_, ..] fighters
        )
            kinds = fighters;
        int standing = LevelManager.Current.listBuilding.Count(other =>
            other.buildingType == site.buildingType && other.current_buildding_level > 0
        );
        if (standing == BeforeTrial && kinds.Find(kind => !bot.SeenPerks.Contains((kind.id, PerkOf(kind)))) is { } news)
            return news;
        float best = kinds.Max(PowerOf);
        kinds = kinds.FindAll(kind => PowerOf(kind) >= GoodEnough * best);
        return kinds[site.trackingID % kinds.Count];
    }

    private static float PowerOf(SkillData kind) => ItemOf(kind)?.BuildingCombatPower ?? 0;

    private static int PerkOf(SkillData kind) => BuildingHelper.ConverToPerk(ItemOf(kind)?.currentLevel ?? 1);

    private static EquipmentData? ItemOf(SkillData kind) =>
        BuildingConfigs.ShareInstance.buildingDictionary.GetValueOrDefault(kind.id)?.equipedData;

    /// <summary>The plots whose next level is for sale.</summary>
    private static IEnumerable<BuildingBase> Plots(LevelManager level) =>
        level
            .listBuilding.Append(level.mainBuilding)
            .Where(plot => plot.CheckUpgrade() && !plot.upgradeZone.isLockedbyTutorial && !plot.IsRVBulding);

    private static BuildingBase? FirstPurchase(Bot bot, LevelManager level) =>
        bot.FirstBuy is { } kind && level.listBuilding.TrueForAll(plot => plot.current_buildding_level == 0)
            ? Plots(level).FirstOrDefault(plot => plot.buildingType == kind)
            : null;

    private static BuildingBase? NextPurchase(LevelManager level, float wood) =>
        Plots(level)
            .Where(plot => plot.GetCurrentPrice() <= wood && Worth(level, plot) > 0)
            .MaxBy(plot =>
                Worth(level, plot)
                / (
                    plot.GetCurrentPrice()
                    + 1
                    + WalkCost * plot.upgradeZone.Position.DistanceTo(GameController.instance.hero.Position)
                )
            );

    /// <summary>What a plot's next level is worth, a tower on a road of tonight's being about 1.</summary>
    private static float Worth(LevelManager level, BuildingBase plot)
    {
        if (plot == level.mainBuilding)
            return BuildingUtils.CanUpgrade(plot) ? KeepWorth : 0;
        if (BuildingUtils.IsHigherMainBaseLevel(plot))
            return 0;
        // Of two like plots, the one nearer to where the enemy comes from.
        float toEnemy =
            level.currentWaveDataSpawn.Min(row => (float?)level.ZoneOf(row).Position.DistanceTo(plot.Position)) ?? 0;
        float exposure = 1.3f - toEnemy / 100;
        return plot.buildingType switch
        {
            BUILDING_TYPE.TOWER or BUILDING_TYPE.DOJO => exposure,
            BUILDING_TYPE.HOUSE => 0.55f,
            BUILDING_TYPE.RESEARCH_CENTER => 0.8f,
            _ => 0.5f * exposure,
        };
    }

    private BuildingBase Settle(BuildingBase best, float wood)
    {
        undecided += Bot.ReactionTime;
        if (undecided < Indecision || !pursued.IsAlive() || !pursued.CheckUpgrade() || pursued.GetCurrentPrice() > wood)
            pursued = best;
        return pursued;
    }

    private void Visit(Bot bot, BuildingBase plot)
    {
        var pad = plot.upgradeZone.Position;
        if (waited > MenuWait)
        {
            // A menu opens once a visit.
            bot.Legs.WalkTo(bot.Game.Level.startBioPosition.Position);
            if (bot.Game.Hero.Position.DistanceTo(pad) > 4)
                waited = 0;
        }
        else if (TryBuy(bot, served => served == plot))
            waited = undecided = 0;
        else if (!bot.Legs.WalkTo(pad) || bot.Game.Hero.Position.DistanceTo(pad) < PadRadius)
            waited += Bot.ReactionTime;
    }
}
