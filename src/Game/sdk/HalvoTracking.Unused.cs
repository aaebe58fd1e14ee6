/*
 * Writes a skill list as text and converts times to Pacific time. A null or empty list becomes
 * null if emptyToNull is set, otherwise "{}".
 */
namespace kwb.Tracking;

public sealed partial class HalvoTracking
{
    /// <summary>Ids and levels, as in "{'1120000':2,'1120001':1}".</summary>
    public static string? ListSkillToString(IReadOnlyList<SkillData>? listSkill, bool emptyToNull) =>
        emptyToNull && listSkill is null or []
            ? null
            : "{" + string.Join(',', (listSkill ?? []).Select(skill => $"'{skill.id}':{skill.currentLevel}")) + "}";

    /// <summary>
    /// Follows daylight saving: 12:00 UTC becomes 04:00 in January and 05:00 in July. A time of
    /// unspecified kind is read as local time.
    /// </summary>
    public static DateTime GetPacificStandardTime(DateTime time) =>
        TimeZoneInfo.ConvertTimeBySystemTimeZoneId(time, "America/Los_Angeles");

    public void Track_Client_Refresh_Skill(
        object? type,
        object? cause_type,
        object? previousSkills,
        object? changedSkills
    ) => UpdateDataCommon();
}
