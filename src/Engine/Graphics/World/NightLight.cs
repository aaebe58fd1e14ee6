namespace Duskmere.Engine;

/// <summary>A sprite that shows only as night falls: a lamp's glow, a lit window.</summary>
public sealed class NightLight : SpriteRenderer
{
    /// <summary>How much of it shows in daylight.</summary>
    public float ByDay;

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        float strength = Maths.Lerp(ByDay, 1, Camera.Main?.Night ?? 0);
        base.Draw(list, view, paint with { Tint = Color with { A = paint.Tint.A * strength } });
    }
}
