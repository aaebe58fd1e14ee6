namespace kwb;

/// <summary>The grades of chest.</summary>
public enum ChestDropType
{
    None,
    Silver,
    Gold,
    Platinum,
}

/// <summary>A chest and its contents.</summary>
public class ChestDrop(ChestDropType type)
{
    public ChestDropType Type { get; } = type;
    public List<ChestDropReward> Rewards { get; } = [];
    public bool IsCollected { get; private set; }

    // Nothing in the game calls what follows.

    public void Collect() => IsCollected = true;
}

public sealed class SilverChestDrop() : ChestDrop(ChestDropType.Silver);

public sealed class GoldChestDrop() : ChestDrop(ChestDropType.Gold);
