namespace kwb.UI;

/// <summary>How the lobby presents a main stage.</summary>
public static class Chapters
{
    public static string NameOf(int stageId) => LOCHelper.GetLOCText($"CHAPTER_NAME_{stageId}");

    /// <summary>What it looks like and, on a line of its own, what it brings.</summary>
    public static string DescriptionOf(int stageId) => LOCHelper.GetLOCText($"CHAPTER_DESCRIPTION_{stageId}");

    /// <summary>Without what was new as the player reached it.</summary>
    public static string LookOf(int stageId) => DescriptionOf(stageId).Split('\n')[0];

    /// <summary>For who has just reached it. The chapter that brings the seasons may be reached between two of them.</summary>
    public static string AnnouncementOf(int stageId)
    {
        var betweenSeasons = $"CHAPTER_NEWS_{stageId}_BETWEEN_SEASONS";
        return LOCHelper.Has(betweenSeasons) && GameDataManager.Instance.initDataLiveOps?.data is not { IsInPlay: true }
            ? $"{LookOf(stageId)}\n{LOCHelper.GetLOCText(betweenSeasons)}"
            : DescriptionOf(stageId);
    }

    public static bool IsCleared(int stageId, DataStage progress) =>
        stageId < progress.idStageCurrent || (stageId == progress.idStageCurrent && progress.endStage);

    public static Sprite? PictureOf(int stageId) => Art.Find($"Stages/{stageId}");
}
