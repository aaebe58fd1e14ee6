namespace kwb;

/// <summary>A tile or gate of a wall: a unit of its own, built at the wall's level.</summary>
public abstract class WallPiece : Component, IAI
{
    private const float GhostAlpha = 0.3f;

    /// <summary>The looks by level; the first marks where it would stand.</summary>
    public List<SortGroup> renderLevels = [];
    public Health health = null!;

    /// <summary>What enemy shots hit.</summary>
    public Collider hitBox = null!;

    /// <summary>What stands in the way of walkers.</summary>
    public Node body = null!;

    /// <summary>Built and standing.</summary>
    [Transient]
    public bool active;

    [Transient]
    public int level;

    private Exposure exposure;

    public virtual void SetData(int level, int maxHP)
    {
        this.level = level;
        exposure = default;
        if (!Node.ActiveSelf)
            TownEffects.Rise(renderLevels[level].Node, 1.6f);
        Node.Show();
        ShowLook(level, alpha: 1);
        body.SetActive(active);
        health.hurtSound = BuildingUtils.HitAtLevel(SoundName.Wall_Get_Hit_lvl_1, level);
        health.maxHP = maxHP;
        health.HP = maxHP;
        health.Announce();
    }

    /// <summary>Previews a level, half transparent.</summary>
    public void SetDataGhost(int level) => ShowLook(level, GhostAlpha);

    public AI_TYPE GetAIType() => AI_TYPE.Building_Wall;

    public Health GetHealth() => health;

    public int GetOwnerLevel() => level;

    public float ModifyReciveDamage(float base_value) => base_value * exposure.Factor;

    public void ApplyIncreaseReciveDamage(float percent, float timer, bool stack) => exposure.Set(percent, timer);

    public void OnHurt(IAI? sender) => RaidSign.Report(Position, sender);

    public void OnDeath(IAI? sender)
    {
        active = false;
        ObjectPooler.SharedInstance.Spawn(TownEffects.RubblePool, Position);
        AudioManager.Instance.PlaySoundAt(SoundName.Tower_Explode, Position, carries: true);
        Node.Hide();
        TownEffects.Sink(renderLevels[level].Node);
    }

    protected override void OnCreate() => health.ai_owner = this;

    private void ShowLook(int shown, float alpha)
    {
        active = health.forBuilding = shown > 0;
        for (var i = 0; i < renderLevels.Count; i++)
            renderLevels[i].Node.SetActive(i == shown);
        renderLevels[shown].Alpha = alpha;
    }
}
