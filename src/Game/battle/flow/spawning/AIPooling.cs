namespace kwb;

// TODO(battle/enemies): a stand-in.
public class AIPooling : Component
{
    public static AIPooling SharedInstance => Scene.Sole<AIPooling>()!;

    public void AddAIsToPoolByWave(List<WaveSpawn> rows, Action<float> time_check) => time_check(5);
}
