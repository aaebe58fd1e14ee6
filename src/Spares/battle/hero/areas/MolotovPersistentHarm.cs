namespace kwb;

/// <summary>A fire that flares up as it appears, and hurts by touch.</summary>
public class MolotovPersistentHarm : PersistentHarm
{
    public Node explosive = null!;

    protected override void OnEnable()
    {
        explosive.LocalScale = Vector2.Zero;
        explosive.ScaleTo(MolotovBurn.FlameScale, 0.5f);
    }
}
