namespace kwb.Manager;

public partial class GameDataManager
{
    /// <summary>Takes the energy and its refills afresh, and redraws the screen if it still exists.</summary>
    public static void FetchEnergy(Component screen, Action redraw) =>
        Protocol_Set.Protocol_GetEnergyUserData_Request(answer =>
        {
            userEnergyData = answer.data ?? userEnergyData;
            // The answer may have been overtaken by a refill's.
            if (balances is not null)
                userEnergyData?.energy = balances.energy;
            if (screen.IsAlive())
                redraw();
        });
}
