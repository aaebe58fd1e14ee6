namespace kwb.UI;

/// <summary>A fill bar that can sum several bosses and flash a change.</summary>
public sealed class UIBar : Component
{
    /// <summary>Seconds of game time.</summary>
    private const float FlashTime = 0.05f;

    public Image fill = null!;
    public Image? fillEffect;
    public float maxHp;

    private readonly List<float> _hpPerBoss = [];
    private Routine? fillRoutine;

    /// <summary>Starts afresh, without bosses.</summary>
    public void SetMax(int max)
    {
        maxHp = max;
        _hpPerBoss.Clear();
    }

    public void SetMax(float max) => maxHp = max;

    /// <summary>A boss enters, at full health.</summary>
    public void AddMaxValue(int value)
    {
        maxHp += value;
        _hpPerBoss.Add(value);
    }

    public void SetValue(int value) => SetValue((float)value);

    public void SetValue(float value) => fill.Fill = value / maxHp;

    public void SetValue(float value, int indexBoss)
    {
        if (indexBoss >= 0 && indexBoss < _hpPerBoss.Count)
            _hpPerBoss[indexBoss] = value;
        SetValue(_hpPerBoss.Sum());
    }

    public void SetFillEffect(int value) => SetFillEffect((float)value);

    /// <summary>Dropped while another flash is running.</summary>
    public void SetFillEffect(float value)
    {
        if (fillEffect is null || fillRoutine is { IsRunning: true } || !Node.IsActive)
            return;
        fillEffect.Fill = value / maxHp;
        fillRoutine = this.StartDelayMethod(FlashTime, () => fillEffect.Fill = 0);
    }

    protected override void OnStep()
    {
        if (fillRoutine is not { IsRunning: true })
            fillEffect?.Fill = 0;
    }
}
