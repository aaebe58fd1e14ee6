namespace Duskmere.Server;

/// <summary>Row n of the table holds the reward for reaching level n and the experience needed to leave it.</summary>
internal sealed class ExpReward : IRewardKind
{
    public ResourceType Type => ResourceType.EXP;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var player = call.Player;
        var levels = call.Tables.AccountLevels;
        player.Exp = (int)Math.Min((long)player.Exp + line.value, int.MaxValue);
        while (player.Level + 1 < levels.Count && player.Exp >= levels[player.Level].exp_required)
        {
            player.Exp -= (int)levels[player.Level++].exp_required;
            foreach (var reward in levels[player.Level].reward ?? [])
                call.Wallet.Earn(
                    reward.type == TypeRewardPlayerAccountLevel.Gem ? Currency.Gem : Currency.Energy,
                    reward.value
                );
        }
        return [line];
    }
}
