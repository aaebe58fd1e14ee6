namespace kwb;

/// <summary>An entry of the enemy quadtree: the square a unit covers, and the unit's id.</summary>
public readonly record struct Point(Rectangle rect, int ID) : IHasRect, IHasID
{
    public Point(float x, float y, float radius, int ID)
        : this(new Rectangle(x, y, radius), ID) { }
}

public interface IHasRect
{
    Rectangle rect { get; }
}

public interface IHasID
{
    int ID { get; }
}
