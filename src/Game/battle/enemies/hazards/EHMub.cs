namespace kwb;

/// <summary>Mud.</summary>
public sealed class EHMub : SlowingGround;
