/*
 * Maps the JSON list of reminder texts to records. The attributes carry the JSON names, so a
 * property can be renamed without changing the data.
 */
using Newtonsoft.Json;

namespace kwb;

/// <summary>The words of one reminder.</summary>
public sealed record NotificationData(
    [property: JsonProperty("id")] int notificaionID,
    [property: JsonProperty("notice_title")] string title,
    [property: JsonProperty("notice_body")] string body
);

public sealed record NotificationDataList(
    [property: JsonProperty("notification_list")] NotificationData[] listNotificationData
);
