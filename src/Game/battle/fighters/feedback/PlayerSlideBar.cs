namespace kwb;

/// <summary>The bar of the hero, a building or a crew: hit points, the nano shield, or the reload.</summary>
public sealed class PlayerSlideBar : UnitBar
{
    public static readonly Color Healthy = Color.Hex(0x2fd62f);
    private static readonly Color Shielded = Color.Hex(0x398dff);

    /// <summary>It shows only for a moment after a change, and never when full or empty.</summary>
    public bool isTowerOrCrew;

    [Transient]
    public float Value
    {
        get => value;
        set
        {
            Fill(Maths.Clamp(value, 0, maxValue));
            if (isTowerOrCrew)
                ShowForAWhile(this.value > 0 && this.value < maxValue);
        }
    }

    protected override float Now => Clock.Time;

    public void OnValueChanged(float hp) => (Value, fillBar.Color) = (hp, Healthy);

    public void OnMaxValueChanged(float max) => (maxValue, fillBar.Color) = (max, Healthy);

    public void OnNanoValueChange(float points) => (Value, fillBar.Color) = (points, Shielded);

    public void OnMaxNonoValueChange(float max) => (maxValue, fillBar.Color) = (max, Shielded);

    // Nothing in the game calls what follows.

    public void OnValueChanged(int count) => (Value, fillBar.Color) = (count, Color.White);
}
