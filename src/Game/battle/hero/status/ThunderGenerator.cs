namespace kwb;

// TODO(battle/hero): a stand-in.
public class ThunderGenerator
{
    public static ThunderGenerator SharedInstance { get; } = new();

    public void GenerateEffectOnly(Node target) { }
}
