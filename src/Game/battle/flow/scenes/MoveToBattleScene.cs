namespace kwb;

/// <summary>Runs the transit scene: loads the battle in the background and switches as soon as it is ready.</summary>
public sealed class MoveToBattleScene : Component
{
    protected override void OnFirstFrame()
    {
        ModeBattle.Switch();
        Scene.LoadInBackground(BattleScene.Name).Allowed = true;
    }
}
