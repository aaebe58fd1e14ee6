/*
 * New hit points arrive through OnValueChanged; a real change refills the bar and shows it only
 * while they lie between zero and the maximum.
 */
namespace kwb;

/// <summary>An enemy's hit points, shown for a moment after each hit.</summary>
public sealed class EnemySlideBar : UnitBar
{
    [Transient]
    public float Value
    {
        get => value;
        set
        {
            // The tolerance grows with the new value: at 1000, changes up to 0.001 are ignored.
            if (MathF.Abs(value - this.value) <= 1e-6f * MathF.Abs(value))
                return;
            Fill(value);
            ShowForAWhile(value > 0 && value < maxValue);
        }
    }

    protected override float Now => Clock.RealTime;

    protected override void OnEnable()
    {
        Fill(-1);
        ShowForAWhile(false);
    }

    public void OnValueChanged(float hp) => Value = hp;

    public void OnMaxValueChanged(float max) => maxValue = max;
}
