namespace kwb;

/// <summary>The burning trail as a rune of the whole battle. Whatever its name says, it follows the hero.</summary>
public class TrailOnBulletMove : TrailOnMove;
