namespace kwb;

/// <summary>A stretch of wall. Enemies walk around it, so only their shots and areas wear it down.</summary>
public sealed class BuildingWallTile : WallPiece;
