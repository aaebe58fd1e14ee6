namespace kwb.Manager;

// Gold, gems, energy and revive tokens follow the server by themselves: nothing adds a reward to them.
public partial class GameDataManager
{
    /// <summary>The newest that the server has told.</summary>
    private static Balances? balances;

    /// <summary>Play money for the store's packs, in cents.</summary>
    public static int Allowance => balances?.allowance ?? 0;

    /// <summary>Takes the balances that came with an answer, unless newer ones came first.</summary>
    public static void TakeBalances(Balances told)
    {
        if (told.revision < balances?.revision)
            return;
        // Unchanged ones leave alone what a screen shows ahead of its own answer.
        var haveChanged = balances is null || told != balances with { revision = told.revision };
        balances = told;
        if (haveChanged)
            ShowBalances();
    }

    /// <summary>Writes the server's balances into the profile, less the gems that a battle has set aside.</summary>
    public static void ShowBalances()
    {
        if (balances is not null)
        {
            (_, LoginData.gold, LoginData.gem, LoginData.energy, LoginData.reviveToken, _) = balances;
            LoginData.gem -= BattleGemController.SetAside;
            userEnergyData?.energy = balances.energy;
        }
        if (Scene.Sole<GameController>()?.topUI is not { } topBar)
            return;
        topBar.UpdateGemText();
        topBar.UpdateGoldText();
    }

    private static Balances BalancesOf(LoginData profile) =>
        new(profile.revision, profile.gold, profile.gem, profile.energy, profile.reviveToken, Allowance);
}
