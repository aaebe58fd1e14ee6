namespace kwb;

/// <summary>The transit to the title screen, which is a part of the battle's scene.</summary>
public sealed class MoveToTitleScene : Component
{
    protected override void OnFirstFrame() => Scene.LoadInBackground(BattleScene.Name).Allowed = true;
}
