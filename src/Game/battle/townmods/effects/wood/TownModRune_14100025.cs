namespace kwb.RuneSystem;

/// <summary>"Offcuts": X wood comes back for every Y spent between two wave ends.</summary>
public sealed class TownModRune_14100025 : TownModRune
{
    private int gainWoodNumber,
        spentWoodNumber;
    private float totalWood,
        totalWoodSpendInWave;

    public override float? Memory
    {
        get => totalWoodSpendInWave;
        set => totalWoodSpendInWave = value ?? 0;
    }

    private PlayerWood Wood => player.playerWood;

    protected override void Init(float x, float y)
    {
        (gainWoodNumber, spentWoodNumber) = (Maths.Floor(x), Maths.Floor(y));
        if (spentWoodNumber < 1)
            return;
        totalWood = Wood.totalWood;
        Listen(Wood.OnWoodChanged, OnWoodChanged);
        WhenNightIsWon(() => totalWoodSpendInWave = 0);
    }

    /// <summary>Its own grants come back through here, as gains.</summary>
    private void OnWoodChanged(float wood)
    {
        totalWoodSpendInWave += MathF.Max(totalWood - wood, 0);
        totalWood = wood;
        while (totalWoodSpendInWave >= spentWoodNumber)
        {
            totalWoodSpendInWave -= spentWoodNumber;
            Wood.GainWood(gainWoodNumber);
        }
    }
}
