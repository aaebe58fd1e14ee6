namespace kwb;

// TODO(battle/hero): a stand-in.
public class MolotovBurn : Component
{
    public IAI? ai_owner;
    public bool isBoss;
    public TimeToLive lifeTime = null!;
    public float timeOpacity;

    public void SetValue(float damage, float interval, int skillId) { }
}
