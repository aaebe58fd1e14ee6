namespace kwb;

// TODO(battle/hero): a stand-in over the general pools.
public class MolotovFactory
{
    public static MolotovFactory SharedInstance { get; } = new();

    public void AddMolotovBurnToPool(string asset, int count) =>
        EnemySkillsUtilities.AddObjectToPool("MolotovBurns/" + asset, count);

    public MolotovBurn? GetPooledMolotovBurnObject(string tag) =>
        ObjectPooler.SharedInstance.GetPooledObject("MolotovBurns/" + tag)?.Get<MolotovBurn>();

    public void DisableEnemyMolotovs() => Scene.FindAll<MolotovBurn>().ForEach(burn => burn.Node.Hide());
}
