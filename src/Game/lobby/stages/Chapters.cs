namespace kwb.UI;

/// <summary>How the lobby presents a main stage.</summary>
public static class Chapters
{
    public static string NameOf(int stageId) => LOCHelper.GetLOCText($"CHAPTER_NAME_{stageId}");

    public static string DescriptionOf(int stageId) => LOCHelper.GetLOCText($"CHAPTER_DESCRIPTION_{stageId}");

    public static bool IsCleared(int stageId, DataStage progress) =>
        stageId < progress.idStageCurrent || (stageId == progress.idStageCurrent && progress.endStage);

    public static Sprite? PictureOf(int stageId) => Art.Find($"Stages/{stageId}");
}
