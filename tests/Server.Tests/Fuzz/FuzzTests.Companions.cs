/*
 * Supplies well-formed requests for side-kicks, mounts and tech parts. Each goes through
 * WithSideKick, WithMount or WithParts, which edits the player so that the request has what it
 * needs and then wraps the body unchanged. The edit is repeated for each request, because earlier
 * ones may have spent the goods.
 */
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("sidekick_open_chest")]
    private Sound OpenSideKickChest() => WithSideKick("""{"chest_id":2}""");

    [Fuzzes("equip_sidekick")]
    private Sound EquipSideKick() => WithSideKick("""{"slot_1":3300001,"slot_2":0,"slot_3":0}""");

    [Fuzzes("sidekick_upgrade", "pre_sidekick_downgrade", "sidekick_downgrade")]
    private Sound ChangeSideKick() => WithSideKick("""{"id":3300001}""");

    [Fuzzes("mount_equip")]
    private Sound RideMount() => WithMount("""{"mount_id":3210001}""");

    [Fuzzes("mount_upgrade_level")]
    private Sound LevelMount() => WithMount("""{"mount_id":3210001,"token_cost":20}""");

    [Fuzzes("mount_upgrade_evolve")]
    private Sound EvolveMount() => WithMount("""{"mount_id":3210002,"shard_cost":10}""");

    [Fuzzes("equip_gadget", "un_equip_gadget")]
    private Sound WearPart() => WithParts("""{"slot":"attack_2","id":"part1"}""");

    [Fuzzes("merge_gadget", "merge_all_gadget")]
    private Sound MergeParts() => WithParts("""{"id":"part1","sacrifice":["part2","part3"]}""");

    private Sound WithSideKick(string body)
    {
        Server.EditPlayer(player =>
        {
            player.Features[UNLOCK_SIDEKICK] = GameFeatureStatus.UNLOCK_SHOWED;
            player.SideKicks.Levels[3300001] = 2;
            (player.Wallet[Currency.SidekickKey], player.Wallet[Currency.SidekickToken]) = (1, 100);
        });
        return new(body);
    }

    /// <summary>
    /// Starts with fresh mounts and sets 20 coins and 10 shards, the very amounts that the level
    /// and evolve bodies name as their cost.
    /// </summary>
    private Sound WithMount(string body)
    {
        Server.EditPlayer(player =>
        {
            player.Features[UNLOCK_MOUNT] = GameFeatureStatus.UNLOCK_SHOWED;
            (player.Mounts, player.Wallet[Currency.MountCoin], player.MountShards[3210002]) = (new(), 20, 10);
        });
        return new(body);
    }

    /// <summary>
    /// Replacing the whole collection makes the ids start again, so the three equal parts are part1
    /// to part3, as the bodies expect. Merely adding parts would give them later ids.
    /// </summary>
    private Sound WithParts(string body)
    {
        Server.EditPlayer(player =>
        {
            player.Features[UNLOCK_TECHPART] = GameFeatureStatus.UNLOCK_SHOWED;
            player.TechParts = new();
            for (int copy = 0; copy < 3; copy++)
                player.TechParts.Add(2500001, Rarity.Normal);
        });
        return new(body);
    }
}
