namespace kwb.Player;

/// <summary>The gold that the hero has gathered in this battle.</summary>
public class PlayerGold : Component
{
    /// <summary>With the new total.</summary>
    public Signal<float> OnGoldChanged = new();

    public StatMod goldMultiplier { get; } = new();
    public float gold { get; private set; }
    public int Gold => Maths.Round(gold);

    [RunShare("gold")]
    private static RunShare Gathered() =>
        RunShare.Of(() => Battlefield.Hero.playerGold.gold, gold => Battlefield.Hero.playerGold.gold = gold);

    /// <summary>Adds what he finds, with his bonus. The server pays it with all that he has picked up.</summary>
    public void GainGold(float amount)
    {
        var before = Gold;
        OnGoldChanged.Invoke(gold += goldMultiplier.ModifyMultiplier(amount));
        BattlePickups.Add(ItemIds.Gold, Gold - before);
        GameController.instance.topUI?.UpdateGoldText();
    }
}
