namespace kwb;

/// <summary>A stack of buffs for each share of health that the hero has lost.</summary>
public class HPLoseStatRune : Rune
{
    public StatChange[] statChanges = [];

    /// <summary>The share of the maximum that a stack stands for.</summary>
    public float percent_hp_condition;
    public int max_stacks = 5;

    private float lastHp;

    public int stack { get; private set; }

    protected override void Init()
    {
        lastHp = playerHealth.HP;
        Listen(playerHealth.onHealthChange, OnHpChange);
        Supersedes<HPLoseStatRune>(GearId.FrostCharm);
        Supersedes<HPLoseStatRune>(GearId.BrawlerWraps);
    }

    /// <summary>Stacks rise to the shares begun, once a whole new one is lost; a heal drops them to the whole shares.</summary>
    private void OnHpChange(float hp)
    {
        var share = playerHealth.maxHP * percent_hp_condition;
        var lost = playerHealth.maxHP - hp;
        if (lost >= share * (stack + 1))
        {
            while (share * stack < lost && stack < max_stacks)
                Stack(1);
        }
        else if (hp > lastHp || lost <= 0)
        {
            while (share * stack > lost && stack > 0)
                Stack(-1);
        }
        lastHp = hp;
    }

    private void Stack(int sign)
    {
        stack += sign;
        Add(StatLayer.Buff, statChanges, sign);
        foreach (var change in statChanges)
        {
            if (change.isFlatMod)
                Add(StatLayer.Flat, change.type, sign * change.flatValue);
        }
    }
}
