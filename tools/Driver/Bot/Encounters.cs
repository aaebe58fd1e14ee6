namespace Duskmere.Testing;

/// <summary>
/// Counts what the bot comes across in its battles: what lies on the map, the runes and the difficulty modifiers that are
/// at work, the lesson on town mods, the doors on the result screens, and the game's wish to keep the screen awake.
/// </summary>
public sealed class Encounters
{
    private const string TownModLesson = nameof(TownModLesson);
    private const string AcidBite = nameof(AcidBite);
    private const string BossLoot = nameof(BossLoot);
    private const string RevivalDoor = nameof(RevivalDoor);

    /// <summary>What any long game should bring.</summary>
    private static readonly string[] Expected =
    [
        nameof(Device.KeepsScreenAwake),
        TownModLesson,
        AcidBite,
        BossLoot,
        nameof(PiggyBankPopup),
        RevivalDoor,
        nameof(Crate),
        nameof(NextWaveZone),
        nameof(PowerupPickup),
        nameof(LevelManager.isNightMap),
        .. from type in typeof(Pickup).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Pickup)) && !type.IsAbstract
        select type.Name,
    ];

    /// <summary>They change how the hero fights. Chance decides which gear comes, but it should bring one of them at least.</summary>
    private static readonly string[] HeroRunes =
    [
        nameof(GuardianRune),
        nameof(LastStandRune),
        nameof(SecondWindRune),
        nameof(BlessingRune),
        nameof(MomentumRune),
        nameof(ElementalBarrageRune),
    ];

    private readonly SortedDictionary<string, int> met = [];
    private HashSet<(object Thing, string Name)> inSight = [];

    public IReadOnlyDictionary<string, int> Met => met;

    public IEnumerable<string> Missed =>
        Expected
            .Except(met.Keys)
            .Concat(met.Keys.Intersect(HeroRunes).Any() ? [] : [nameof(HeroRunes)])
            // Only a defeat leads to it.
            .Where(name => name != RevivalDoor || met.ContainsKey(nameof(DefeatPopup)));

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (LevelManager.Current is not { } level || Scene.Sole<GameController>() is not { } game)
            return;
        // What a pause hides is not met anew after it.
        var now = Bot.IsInBattle ? ThingsIn(level) : [.. inSight];
        Add(nameof(Device.KeepsScreenAwake), Device.KeepsScreenAwake);
        Add(TownModLesson, game.levelUpUI.arrowTut.IsActive);
        // The bot comes here only by the door on the victory screen.
        Add(nameof(PiggyBankPopup), Scene.Find<PiggyBankPopup>() is { active: true });
        var defeat = Scene.Find<DefeatPopup>();
        Add(nameof(DefeatPopup), defeat is not null && GameDataManager.IsCampaign);
        Add(RevivalDoor, defeat is { moreWoodBtn.Node.IsActive: true });
        foreach (var (_, name) in now.Except(inSight))
            met[name] = met.GetValueOrDefault(name) + 1;
        inSight = now;

        void Add(string name, bool isInSight)
        {
            if (isInSight)
                now.Add((game, name));
        }
    }

    private static HashSet<(object Thing, string Name)> ThingsIn(LevelManager level)
    {
        object[] things =
        [
            .. Scene.FindAll<Pickup>(),
            .. Scene.FindAll<Crate>(),
            .. Scene.FindAll<NextWaveZone>(),
            .. Scene.FindAll<PowerupPickup>(),
            .. Scene.FindAll<Rune>(),
            .. DifficultyInitializer.ShareInstante.InForce,
        ];
        HashSet<(object Thing, string Name)> now = [.. things.Select(thing => (thing, thing.GetType().Name))];
        if (level.isNightMap)
            now.Add((level, nameof(LevelManager.isNightMap)));
        if (MapInitializer.instance.numberDesignDrop > 0)
            now.Add((level, BossLoot));
        if (Scene.FindAll<AIComponent>().Exists(enemy => enemy.addonDamageReceivebyAcid > 0))
            now.Add((level, AcidBite));
        return now;
    }
}
