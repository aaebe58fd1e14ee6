namespace KWB.Building;

/// <summary>
/// Runs whatever a night has yet to do: its spawns, warnings and end check, and after a win the way to the morning.
/// All of it stops when the night is decided or given up, so that none of it falls into a later day.
/// </summary>
public sealed class NightWork : Component;
