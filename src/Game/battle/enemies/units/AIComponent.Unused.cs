namespace kwb;

public sealed partial class AIComponent
{
    public bool hasLifeCircleSkill => lifeCircleSkill is not null;

    public void SetCalculateSpeed(float speed) => WalkingSpeed = speed == 0 ? speedDefault : speed;

    public Vector2 GetLastPos() => lastPos;

    /// <summary>How far it has come since the last slow tick.</summary>
    public Vector2 GetDirection() => Position - lastPos;
}
