using System.Reflection;

namespace Duskmere.Playtest;

/// <summary>
/// The game's screens: every built kind of <see cref="Panel"/>, every plain one that a component holds in a field, and a few
/// tips and offers that are no panels. A new screen is expected of the monkey until it is entered in <see cref="Unused"/>.
/// </summary>
internal static class Screens
{
    /// <summary>The screens to which no input and no answer of the server leads, by their own name or their owner's.</summary>
    private static readonly string[] Unused =
    [
        // Nothing opens it.
        nameof(CongratsPopup),
        // Their pickups are placed nowhere.
        nameof(ChestState),
        nameof(DevilDealState),
        nameof(HaloState),
        // Nothing grants the free revives that it offers.
        nameof(RevivalSuperMonthlyCardUI),
        // Its feature is switched off.
        nameof(RatePopup),
        // Their buttons are hidden.
        nameof(LeaderboardMFPanel),
        nameof(RewardMeteorFallPanel),
        // The executable shows it in place of the game.
        nameof(StartFailureScreen),
    ];

    private static readonly ILookup<Type, Screen> ByOwner = Panels().Concat(Others()).ToLookup(screen => screen.Owner);

    private sealed record Screen(Type Owner, string Name, Func<Component, bool> IsOpen);

    public static IEnumerable<string> All =>
        ByOwner.SelectMany(screens => screens).Select(screen => screen.Name).Order();

    public static bool IsUnused(string screen) => Unused.Contains(screen) || Unused.Contains(screen.Split('.')[0]);

    public static IEnumerable<string> Open() =>
        from owner in Scene.FindAll<Component>()
        from screen in ByOwner[owner.GetType()]
        where screen.IsOpen(owner)
        select screen.Name;

    private static IEnumerable<Screen> Panels()
    {
        foreach (var type in typeof(GameApp).Assembly.GetTypes().Where(type => !type.IsAbstract))
        {
            if (type.IsSubclassOf(typeof(Panel)))
                yield return new(type, type.Name, IsShown);
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                if (field.FieldType == typeof(Panel) && type.IsSubclassOf(typeof(Component)))
                    yield return new(type, $"{type.Name}.{field.Name}", owner => IsShown(field.GetValue(owner)));
        }

        static bool IsShown(object? panel) => panel is Panel { IsDestroyed: false, active: true };
    }

    private static Screen[] Others() =>
        [
            Whole<BlockInfo>(),
            Whole<BlockRewards>(),
            Whole<ItemInfoUI>(),
            Whole<PopupTalent>(),
            Whole<IG_NotiUI>(),
            Whole<RewardMeteorFallPanel>(),
            Whole<LeaderboardMFPanel>(),
            .. ModeErrands.Gates.SelectMany(door => BattleAndEnd(door.Mode)),
            Part<GameController>("heroRevive", battle => battle.revivePlayerButton.Node),
            Part<GameController>("buildingRevive", battle => battle.reviveBuildingButton.Node),
            Part<NetworkErrorPanel>("notice", dialog => dialog.closeBtn.Node),
            Part<NetworkErrorPanel>("upgrade", dialog => dialog.upgradePanel),
        ];

    private static Screen[] BattleAndEnd(PlayMode mode) =>
        [
            new(typeof(GameController), $"{mode}.battle", _ => GameDataManager.Instance.playMode == mode),
            new(
                typeof(EndScreenUIC),
                $"{mode}.end",
                end => ((Panel)end).active && GameDataManager.Instance.playMode == mode
            ),
        ];

    private static Screen Whole<T>() => new(typeof(T), typeof(T).Name, _ => true);

    private static Screen Part<T>(string name, Func<T, Node> part)
        where T : Component => new(typeof(T), $"{typeof(T).Name}.{name}", owner => part((T)owner).IsActive);
}
