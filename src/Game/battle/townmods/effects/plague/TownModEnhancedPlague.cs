namespace kwb.RuneSystem;

/// <summary>Plague deals X % more damage and lasts Y seconds longer.</summary>
public sealed class TownModEnhancedPlague : TownModRune
{
    protected override void Init(float x, float y)
    {
        Raise(() => ref Plague.global_add_damage, x / 100);
        Raise(() => ref Plague.global_duration, y);
    }
}
