namespace kwb.UI.Farm;

/// <summary>The column and row of a bomb that goes off.</summary>
public sealed record RegisterCoordinator(float x, float y);
