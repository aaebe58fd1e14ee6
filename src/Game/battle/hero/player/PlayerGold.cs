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

    public void GainGold(float amount)
    {
        OnGoldChanged.Invoke(gold += goldMultiplier.ModifyMultiplier(amount));
        GameController.instance.topUI?.UpdateGoldText();
    }
}
