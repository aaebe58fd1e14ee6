namespace Duskmere.Server;

internal static class BattleResults
{
    /// <summary>The answer to most of what a battle reports: what it has paid, and the player as he then is.</summary>
    public static EndGamePlayDataResponse BattleResult(
        this PlayerCall call,
        List<BaseRewardData> lines,
        List<BaseRewardData>? silverChest = null,
        List<BaseRewardData>? goldChest = null
    ) =>
        new()
        {
            data = new()
            {
                md5 = "",
                gold = call.Wallet[Currency.Gold],
                gem = call.Wallet[Currency.Gem],
                level = call.Player.Level,
                exp = call.Player.Exp,
                listItemReward = lines,
                listSilverReward = Rewards.Shown(silverChest ?? []),
                listGoldReward = Rewards.Shown(goldChest ?? []),
                listPlatiumReward = [],
                listPlatiumPowerup = [],
                dataStage = call.StageProgress(),
                gameFeatureList = call.FeatureList(),
            },
        };
}
