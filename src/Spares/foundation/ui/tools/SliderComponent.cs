namespace kwb;

/// <summary>Passes a slider's changes on to whatever its template wires.</summary>
public sealed class SliderComponent : Component
{
    public readonly Signal<float> action = new();
    public Slider _slider = null!;

    public void SetSliderValue(float value) => _slider.Value = value;

    public float GetSliderValue() => _slider.Value;

    protected override void OnCreate() => _slider.Changed.Add(action.Invoke, this);
}
