namespace kwb;

/// <summary>A <see cref="TimeInGame"/> under short names, for compact storage.</summary>
public class ShortTimeInGame(TimeInGame? time)
{
    public int d = time?.Day ?? 0;
    public int mo = time?.Month ?? 0;
    public int y = time?.Year ?? 0;
    public int mi = time?.Minutes ?? 0;
    public int h = time?.Hours ?? 0;
    public int s = time?.Second ?? 0;
}
