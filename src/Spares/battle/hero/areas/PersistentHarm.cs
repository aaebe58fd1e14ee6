namespace kwb;

/// <summary>Hurts whatever its body touches, once per tick.</summary>
public class PersistentHarm : Component
{
    /// <summary>Only bodies whose tag contains this are hurt.</summary>
    public string hitTag = GAME_TAGE.Enemy;
    public float damageAmount;
    public float secondsPerTick = 1;
    public Color _color = Color.White;

    /// <summary>Set by a power-up; the ticks do not count as hits yet.</summary>
    public bool triggerOnHit;

    protected readonly List<Health> _damageTargets = [];
    private float _timer;

    protected override void OnContactEnter(Collider other)
    {
        if (other.Node.Tag.Contains(hitTag) && other.TryGet(out Health? health))
            _damageTargets.Add(health);
    }

    protected override void OnContactExit(Collider other)
    {
        if (other.TryGet(out Health? health))
            _damageTargets.Remove(health);
    }

    protected override void OnTriggerEnter(Collider other) => OnContactEnter(other);

    protected override void OnTriggerExit(Collider other) => OnContactExit(other);

    protected override void OnFrame()
    {
        _timer += Clock.Delta;
        if (_timer < secondsPerTick)
            return;
        _timer -= secondsPerTick;
        // Backwards, because a target that dies leaves the list.
        for (var i = _damageTargets.Count - 1; i >= 0; i--)
        {
            if (i < _damageTargets.Count && _damageTargets[i].Node.IsActive)
                _damageTargets[i].Hurt(-damageAmount, _color, false, null);
        }
    }
}
