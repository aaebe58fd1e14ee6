using System.Reflection;
using Newtonsoft.Json;

namespace kwb.Common;

/// <summary>Reads what all answers have in common, whichever of the many envelopes they come in.</summary>
internal static class Answers
{
    /// <summary>It has no error code, and has its data if its kind has any.</summary>
    public static bool IsGranted(object answer) =>
        answer
            .GetType()
            .GetFields()
            .All(field =>
                (field.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName ?? field.Name) switch
                {
                    "error_code" or "errorCode" => field.GetValue(answer) is 0,
                    "data" => field.GetValue(answer) is not null,
                    _ => true,
                }
            );

    /// <summary>The player's own profile, in the answer or in one of its parts.</summary>
    public static LoginData? ProfileIn(object answer) =>
        PartsOf(answer)
            .SelectMany(part => PartsOf(part).Prepend(part))
            .OfType<LoginData>()
            .FirstOrDefault(profile => profile.playerID == GameDataManager.LoginData.playerID);

    private static IEnumerable<object> PartsOf(object record) =>
        record.GetType().GetFields().Select(field => field.GetValue(record)).OfType<object>();
}
