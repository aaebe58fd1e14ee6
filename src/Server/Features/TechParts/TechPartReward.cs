namespace Duskmere.Server;

internal sealed class TechPartReward : IRewardKind
{
    public ResourceType Type => ResourceType.Gadget;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        for (int copy = 0; copy < Math.Max(1, line.value); copy++)
            call.Player.TechParts.Add(line.itemId, line.currentRarity);
        return [line];
    }

    // TODO(progression): show the parts and their slots, from their catalogue.
    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        profile.equipmentDataResponse.gadgets = [];
        profile.equipmentDataResponse.gadgetSlots = new()
        {
            attack_1 = "",
            attack_2 = "",
            attack_3 = "",
            defense_1 = "",
            defense_2 = "",
            defense_3 = "",
        };
    }
}
