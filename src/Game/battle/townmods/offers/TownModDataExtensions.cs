namespace kwb;

/// <summary>A town mod's price, icon and card texts.</summary>
public static class TownModDataExtensions
{
    extension(TownModData mod)
    {
        public string NameKey => $"TM_{mod.id}_name";

        public string EffectKey => $"TM_{mod.id}_effect";

        public string ExceptionKey => $"TM_{mod.id}_except";

        public string CardName => LOCHelper.GetLOCText(mod.NameKey);

        public string CardRarity => LOCHelper.GetLOCText(mod.rarity.ToString());

        /// <summary>
        /// What the mod does. One that grows with the town gets in place of its second number what it brings now, taken or not.
        /// </summary>
        public string CardEffect()
        {
            if (LevelManager.Current.IsAlive())
                mod.stat_y = LiveTotal(mod);
            var effect = WithNumbers(LOCHelper.GetLOCText(mod.EffectKey), mod);
            return HasCatch(mod) ? LOCHelper.Format(mod.ExceptionKey, effect) : effect;
        }

        public Sprite? GetIconSprite() =>
            LoadResourcesController.Instance.Load<Sprite>(ResourcesFolderPath.FOLDER_TOWNMOD_ICON, $"{mod.id}");

        /// <summary>Prepares a row that has just been loaded.</summary>
        public void UpgradeDescription()
        {
            (mod.name, mod.description) = (mod.NameKey, mod.EffectKey);
            var (table, rarity) = (GameDataManager.townModeDataConfigs, (int)mod.rarity);
            mod.cost = table.townmodCost[rarity];
            if (mod.weight == 0)
                mod.weight = table.townmodWeight[rarity];
        }
    }

    /// <summary>It passes by what the player can build, or spoils what he has.</summary>
    private static bool HasCatch(TownModData mod) =>
        TownCensus.Offers(mod.excepts) || (mod.id == TownModId.OldOak && TownCensus.TakesTolls);

    private static string WithNumbers(string text, TownModData mod) =>
        text.Replace("#X#", $"{mod.stat_x}").Replace("#Y#", $"{mod.stat_y}");

    private static float LiveTotal(TownModData mod) =>
        mod.id switch
        {
            TownModId.TowersPerCrew => mod.stat_x * TownCensus.Crews,
            TownModId.DamagePerUpgrade => MathF.Floor(mod.stat_x * TownModGlobalDmgPerUpgradeRune.upgradeCount),
            TownModId.HealthPerWave => MathF.Floor(mod.stat_x * Town.Game.SurvivedWaves),
            TownModId.CrewsPerDojoKind => TownCensus.DojoKinds * MathF.Floor(mod.stat_x),
            TownModId.IcySpike => IcySpikeStacks(mod),
            TownModId.SilverTips => Town.Bonus.silverMarkBonus.global_stack,
            _ => mod.stat_y,
        };

    /// <summary>Thin Ice takes some off, and whichever of the two comes second counts from what the first has left.</summary>
    private static float IcySpikeStacks(TownModData mod)
    {
        var chill = Town.Bonus.chillBonus;
        return chill.number_chill_stack_for_icy_strike
            + (chill.active_icy_strike ? 0 : mod.stat_x - chill.default_max_stack);
    }
}
