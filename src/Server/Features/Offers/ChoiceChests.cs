/*
 * Lists the choice chests in a player's bag, shows what one may give, and trades chests for picked
 * items. The table defines each chest's choices and the inventory counts the chests held. Reading,
 * opening and the table rule all build their lines through ChoicesOf, so what is shown, granted
 * and checked at load agrees.
 */
namespace Duskmere.Server;

/// <summary>Chests that wait in the bag, each worth one pick from its list in content/server/choice_chests.json.</summary>
internal static class ChoiceChests
{
    private const string Table = "choice_chests";

    /// <param name="Items">The ids of what may be picked, all of the chest's content and rarity.</param>
    private sealed record Chest(int Id, ResourceType Content, Rarity Rarity, List<int> Items)
    {
        /// <summary>
        /// Serves two uses: with the chest's own id and the kind Choice it is the chest in the bag,
        /// with an item's id and kind it is one of the picks.
        /// </summary>
        public BaseRewardData Line(int itemId, EquipmentType kind, int count) =>
            new()
            {
                type = Content,
                itemId = itemId,
                itemType = kind,
                currentRarity = Rarity,
                value = count,
            };
    }

    /// <summary>
    /// Both parts are needed: the kind marks the line as a choice chest, and the id has to be one
    /// that the table lists.
    /// </summary>
    public static bool IsChoiceChest(this GameTables tables, BaseRewardData line) =>
        line.itemType == EquipmentType.Choice && All(tables).Exists(chest => chest.Id == line.itemId);

    /// <summary>The bag's lines.</summary>
    public static IEnumerable<BaseRewardData> HeldChoiceChests(this PlayerCall call) =>
        All(call.Tables)
            .Select(chest =>
                chest.Line(chest.Id, EquipmentType.Choice, call.Player.Inventory.ChoiceChests.Of(chest.Id))
            );

    /// <summary>
    /// Shows the choices whether or not the player holds the chest, and spends nothing.
    /// </summary>
    [Get("choice_chest/{chest}")]
    private static ChoiceChestDataResponse Read(PlayerCall call) =>
        new() { data = new() { Rewards = ChoicesOf(call.Tables, Named(call)) } };

    /// <summary>A pick only names its item: how good it is and how many it gives, the table says.</summary>
    [Post("choice_chest/{chest}")]
    private static ChoiceChestDataResponse Open(PlayerCall call, ChoiceItemPostData order)
    {
        var chest = Named(call);
        if (order.items is not [_, ..] picks)
            throw Refusal.Invalid("Nothing was picked.");
        // One chest per pick: three picks cost three chests, even if they name the same item.
        call.Player.Inventory.ChoiceChests.Spend(chest.Id, picks.Count);
        var choices = ChoicesOf(call.Tables, chest);
        // ConvertAll looks up the whole order before anything is granted, so one unknown or null
        // pick refuses it all.
        var picked = picks.ConvertAll(pick =>
            choices.Find(choice => choice.itemId == pick?.itemId) ?? throw Refusal.Unknown("item in this chest")
        );
        // Members are set in the order written, so the profile is read after the grant and
        // includes it.
        return new()
        {
            data = new() { Rewards = call.Grant(picked), user = call.Profile() },
        };
    }

    private static List<Chest> All(GameTables tables) => tables.Get<List<Chest>>(Table);

    private static Chest Named(PlayerCall call) =>
        All(call.Tables).Find(chest => chest.Id == call.NumberSegment("chest")) ?? throw Refusal.Unknown("chest");

    /// <summary>
    /// An id that is not in the item tables gets the default kind, as a chest's content need not be
    /// an item. Each choice gives 1.
    /// </summary>
    private static List<BaseRewardData> ChoicesOf(GameTables tables, Chest chest) =>
        chest.Items.ConvertAll(id => chest.Line(id, tables.HasItem(id) ? tables.KindOf(id) : default, 1));

    /// <summary>
    /// An empty chest fails, and so does one with any choice that cannot be granted.
    /// </summary>
    [TableRule(Table)]
    private static bool IsSound(GameTables tables) =>
        tables.Each(All(tables), chest => chest.Items is [_, ..] && tables.CanGrant(ChoicesOf(tables, chest)));
}
