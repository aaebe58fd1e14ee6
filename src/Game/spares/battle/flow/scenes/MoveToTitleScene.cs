namespace kwb;

/// <summary>The transit to a title scene of its own. No scene carries it: the lobby lives in the battle's.</summary>
public sealed class MoveToTitleScene : Component
{
    protected override void OnFirstFrame() => Scene.LoadInBackground("TitleScreen").Allowed = true;
}
