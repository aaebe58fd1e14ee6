namespace kwb.UI;

/// <summary>The timings, in seconds, in which the gold and the skill roll differ.</summary>
/// <param name="ChaseStep">Between two steps of the three chasers.</param>
/// <param name="Flash">A glow's fade, in the chase and in a pick's run-in.</param>
/// <param name="AfterChase">Rest after the chase.</param>
/// <param name="BetweenPicks">Rest after each of three picks.</param>
/// <param name="RunInStep">Between two glows of a run-in's laps.</param>
/// <param name="FinalStep">Between two glows of its last lap, before it slows.</param>
/// <param name="JackpotLaps">Laps before the first of five picks.</param>
/// <param name="JackpotStep">Between two glows of those laps.</param>
/// <param name="JackpotFlash">Their fade.</param>
/// <param name="JackpotRunIn">Allowed for each glow on the way to the first of five picks.</param>
/// <param name="JackpotGap">Between two of five picks.</param>
/// <param name="BeforeStats">From the last pick to the dimmer.</param>
/// <param name="Dimming">The dimmer's fade.</param>
/// <param name="Marker">A marker's flight to its card.</param>
public sealed record RollPace(
    float ChaseStep,
    float Flash,
    float AfterChase,
    float BetweenPicks,
    float RunInStep,
    float FinalStep,
    int JackpotLaps,
    float JackpotStep,
    float JackpotFlash,
    float JackpotRunIn,
    float JackpotGap,
    float BeforeStats,
    float Dimming,
    float Marker
);
