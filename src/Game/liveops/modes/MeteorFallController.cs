namespace kwb;

/// <summary>The score of a meteor fall: the damage done to the meteor.</summary>
// TODO(liveops/later): a stand-in.
public class MeteorFallController : Component
{
    public Node infoBar = null!;
    public Node gemUI = null!;
    public double currentDamage;

    public void SetupModeMeteorFall() { }

    public void SetDMG(int damage, AIComponent ai) { }
}
