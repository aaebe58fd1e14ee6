namespace kwb;

// TODO(battle/hero): a stand-in.
public class MolotovFactory
{
    public static MolotovFactory SharedInstance { get; } = new();

    public void AddMolotovBurnToPool(string asset, int count) { }

    public MolotovBurn? GetPooledMolotovBurnObject(string tag) => null;

    public void DisableEnemyMolotovs() { }
}
