namespace kwb;

/// <summary>An area that pulses at an interval, touching every enemy inside it.</summary>
public class AOE_Interval_Impact_Enemies : Impact
{
    /// <summary>Seconds between pulses.</summary>
    public float _interval = 0.5f;

    /// <summary>The radius.</summary>
    public float _aoe = 2;

    private readonly List<AIComponent> temp_enemies_list = [];
    private readonly List<AIComponent> enemies_impact_list = [];
    private float _counting_interval_timer;

    public virtual void ActiveImpact(float size, float activeTime, float interval, IAI? owner)
    {
        SetupImpact(owner, activeTime);
        (_aoe, _interval, Node.LocalScale) = (size, interval, new Vector2(size));
    }

    /// <summary>An enemy touched by the last pulse has left, or the area has ended.</summary>
    public virtual void CancelImpact(AIComponent unit) { }

    public virtual void AcceptImpact(AIComponent unit) => enemies_impact_list.Add(unit);

    protected override void OnFixedUpdate()
    {
        _counting_interval_timer += Clock.StepDelta;
        if (_counting_interval_timer < _interval)
            return;
        _counting_interval_timer = 0;
        AIController.SharedInstance.ReAdjustAIsInArea(temp_enemies_list, Position, _aoe);
        foreach (var unit in enemies_impact_list)
        {
            if (temp_enemies_list.Count > 0 && !temp_enemies_list.Contains(unit))
                CancelImpact(unit);
        }
        enemies_impact_list.Clear();
        foreach (var unit in temp_enemies_list)
            AcceptImpact(unit);
    }

    protected override void OnDeActive() => enemies_impact_list.ForEach(CancelImpact);
}
