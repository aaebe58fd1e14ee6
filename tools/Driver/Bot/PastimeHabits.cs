namespace Duskmere.Testing;

/// <summary>The bot collects the patrol's earnings, sends quick patrols for videos and spare energy, and digs while it has shovels.</summary>
internal static class PastimeHabits
{
    /// <summary>Seconds for which he lets the patrol's earnings gather.</summary>
    private const int PatrolInterval = 1200;

    private static TitleScreenController Lobby => TitleScreenController.Instance;

    private static bool HasQuickVideo =>
        GameDataManager.LoginData.limit_record?.limit_ads_quick_patrol > 0 && PopupQuickPatrol.CooldownLeft == 0;

    /// <summary>He keeps the energy for one chapter.</summary>
    private static bool HasSpareEnergy =>
        Lobby.quickPatrolConfig?.numberQuickPatrol > 0
        && GameDataManager.LoginData.energy >= PopupQuickPatrol.EnergyCost + ModeSelectState.EnergyCost;

    private static bool WantsQuickPatrol => HasQuickVideo || HasSpareEnergy;

    [Errand]
    private static Component? OpenPatrol() =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_PATROL)
        && Lobby.patrolConfig is { } patrol
        && (Clock.UnixSeconds - patrol.last_received_patrol > PatrolInterval || WantsQuickPatrol)
            ? Lobby.mainGameUI.patrolBtn
            : null;

    /// <summary>The card tells of the shovels only once the hub has been opened.</summary>
    [Errand(BottomTabGroup.Modes)]
    private static Component? OpenDigBoard() =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_HIDDEN_TREASURE)
        && Lobby.modeChallengePanel.farmCard is { count.Text: "" } or { badge.ActiveSelf: true }
            ? Lobby.modeChallengePanel.farmBtn
            : null;

    [Habit]
    private static IHabit Patrol() =>
        ScreenHabits.On<PatrolPanel>(patrol => [patrol.claimBtn, WantsQuickPatrol ? patrol.quickEarningsBtn : null]);

    [Habit]
    private static IHabit QuickPatrol() =>
        ScreenHabits.On<PopupQuickPatrol>(quick => [quick.adsBtn, HasSpareEnergy ? quick.EnergyBtn : null]);

    [Habit]
    private static IHabit Dig() => ScreenHabits.On<FarmPanel>(NextDigs);

    [Habit]
    private static IHabit OpenChest() => ScreenHabits.On<FarmGachaReward>(chest => [chest.castAnimBtn]);

    /// <summary>It goes by what a player sees: it digs beside a large reward that peeps out, and otherwise in reading order.</summary>
    private static IEnumerable<Component?> NextDigs(FarmPanel farm)
    {
        var rocks = farm.RockyList;
        var open = rocks.FindAll(rock => rock.status == DigGrid.Opened);
        var hasSeenPrize = open.Exists(rock => rock.isBlockLargeReward);
        var closed = rocks
            .Where(rock => !rock.isOpened)
            .OrderByDescending(rock => hasSeenPrize && rock.isBlockLargeReward);
        return
        [
            farm.LargeReward?.button,
            .. open.Where(rock => rock.isBigReward || rock.isAOEBomb || rock.isCrossBomb).Select(rock => rock.button),
            .. farm.shovelCurrent >= 1 ? closed.Take(1).Select(rock => rock.button) : [],
            farm.watchAdsBtn,
            .. open.Where(rock => rock.haveReward).Select(rock => rock.button),
        ];
    }
}
