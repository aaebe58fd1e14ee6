namespace kwb;

/// <summary>On command, launches a pooled object outwards from each of its spawn points.</summary>
public class Spawner : Component
{
    public float initialSpeed;
    public Node spawnedObject = null!;
    public Node[] spawnPoints = [];

    public void Spawn()
    {
        foreach (var point in spawnPoints)
            ObjectPooler
                .SharedInstance.Spawn(spawnedObject.Name, point.Position)
                ?.Get<MoveComponent2D>()
                ?.vector = Position.DirectionTo(point.Position) * initialSpeed;
    }

    protected override void OnFirstFrame() =>
        ObjectPooler.SharedInstance.AddObject(spawnedObject.Name, spawnedObject, 30, true);
}
