namespace kwb;

/// <summary>Runs the transit scene: loads the battle in the background and switches as soon as it is ready.</summary>
public sealed class MoveToBattleScene : Component
{
    public LoadingScenePanel cover = null!;

    /// <summary>Before the first frame is drawn, or the window would go black for as long as the battle takes to build.</summary>
    protected override void OnCreate() => cover.Show();

    protected override void OnFirstFrame()
    {
        ModeBattle.Switch();
        Scene.LoadInBackground(BattleScene.Name).Allowed = true;
    }
}
