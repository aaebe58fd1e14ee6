namespace kwb;

/// <summary>An upright square, by its centre and half its side. Its edges belong to it.</summary>
public readonly record struct Rectangle(float x, float y, float radius)
{
    public bool Contains(float posX, float posY) =>
        x - radius <= posX && posX <= x + radius && y - radius <= posY && posY <= y + radius;

    // Nothing in the game calls what follows.

    public bool Overlaps(Rectangle other) =>
        x - radius <= other.x + other.radius
        && other.x - other.radius <= x + radius
        && y - radius <= other.y + other.radius
        && other.y - other.radius <= y + radius;
}
