namespace kwb;

/// <summary>How rare a platinum chest has become.</summary>
public enum PlatinumChestRarity
{
    Normal,
    Super,
    Ultra,
}

/// <summary>What one try at improving a platinum chest did.</summary>
public enum PowerUpResult
{
    Fail,
    AddItem,
    RarityUp,
}

/// <summary>A chest that repeated tries make fuller or rarer.</summary>
public sealed class PlatinumChestDrop() : ChestDrop(ChestDropType.Platinum)
{
    public int PowerUpCount { get; private set; }
    public int ExtraItemCount { get; private set; }
    public PlatinumChestRarity Rarity { get; private set; }

    public PowerUpResult TryPowerUp()
    {
        PowerUpCount++;
        switch (Chance.Value)
        {
            case >= 0.4f and < 0.8f:
                ExtraItemCount++;
                return PowerUpResult.AddItem;
            case >= 0.8f when Rarity < PlatinumChestRarity.Ultra:
                Rarity++;
                return PowerUpResult.RarityUp;
            default:
                return PowerUpResult.Fail;
        }
    }
}
