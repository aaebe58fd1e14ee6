namespace kwb;

/// <summary>
/// A number built from layers that different sources write independently. The base starts at 1, so a stat nobody
/// has written leaves the multiplying formulas unchanged. Write through the methods: they tell the listeners.
/// </summary>
public sealed partial class StatMod
{
    public float _flatBonus;
    public float _multiplierBonus;
    public float _multiplierReduction = 1;
    public float _baseValue = 1;
    public float _talentTree;

    /// <summary>The tech parts' amount, added to the base.</summary>
    public float _gadget;
    public float _equipmentBonus;
    public float _passiveBonus;
    public float _buffBonus;

    /// <summary>The mushroom power-up's factor. Written directly, without the change event.</summary>
    public float mushroomBonus = 1;

    public Signal ChangedEvent { get; } = new();

    /// <summary>Every layer but the flat one.</summary>
    public float Core =>
        mushroomBonus
        * ((_baseValue + _gadget) * (1 + _talentTree) * (1 + _equipmentBonus) * (1 + _passiveBonus) * (1 + _buffBonus))
        * Multiplier;

    private float Multiplier => (1 + _multiplierBonus) * _multiplierReduction;

    /// <summary>The stat plus an amount; <c>Modify(0)</c> is its plain value.</summary>
    public float Modify(float x) => _flatBonus + (Core + x);

    /// <summary>Scales a quantity, then adds the flat layer.</summary>
    public float ModifyMultiplier(float x) => _flatBonus + Core * x;

    /// <summary>Adds the flat layer to a quantity, then scales both.</summary>
    public float ModifyMultiplier2(float x) => Core * (_flatBonus + x);

    /// <summary>Shortens a cool-down.</summary>
    public float ModifyInverse(float x) => _flatBonus + x / Multiplier;

    public float GetEquipmentBonusValue() => 1 + _equipmentBonus;

    public float Bvalue() => _baseValue;

    public float Tvalue() => _talentTree;

    public float Pvalue() => _passiveBonus;

    public float Fvalue() => _flatBonus;

    public void AddFlatBonus(float value) => Write(out _flatBonus, _flatBonus + value);

    public void UpdateFlatBonus(float value) => Write(out _flatBonus, value);

    public void AddMultiplierBonus(float value) => Write(out _multiplierBonus, _multiplierBonus + value);

    public void AddMultiplierReduction(float value) => Write(out _multiplierReduction, _multiplierReduction * value);

    public void AddBaseValue(float value) => Write(out _baseValue, _baseValue + value);

    public void UpdateBaseValue(float value) => Write(out _baseValue, value);

    public void UpdateTalentTreeValue(float value) => Write(out _talentTree, value);

    public void UpdateGadgetValue(float value) => Write(out _gadget, value);

    public void AddEquipmentBonus(float value) => Write(out _equipmentBonus, _equipmentBonus + value);

    public void UpdateEquipmentBonus(float value) => Write(out _equipmentBonus, value);

    public void AddPassiveBonus(float value) => Write(out _passiveBonus, _passiveBonus + value);

    public void AddBuffBonus(float value) => Write(out _buffBonus, _buffBonus + value);

    public void RemoveBuffBonus(float value) => Write(out _buffBonus, _buffBonus - value);

    internal static StatMod[] NewSet(int count)
    {
        var set = new StatMod[count];
        for (var i = 0; i < count; i++)
            set[i] = new StatMod();
        return set;
    }

    private void Write(out float layer, float value)
    {
        layer = value;
        ChangedEvent.Invoke();
    }
}
