/*
 * Gives other ways to work the panel: picking a mod without payment and dropping it from the
 * stock, zeroing the reroll count, and setting what Hide calls once.
 */
namespace kwb.UI;

public sealed partial class TownModTraderPanel
{
    public void OnSelectMod(TownModData tmd)
    {
        Mods.PickTownMod(tmd, LevelManager.Current.currentWave);
        Mods.listTownModThisWave.Remove(tmd);
        SetupUIElement();
    }

    public void ResetOnNewWave()
    {
        rerollCount = 0;
        img_ads.Hide();
    }

    public void SetCloseActionTownMobTrader(Action? action) => traderCloseCallback = action;
}
