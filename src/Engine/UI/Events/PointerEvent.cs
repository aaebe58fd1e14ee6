namespace Duskmere.Engine;

/// <summary>What the pointer just did, in screen space.</summary>
/// <param name="Delta">How far it moved since the last event.</param>
/// <param name="PressedAt">Where it last went down.</param>
/// <param name="ClickCount">1 for a click, 2 for the second of a quick run, and so on.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressedAt, int ClickCount);
