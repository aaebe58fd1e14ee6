namespace kwb;

// TODO(foundation/time): comparison and conversions.
/// <summary>A calendar date and time, as local records store it.</summary>
public class TimeInGame
{
    public int Day;
    public int Month;
    public int Year;
    public int Minutes;
    public int Hours;
    public int Second;
}
