/*
 * Sums frame time into pulses, and on each pulse takes a path chosen by its owner. A zone that is
 * not hostile gathers the enemies in its circle, hurts them and keeps them listed, so that the
 * next pulse or the hiding can lift the debuff from them. A hostile zone hides itself if it
 * overlaps a rival area, and otherwise burns the allies around it. The radius is worked out on
 * showing, so the scale must be set before that.
 */
namespace kwb;

/// <summary>Burning ground that pulses damage on its owner's foes. The town's fires and black holes put out a mob's.</summary>
public class MolotovBurn : Component, IGroundArea
{
    public const float FlameScale = 2.4f;
    private const float GadgetScale = 1.5f;
    private const int Depths = 101;

    /// <summary>The flames, if they are a child of their own.</summary>
    public Node? explosive;

    /// <summary>Per pulse and unit.</summary>
    public float damage;

    /// <summary>Seconds between pulses.</summary>
    public float interval = 0.5f;
    public int IDForCalculateTotalDamage;
    public Color _color;

    /// <summary>The radius per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    /// <summary>Nothing puts it out.</summary>
    public bool isBoss;
    public bool checkGadgetSkill;

    /// <summary>The share of extra damage that the enemies in it take.</summary>
    public float debuffReceiveAddonDamage;
    public IAI? ai_owner;

    private readonly List<AIComponent> curentEnemiesBurning = [];
    private Action<AIComponent>? collect;
    private float time;

    /// <summary>Set from the scale when it is shown.</summary>
    public float offsetDistance { get; set; }
    public TimeToLive lifeTime => Node.Require<TimeToLive>();
    /// <summary>
    /// Without an owner the comparison is null == false, which is false, so such a zone burns
    /// enemies.
    /// </summary>
    public bool IsHostile => ai_owner?.IsHitEnemy() == false;

    /// <summary>The first pulse then comes at once.</summary>
    public void SetValue(float damage, float interval, int skillId) =>
        (this.damage, this.interval, time, IDForCalculateTotalDamage) = (damage, interval, interval, skillId);

    public void SetDamage(float damage) => this.damage = damage;

    protected override void OnEnable()
    {
        explosive?.LocalScale = new Vector2(FlameScale);
        // Later fires are drawn over earlier ones.
        GameController.numberMolotovBurn = (GameController.numberMolotovBurn + 1) % Depths;
        // The counter runs from 0 to 100 and wraps, which keeps the depth between 0 and -1.
        Node.Depth = GameController.numberMolotovBurn * -0.01f;
        // Multiplies the node's scale in place, so it must be set afresh before each showing or
        // the growth compounds. It also has to come before the radius: scale 2 becomes 3, and 0.5
        // * 3 gives a reach of 1.5.
        if (checkGadgetSkill)
            Node.LocalScale *= GadgetScale;
        offsetDistance = radiusTrigger * MathF.Abs(Node.LocalScale.X);
    }

    protected override void OnDisable() => ReleaseEnemies();

    protected override void OnFrame()
    {
        // Zero delta is tested first because SetValue leaves a whole interval on the timer, which
        // would otherwise pulse while time stands still.
        if (Clock.Delta == 0 || (time += Clock.Delta) < interval)
            return;
        // Keeps the surplus so that pulses don't drift: with an interval of 0.5, a timer at 0.53
        // goes on from 0.03.
        time -= interval;
        if (!IsHostile)
            BurnEnemies();
        else if (!isBoss && IsSmothered())
            Node.Hide();
        else
            EnemyHelper.BurnAlliesOnArea(ai_owner, Position, offsetDistance, damage, interval);
    }

    private void BurnEnemies()
    {
        var before = ListPool<AIComponent>.Get();
        before.AddRange(curentEnemiesBurning);
        curentEnemiesBurning.Clear();
        // Only collects, so that no enemy is hurt while the search is still running. The cached
        // delegate stays bound to the one list, which is cleared and never replaced.
        AIController.SharedInstance.ActionOnEnemiesInCircle(
            Position,
            offsetDistance,
            collect ??= curentEnemiesBurning.Add
        );
        foreach (var enemy in before)
        {
            if (!curentEnemiesBurning.Contains(enemy))
                enemy.SetDebuffAddonDamage(0);
        }
        ListPool<AIComponent>.Return(before);
        // Goes by index, which tolerates the list being emptied by ReleaseEnemies during a blow,
        // where a foreach would throw.
        for (var i = 0; i < curentEnemiesBurning.Count; i++)
        {
            var enemy = curentEnemiesBurning[i];
            HarmfulHelper.HurtAndCount(enemy, damage, ai_owner, IDForCalculateTotalDamage, _color);
            // Set after the blow, so a newcomer's first pulse lands before this zone's debuff
            // does.
            enemy.SetDebuffAddonDamage(debuffReceiveAddonDamage);
        }
    }

    private void ReleaseEnemies()
    {
        curentEnemiesBurning.ForEach(static enemy => enemy.SetDebuffAddonDamage(0));
        curentEnemiesBurning.Clear();
    }

    private bool IsSmothered()
    {
        var (fires, pools) = (MolotovFactory.SharedInstance, ObjectPooler.SharedInstance);
        return Overlaps(fires.GetAllMolotovBurnObjectsByTag(GroundTemplates.Molotov))
            || Overlaps(fires.GetAllMolotovBurnObjectsByTag(GroundTemplates.AcidDevice))
            || Overlaps(pools.GetAllPooledObjects(GroundTemplates.Trail))
            || Overlaps(pools.GetAllPooledObjects(BlackHoleTemplates.Field))
            || Overlaps(pools.GetAllPooledObjects(BlackHoleTemplates.EvolvedField));
    }

    /// <summary>
    /// Areas overlap when their centres are closer than the sum of both radii; merely touching
    /// doesn't count. A null list, from a tag without a pool, skips the loop and gives false.
    /// </summary>
    private bool Overlaps(List<Node>? areas)
    {
        for (var i = 0; i < areas?.Count; i++)
        {
            if (
                areas[i] is { IsActive: true } other
                && other != Node
                && other.Get<IGroundArea>() is { } area
                && other.Position.DistanceTo(Position) < offsetDistance + area.offsetDistance
            )
                return true;
        }
        return false;
    }
}
