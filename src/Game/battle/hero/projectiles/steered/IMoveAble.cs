namespace kwb;

/// <summary>Something that can be sent off in a direction.</summary>
public interface IMoveAble
{
    void SetVector(Vector2 vector);
}
