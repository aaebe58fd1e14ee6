/*
 * Whether a daily item was bought; DailyShopItem uses the numbers as list indexes.
 */
namespace kwb.UI;

public enum DailyShopItemState
{
    None = 0,
    Bought = 1,
}
