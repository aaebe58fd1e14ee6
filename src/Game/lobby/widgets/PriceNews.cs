namespace kwb.UI;

/// <summary>What a price is to the player, for the mark on whatever asks it.</summary>
public static class PriceNews
{
    extension(CostType price)
    {
        public News News => price == CostType.Free ? News.Gift : News.Choice;
    }
}
