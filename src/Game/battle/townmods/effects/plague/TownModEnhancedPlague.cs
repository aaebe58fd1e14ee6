namespace kwb.RuneSystem;

/// <summary>Plague deals X % more damage and lasts Y seconds longer.</summary>
public sealed class TownModEnhancedPlague : TownModRune
{
    protected override void Init(float x, float y)
    {
        Add(x / 100, amount => Plague.global_add_damage += amount);
        Add(y, amount => Plague.global_duration += amount);
    }
}
