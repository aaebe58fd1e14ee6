namespace kwb;

/// <summary>Stands in for a social network: it starts, and sends nothing anywhere.</summary>
public static class StandInSocial
{
    public static bool IsInitialized { get; private set; }

    public static void Initialize(Action completed)
    {
        IsInitialized = true;
        completed();
    }

    public static void SetAutomaticEventLogging(bool on) { }

    public static void ReportAppActivated() { }
}
