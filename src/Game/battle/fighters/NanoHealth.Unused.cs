namespace kwb;

public sealed partial class NanoHealth
{
    public void BuffNano(int buff_hp, Action<int> callback)
    {
        _nano_hp += buff_hp;
        callback(_max_nano_hp += buff_hp);
    }

    public void DeBuffNano(int nano_debuff)
    {
        _nano_hp = Math.Max(_nano_hp - nano_debuff, 0);
        _max_nano_hp = Math.Max(_max_nano_hp - nano_debuff, 0);
    }

    /// <summary>Refills the shield and calls back with (true, points), or with (false, -1) when it has no maximum.</summary>
    public void ReApply(Action<bool, int> callback)
    {
        if (_max_nano_hp == 0)
            callback(false, -1);
        else
            callback(true, _nano_hp = _max_nano_hp);
    }
}
