/*
 * Collects the figures that the running game holds into a Holdings, under the same names as the
 * real ones, so that MistakesIn can set the two side by side. AsShown begins with the login
 * profile and adds side kicks, mounts, season and farm figures only while their screens are open.
 * A name that was not collected is passed over, unless it begins with a prefix in shownInFull. A
 * regrowing figure is wrong only when too high: against a real 30, a shown 28 passes and 31 does
 * not.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

// The game's own copy of the figures.
internal sealed partial class Holdings
{
    /// <summary>The kinds of which the game shows every one, so that one which it lacks is a mistake too.</summary>
    private readonly List<string> shownInFull = [];

    /// <summary>
    /// Those of the figures that the game keeps a copy of, as it has them. A screen that fetches what it shows counts only
    /// while it is open.
    /// </summary>
    public static Holdings AsShown()
    {
        // The profile goes first, because an open mount panel then replaces its mount coins with
        // the panel's own count.
        var shown = new Holdings();
        shown.AddProfile(GameDataManager.LoginData);
        if (Scene.Find<SideKickPanel>() is { active: true })
            shown.AddSideKicks(OwnedSideKicks.State);
        if (Scene.Find<MountPanel>() is { active: true })
            shown.AddMounts(MountsManager.ShareInstance.congfig);
        // A card that is turning keeps its price to itself until it lies open.
        if (SeasonWatch.Instance?.Hub is { active: true, lottery: not { isPlayAnim: true }, currentData: var season })
        {
            // A hub that has no lottery gets here too, since the pattern turns away only one that
            // is playing its animation.
            shown[Season] = season.EventStartValue;
            shown[$"{Seasonal} {ResourceType.EventToken}"] = season.EventToken;
            shown[$"{Seasonal} {ResourceType.EventTicket}"] = season.EventTicket;
        }
        // The cast drops any fraction of a shovel.
        if (Scene.Find<FarmPanel>() is { active: true } board)
            shown[NameOf(Currency.Shovel)] = (long)board.shovelCurrent;
        return shown;
    }

    /// <summary>The names of the figures that the game has wrong, with both values. What regrows may lag behind.</summary>
    public Dictionary<string, string> MistakesIn(Holdings shown) =>
        Differences(
                shown,
                (name, seen, real) =>
                    (name.StartsWith(Regrowing) ? seen > real : seen != real)
                    && (shown.ContainsKey(name) || shown.shownInFull.Exists(name.StartsWith))
            )
            .ToDictionary();

    private void AddProfile(LoginData profile)
    {
        (this["level"], this["talents"]) = (profile.level, profile.evolve.currentEvolveID);
        this["purchases"] = profile.purchaseCount;
        this[NameOf(Currency.Gold)] = profile.gold;
        // Gems set aside in battle are counted in, so the sum is what must match the real figure.
        this[NameOf(Currency.Gem)] = profile.gem + BattleGemController.SetAside;
        this[NameOf(Currency.Energy)] = profile.energy;
        this[NameOf(Currency.ReviveToken)] = profile.reviveToken;
        this[NameOf(Currency.Dna)] = profile.dna;
        this[NameOf(Currency.SilverKey)] = profile.silverKey;
        this[NameOf(Currency.GoldKey)] = profile.goldKey;
        this[NameOf(Currency.SKey)] = profile.sKey;
        this[NameOf(Currency.BuildingSilverKey)] = profile.building_silverKey;
        this[NameOf(Currency.BuildingGoldKey)] = profile.building_goldKey;
        this[NameOf(Currency.BuildingSKey)] = profile.building_sKey;
        this[NameOf(Currency.SidekickKey)] = profile.sidekick_key;
        this[NameOf(Currency.MountCoin)] = profile.mount_coin;
        // With these prefixes listed, an item that the player really owns but the game lacks is
        // reported, although no figure for it was collected.
        shownInFull.AddRange(Item, Part, Fragments, Designs, Materials);
        // Items come from the helper's dictionary, while the parts and stacks below come from the
        // profile.
        foreach (var (id, item) in EquipmentDataHelper.equipmentDatasDict)
            AddItem(id, item.currentLevel, item.currentRarity);
        var owned = profile.equipmentDataResponse;
        foreach (var part in owned.gadgets)
            AddPart(part._id, part.current_rarity);
        // ToDictionary throws if an id occurs twice, here as in the other stacks.
        Add(Fragments, owned.fragments.ToDictionary(stack => stack.id, stack => stack.quantity));
        Add(Designs, owned.designs.ToDictionary(stack => stack.type, stack => stack.quantity));
        Add(Materials, owned.materials.ToDictionary(stack => stack.id, stack => stack.quantity));
        foreach (var stage in profile.dataStage.countWinLoseStages)
            this[$"wins {stage.stageId}"] = stage.winTime;
        // A locked feature gets no figure rather than a zero, so it is passed over unless its name
        // falls under a kind shown in full.
        foreach (var feature in profile.gameFeatureList.Where(entry => entry.featureStatus != GameFeatureStatus.LOCK))
            this[feature.featureName] = 1;
    }

    private void AddSideKicks(SideKickDataRes owned)
    {
        // Listed only here, so that side kicks missing from the game's copy count as mistakes only
        // while their panel is open.
        shownInFull.AddRange(SideKick, Duplicates);
        this[NameOf(Currency.SidekickToken)] = owned.token;
        Add(SideKick + "level", owned.SideKicks.ToDictionary(each => each.SideKickid, each => each.level));
        // Duplicates carry the side kick's id raised by an offset. Taking it off files them under
        // the side kick's own id.
        Add(
            Duplicates,
            owned.SideKickDataDuplicate.ToDictionary(
                spare => spare.SideKickid - SideKickRules.DuplicateOffset,
                spare => spare.value
            )
        );
    }

    /// <summary>
    /// Lists no prefix in shownInFull, so a mount that the game lacks is not reported.
    /// </summary>
    private void AddMounts(MountsConfigs stable)
    {
        this[NameOf(Currency.MountCoin)] = stable.mount_token;
        // OfType also skips the kinds whose server_data is null.
        foreach (var mount in stable.mounts.Select(kind => kind.server_data).OfType<MountMetadata>())
        {
            this[$"{Shards} {mount.id}"] = mount.shard;
            // Below zero, a mount has its shards counted but no level or step. Step 0 already
            // counts.
            if (mount.current_evolve >= 0)
                (this[$"mount level {mount.id}"], this[$"mount step {mount.id}"]) = (
                    mount.current_level,
                    mount.current_evolve
                );
        }
    }
}
