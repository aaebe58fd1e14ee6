namespace kwb;

/// <summary>A boss of a timed stage, and the second and place at which it comes.</summary>
public sealed record BossSpawn(Node bossObject, float timeToSpawn, Vector2 spawnPosition);
