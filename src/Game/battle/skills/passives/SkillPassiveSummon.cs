namespace kwb;

/// <summary>
/// A passive skill at work, for the hero, a house or the research centre: it writes the skill's value into the hero's
/// stats, and remembers what it wrote so that it can take exactly that back.
/// </summary>
public class SkillPassiveSummon : Component
{
    public const int ProjectileSpeed = 3000;
    public const int MaxHP = 3004;
    public const int Range = 3005;
    public const int LootRange = 3006;
    public const int WoodPerWave = 3008;
    public const int GoldGain = 3009;
    public const int ReloadRate = 1130001;
    public const int Regeneration = 1130002;
    public const int Duration = 1130003;
    public const int Damage = 1130007;
    public const int Toughness = 1130010;
    public const int MoveSpeed = 1130011;
    public const int WoodShare = 1130012;

    /// <summary>Selects the effect; an id without one changes nothing.</summary>
    public int skillID;

    /// <summary>Leave the parent on the first frame.</summary>
    public bool dontParent;

    private readonly List<(Action<float> Add, float Amount)> written = [];

    /// <summary>The record's value of each level taken, and the strength with which they were written.</summary>
    private readonly List<float> values = [];
    private (float Research, float Slot, float Houses) strength;

    public PassiveEffects? passiveData { get; private set; }
    public bool is_research_center_bonus { get; private set; }

    /// <summary>Each level adds to those before it, and does not take their place.</summary>
    public bool AddsUp => skillID is MaxHP or Range or ReloadRate or Damage or WoodShare or WoodPerWave;

    private static PlayerController player => Battlefield.Hero;
    private static StatsHolder stats => player.stats;

    /// <summary>What gear adds to research, and to the hero's passives by their slots, and what is made of the houses' wood.</summary>
    private (float Research, float Slot, float Houses) PresentStrength
    {
        get
        {
            var slot = SkillGenerator.Instance.SlotOf(passiveData!.id);
            return (
                is_research_center_bonus ? stats[StatType.Research_Bonus].GetEquipmentBonusValue() : 1,
                slot < player.passiveUpRate.Length ? player.passiveUpRate[slot] : 1,
                GameController.instance.percentIncreaseWoodHouses
            );
        }
    }

    /// <summary>Applies the record at its current level.</summary>
    public void UpgradeSkill(SkillData skillData, bool research_center)
    {
        (passiveData, is_research_center_bonus) = ((PassiveEffects)skillData, research_center);
        strength = PresentStrength;
        values.Add(passiveData.listLevelUp.AtLevel(passiveData.currentLevel - 1));
        Write(values[^1]);
        Announce();
    }

    /// <summary>Writes all levels again if gear or a town mod has changed their strength.</summary>
    public void Refresh()
    {
        if (passiveData is null || strength == PresentStrength)
            return;
        strength = PresentStrength;
        TakeBack();
        values.ForEach(Write);
    }

    /// <summary>Takes back the bonuses that pile up from level to level.</summary>
    public void Rollback()
    {
        if (skillID == Regeneration)
            Get<RegenHPOvertime>()?.regenRate = 0;
        if (!AddsUp)
            return;
        TakeBack();
        values.Clear();
        Announce();
    }

    /// <summary>Ends the skill, and leaves nothing of it.</summary>
    public void Withdraw()
    {
        TakeBack();
        // What is announced refreshes this one too.
        values.Clear();
        Announce();
        Node.Destroy();
    }

    protected override void OnFirstFrame()
    {
        if (dontParent)
            Node.SetParent(null);
    }

    /// <summary>The hero's stats outlive the battle.</summary>
    protected override void OnDestroy()
    {
        if (Scene.IsUnloading)
            TakeBack();
    }

    /// <summary>The percentage that a listed one comes to with the present gear.</summary>
    public float AmountOf(float listed)
    {
        var (research, slot, _) = PresentStrength;
        var amount = listed * research * (skillID is MaxHP or Damage ? 1 : slot);
        return skillID == Regeneration ? amount : MathF.Round(amount);
    }

    private void Write(float listed)
    {
        var share = AmountOf(listed) / 100;
        switch (skillID)
        {
            case ProjectileSpeed:
                Set(stats[StatType.ProjectileSpeed], share);
                break;
            case MaxHP:
                Add(share, StatType.MaxHP);
                break;
            case Range:
                Add(share, StatType.Player_Range, StatType.Tower_Range, StatType.Barrack_range);
                break;
            case LootRange:
                var (reach, former) = (player.pickupRange, player.pickupRange.LocalScale);
                written.Add((_ => reach.LocalScale = former, 0));
                reach.LocalScale = new Vector2((1 + share) * GameController.instance.multipleLootRange);
                break;
            case WoodPerWave:
                Record(stats[StatType.Wood_Up].AddFlatBonus, BuildingHouse.WoodOf(listed));
                break;
            case GoldGain:
                Set(player.playerGold.goldMultiplier, share);
                break;
            case ReloadRate:
                Add(-share, StatType.ReloadRate);
                break;
            case Regeneration:
                Get<RegenHPOvertime>()?.regenRate = share;
                break;
            case Duration:
                Set(stats[StatType.ProjectileDuration], share);
                break;
            case Damage:
                Add(share, StatType.BulletDamage, StatType.SummonDamage);
                break;
            case Toughness:
                Set(stats[StatType.ReduceDamage], -share);
                break;
            case MoveSpeed:
                Set(stats[StatType.MoveSpeed], share);
                break;
            case WoodShare:
                Add(share, StatType.Wood_Up);
                break;
        }
    }

    /// <summary>Refreshes what caches the stats written.</summary>
    private void Announce()
    {
        if (skillID is WoodPerWave or WoodShare)
            LevelManager.Current?.UpdateWoodsNextWave();
        if (skillID is MaxHP or Range or ReloadRate)
            Town.Refresh();
    }

    private void Add(float share, params ReadOnlySpan<StatType> types)
    {
        foreach (var type in types)
            Record(stats[type].AddPassiveBonus, share);
    }

    private void Set(StatMod stat, float share) => Record(stat.AddPassiveBonus, share - stat.Pvalue());

    private void Record(Action<float> add, float amount)
    {
        written.Add((add, amount));
        add(amount);
    }

    private void TakeBack()
    {
        for (var i = written.Count - 1; i >= 0; i--)
            written[i].Add(-written[i].Amount);
        written.Clear();
    }
}
