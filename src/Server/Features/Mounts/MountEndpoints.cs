/*
 * Shows the player's mounts and lets him ride, level and evolve them. Levels are paid in mount
 * coins and evolution steps in shards of that mount, at prices read from the mount table. Each
 * change looks up the mount through Find, which also checks that the feature is open, and answers
 * with the whole list anew. The Stable holds levels, steps and the mount ridden, while shards are
 * counted apart from it.
 */
namespace Duskmere.Server;

/// <summary>Unlocking, riding, levelling and evolving mounts. A request names its price, which has to be the true one.</summary>
internal static class MountEndpoints
{
    private sealed record Choice(int mount_id);

    private sealed record LevelOrder(int mount_id, int token_cost);

    private sealed record EvolveOrder(int mount_id, int shard_cost);

    [Get("mount")]
    private static MountsResponse Mounts(PlayerCall call) =>
        new()
        {
            data = new()
            {
                mount_token = call.Wallet[Currency.MountCoin],
                equiped = call.Player.Mounts.Ridden,
                mounts = TableOf(call).mounts.ConvertAll(kind => Describe(call, kind)),
            },
        };

    /// <summary>
    /// A locked mount is refused before Ridden changes, so a request cannot name one that the
    /// player lacks.
    /// </summary>
    [Post("mount_equip")]
    private static MountsResponse Equip(PlayerCall call, Choice choice)
    {
        RequireUnlocked(call, choice.mount_id);
        call.Player.Mounts.Ridden = choice.mount_id;
        return Mounts(call);
    }

    [Post("mount_upgrade_level")]
    private static MountsResponse LevelUp(PlayerCall call, LevelOrder order)
    {
        var mount = RequireUnlocked(call, order.mount_id);
        // The price goes by the level before the raise. Agreed is evaluated before Spend, so a
        // wrong price stops the request with no coins taken.
        call.Wallet.Spend(Currency.MountCoin, Agreed(order.token_cost, TableOf(call).TokensAfter(mount.Level)));
        mount.Level++;
        call.Record(Deed.MountLevelled);
        return Mounts(call);
    }

    /// <summary>The first step unlocks the mount.</summary>
    [Post("mount_upgrade_evolve")]
    private static MountsResponse Evolve(PlayerCall call, EvolveOrder order)
    {
        var mount =
            Find(call, order.mount_id)
            ?? (call.Player.Mounts.Unlocked[order.mount_id] = new() { Step = Stable.Locked });
        var costs = TableOf(call).evolve_cost;
        // The raised step is also the index of its price: unlocking goes from -1 to 0 and costs
        // entry 0, the next step costs entry 1. With 5 entries the last step is 4.
        // MountShardReward counts the costs still to come in the same way.
        if (++mount.Step >= costs.Count)
            throw Refusal.NotNow("There is no further step.");
        call.Player.MountShards.Spend(order.mount_id, Agreed(order.shard_cost, costs[mount.Step]));
        return Mounts(call);
    }

    private static MountsConfigs TableOf(PlayerCall call) => call.Tables.Get<MountsConfigs>("mount");

    /// <summary>Null while the mount is locked.</summary>
    private static Stable.Mount? Find(PlayerCall call, int id)
    {
        // An id that the table lacks is refused, so null tells the callers one thing: the mount
        // exists but is locked.
        call.Require(GameFeatureUnlock.UNLOCK_MOUNT);
        return TableOf(call).mounts.Exists(kind => kind.id == id)
            ? call.Player.Mounts.Unlocked.GetValueOrDefault(id)
            : throw Refusal.Unknown("mount");
    }

    private static Stable.Mount RequireUnlocked(PlayerCall call, int id) =>
        Find(call, id) ?? throw Refusal.NotNow("That mount is still locked.");

    /// <summary>
    /// Demands an exact match, so an offer that is too high is refused as well as one too low.
    /// </summary>
    private static int Agreed(int offered, int cost) =>
        offered == cost ? cost : throw Refusal.NotNow($"That costs {cost}.");

    private static MountMetadata Describe(PlayerCall call, MountConfig kind)
    {
        var mount = call.Player.Mounts.Unlocked.GetValueOrDefault(kind.id) ?? new() { Step = Stable.Locked };
        return new()
        {
            id = kind.id,
            current_level = mount.Level,
            current_evolve = mount.Step,
            atk_base = Grown(kind.atk_base, kind.atk_level_formula, mount.Level),
            atk_next_level = Grown(kind.atk_base, kind.atk_level_formula, mount.Level + 1),
            hp_base = Grown(kind.hp_base, kind.hp_level_formula, mount.Level),
            hp_next_level = Grown(kind.hp_base, kind.hp_level_formula, mount.Level + 1),
            current_token_cost = TableOf(call).TokensAfter(mount.Level),
            shard = call.Player.MountShards.Of(kind.id),
        };

        // Growth is a share of the first value and does not compound: 100 with growth 0.1 gives
        // 100 at level 1, 110 at level 2 and 120 at level 3.
        static float Grown(float first, float growth, int level) => first + first * growth * (level - 1);
    }
}
