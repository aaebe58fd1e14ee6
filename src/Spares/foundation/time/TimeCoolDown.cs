namespace kwb;

/// <summary>A countdown that its owner steps once a second. It is finished once it has gone below zero.</summary>
public sealed class TimeCoolDown(int hour, int min, int sec)
{
    public int minute = min;
    public int second = sec;
    public int hours = hour;

    public void CoolDownSec()
    {
        if (--second < 0)
            (minute, second) = (minute - 1, 59);
        if (minute < 0 && hours > 0)
            (hours, minute) = (hours - 1, 59);
    }

    public bool isFinishCount() => hours < 0 || minute < 0 || second < 0;

    public int GetSecondTime() => hours * 3600 + minute * 60 + second;
}
