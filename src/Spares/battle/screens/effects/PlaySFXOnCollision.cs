namespace kwb;

/// <summary>Marks something that knocks on contact. No sound is tied to it.</summary>
public sealed class PlaySFXOnCollision : Component;
