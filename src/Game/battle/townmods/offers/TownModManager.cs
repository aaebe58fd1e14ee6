namespace kwb;

/// <summary>The town mods of the running battle: which are on offer, which are picked, and how they are saved.</summary>
public sealed partial class TownModManager : SingletonMonoDontDestroy<TownModManager>
{
    /// <summary>Experience drops only while this is set.</summary>
    public bool isEnableTownMod = true;

    /// <summary>In the order of picking, each with its wave.</summary>
    public readonly OrderedDictionary<TownModData, int> pickedDict = [];

    /// <summary>The effects by mod id. They live in the battle's scene, so none outlasts it.</summary>
    public readonly Dictionary<int, TownModRune> runeAdded = [];

    /// <summary>The picks of a saved battle are being repeated: effects skip what they grant only once.</summary>
    public bool pickModWhenContinueGame;

    /// <summary>The families on offer. One unlocked by an earlier battle of this run stays.</summary>
    public readonly List<TownModTag> poolTagInThisMap = [];

    /// <summary>Those picked that last, or have something yet to do.</summary>
    public List<TownModData> InForce =>
        [.. pickedDict.Keys.Where(mod => runeAdded.GetValueOrDefault(mod.id) is not { IsSpent: true })];

    public static TownModManager ShareInstance => Instance;
    public TownModeDataConfigs dataConfigs => GameDataManager.townModeDataConfigs;

    public void StartTownModBattle()
    {
        isEnableTownMod = true;
        isForceFTUEPool = IsFirstTimeBattle;
        pool = isForceFTUEPool
            ? dataConfigs.townModConfig.FindAll(mod => dataConfigs.ftueListMod?.Contains(mod.id) == true)
            : dataConfigs.townModConfig;
        pickedDict.Clear();
        runeAdded.Clear();
        listTownModThisWave.Clear();
        TownModGlobalDmgPerUpgradeRune.upgradeCount = 0;
        // The free build is kept in the preferences, and belongs to the saved battle.
        if (LevelManager.Current._saveBattleData?.townModData.picked_ids.Contains(TownModId.FreeBuild) != true)
            TownModFreeBuildRune.Forget();

        var furthest = GameDataManager.LoginData.dataStage.idStageCurrent;
        foreach (var unlock in dataConfigs.unlockConfig)
        {
            if (unlock.stageUnlock <= furthest && !poolTagInThisMap.Contains(unlock.tagUnlock))
                poolTagInThisMap.Add(unlock.tagUnlock);
        }
        ResetPity();
    }

    public void PickTownMod(TownModData townModData, int wave)
    {
        if (pickedDict.TryAdd(townModData, wave))
        {
            Attach(townModData, wave);
            CountPick(townModData.rarity);
        }
        else
        {
            pickedDict[townModData] = wave;
            Log.Error($"TownMod exist in list:{townModData.id}");
        }
        LevelManager.Current.SaveBattleData();
    }

    /// <summary>Skips an id that is unknown or picked already.</summary>
    public void PickTownMod(int id, int wave)
    {
        if (Find(id) is { } mod && !pickedDict.ContainsKey(mod))
            PickTownMod(mod, wave);
    }

    public void TrackMod() => HalvoTracking.Instance.Track_Client_My_Mods(pickedDict);

    public void AddPickedModBySaveData(TownModSaveData data)
    {
        isEnableTownMod = pickModWhenContinueGame = true;
        Town.Game.playerXP.SetXP(data.exp);
        Town.Game.playerXP.SetLevel(data.level);
        foreach (var (id, wave) in data.picked_ids.Zip(data.pickedd_waves))
            PickTownMod(id, wave);
        (countEpic, countLegend) = (data.countTownModEpic, data.countTownModLegend);
        pickModWhenContinueGame = false;
        Stock(data.thisWaveTownmod.Zip(data.thisWaveCosts));
    }

    [RunShare("town_mods")]
    private static RunShare Memories() =>
        RunShare.Of<Dictionary<int, float>>(
            () =>
                Instance
                    .runeAdded.Where(effect => effect.Value.Memory is not null)
                    .ToDictionary(effect => effect.Key, effect => effect.Value.Memory!.Value),
            memories =>
            {
                foreach (var (id, memory) in memories)
                    Instance.runeAdded.GetValueOrDefault(id)?.Memory = memory;
            }
        );

    /// <summary>Undoes every picked mod, at a victory.</summary>
    public void ClearModOnEndBattle()
    {
        foreach (var mod in pickedDict.Keys)
        {
            if (!runeAdded.Remove(mod.id, out var effect))
                continue;
            effect.OnDetach();
            effect.Node.Destroy();
        }
        pickedDict.Clear();
    }

    public TownModData? Find(int id) => dataConfigs.townModConfig.Find(mod => mod.id == id);

    [Template("Managers/TownModManager")]
    private static Node Build() => new Node().With(new TownModManager());

    private void Attach(TownModData mod, int wave)
    {
        var stored = LoadResourcesController.Instance.LoadPrefTownModByName(TownModTemplates.PathOf(mod.id));
        if (stored?.Get<TownModRune>() is null)
            return;
        var effect = runeAdded[mod.id] = stored.Copy(LevelManager.Current.Node).Require<TownModRune>();
        effect.Attach(mod, wave);
    }

    // Nothing in the game calls what follows.

    public int MAX_USER_LEVEL => dataConfigs.levelUpConfig.Count - 1;
}
