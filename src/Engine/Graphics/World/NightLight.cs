namespace Duskmere.Engine;

/// <summary>A sprite that shows only as night falls: a lamp's glow, a lit window.</summary>
public sealed class NightLight : SpriteRenderer
{
    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint) =>
        base.Draw(list, view, paint with { Tint = Color with { A = paint.Tint.A * (Camera.Main?.Night ?? 0) } });
}
