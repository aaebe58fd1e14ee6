namespace kwb;

public enum CountdownFormat
{
    /// <summary>The two largest units: "02d 05h", "05h 07m", "07m 09s".</summary>
    Short,

    /// <summary>Never seconds: "02d 05h", "00h 07m".</summary>
    Coarse,

    /// <summary>Never days: "53h 07m", "07m 09s".</summary>
    TotalHours,

    /// <summary>"53:07:09".</summary>
    Digits,

    /// <summary>"07:09".</summary>
    Minutes,
}
