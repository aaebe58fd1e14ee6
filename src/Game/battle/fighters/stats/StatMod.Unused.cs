/*
 * More access to the stat's layers; the writers go through Write, so listeners hear of each
 * change.
 */
namespace kwb;

public sealed partial class StatMod
{
    public float GetBuffBonus() => _buffBonus;

    public void AddTalentTreeValue(float value) => Write(out _talentTree, _talentTree + value);

    public void UpdatePassiveBonus(float value) => Write(out _passiveBonus, value);

    public void UpdateBuffBonus(float value) => Write(out _buffBonus, value);
}
