namespace kwb;

/// <summary>
/// The nano shield: one pool of points, fed by the towers that carry it. While it lasts it takes every hit on towers,
/// crews and the hero; what a hit has left over when it breaks is lost.
/// </summary>
public sealed partial class NanoHealth
{
    public int _nano_hp;
    public int _max_nano_hp;
    public Signal onNanoBreak = new();

    private readonly Dictionary<BuildingTower, int> stack_helth = [];

    public bool IsActive => _nano_hp > 0;

    /// <summary>On the damage of everyone whom it shields.</summary>
    public float DamageFactor => IsActive ? 1 + MathF.Max(Town.Bonus.SHIELD_TOWER_Damage_Bonus, 0) : 1;

    public void Setup(int buff_hp) => _nano_hp = _max_nano_hp = buff_hp;

    /// <summary>Sets a tower's share and refills the shield.</summary>
    public void Stack(BuildingTower tower, int buff_hp)
    {
        stack_helth[tower] = buff_hp;
        Setup(stack_helth.Values.Sum());
        AnnounceBoth();
    }

    /// <summary>Takes a tower's share out of the shield.</summary>
    public void DeStack(BuildingTower tower)
    {
        stack_helth.Remove(tower);
        _max_nano_hp = stack_helth.Values.Sum();
        _nano_hp = Math.Min(_nano_hp, _max_nano_hp);
        AnnounceBoth();
    }

    /// <summary>Calls back with (broken, maximum, present points).</summary>
    public void Hurt(float change, Action<bool, float, float> callback)
    {
        _nano_hp = Math.Max((int)(_nano_hp + change), 0);
        if (!IsActive)
        {
            callback(true, _max_nano_hp, 0);
            onNanoBreak.Invoke();
            return;
        }
        foreach (var tower in stack_helth.Keys)
            tower.health.onNanoValueChange.Invoke(_nano_hp);
        callback(false, _max_nano_hp, _nano_hp);
    }

    private void AnnounceBoth()
    {
        foreach (var tower in stack_helth.Keys)
        {
            tower.health.onNanoMaxValueChange.Invoke(_max_nano_hp);
            tower.health.onNanoValueChange.Invoke(_nano_hp);
        }
    }
}
