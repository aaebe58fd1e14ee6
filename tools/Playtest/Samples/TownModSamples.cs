namespace Duskmere.Playtest;

/// <summary>The level-up choice and the traders.</summary>
internal static class TownModSamples
{
    [Sample("TownModChoice", Settle = 2)]
    private static void Choice(DrivenGame game)
    {
        game.StartEmptyTown();
        TownModManager.Instance.countLegend = 99;
        game.Battle.levelUpUI.OnLevelUp();
    }

    [Sample("ExperienceBar")]
    private static void Bar(DrivenGame game)
    {
        game.StartEmptyTown();
        game.Tap("ExperienceBar");
    }

    [Sample("TownModTrader")]
    private static void Trader(DrivenGame game)
    {
        game.StartEmptyTown();
        var mods = TownModManager.Instance;
        mods.dataConfigs.discountAppearPercentage = 1;
        mods.GetTownModListThisWave();
        mods.PickTownMod(mods.listTownModThisWave.Keys.Last(mod => !mod.isDiscount), 1);
        game.Battle.ShowTraderPanel();
    }

    [Sample("PickedTownMods")]
    private static void Picked(DrivenGame game)
    {
        game.StartEmptyTown();
        foreach (var mod in TownModManager.Instance.dataConfigs.townModConfig.Take(15).Reverse())
            TownModManager.Instance.PickTownMod(mod, 1);
        game.StartNight();
        game.RunFor(1);
        game.Tap("btn_pause");
        game.RunFor(1);
        game.Tap(nameof(PauseModItem));
    }

    [Sample("DayTraders")]
    private static void Services(DrivenGame game)
    {
        game.StartEmptyTown();
        CacheConfig.Instance.avaliable_Traders[0].FreeUse = 1;
        CacheConfig.Instance.avaliable_Traders[1].Apply(usegem: false);
        UIUtils.SharedInstance.ShowPopup<TradingPanel>();
    }
}
