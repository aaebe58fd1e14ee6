/*
 * Extends the shared building with a trading group; its own methods have empty bodies.
 */
namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingMainBase : BuildingBase
{
    public TradingGroup tradingGroup = null!;

    public void ReActiveMainBuilding() { }

    public void WorkerComeBack() { }

    public void UpdadteChestOnDailyMode() { }
}
