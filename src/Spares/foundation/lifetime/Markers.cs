namespace kwb;

// Components that only mark a node. None has any behaviour.

public sealed class SuperPooler : Component;

public sealed class DespawnRange : Component;

public sealed class ButtonReporter : Component;

public sealed class CameraRig : Component;

public sealed class IndicatorEnemyCOntroller : Component;

public sealed class DailyTutorialPanel : Component
{
    public void LoadShowBuff() { }
}
