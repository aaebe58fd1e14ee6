namespace kwb;

/// <summary>The main stages have consecutive ids, one to a chapter.</summary>
public static class StageIds
{
    public const int First = 1000000;

    /// <summary>Chapters are counted from 1.</summary>
    public static int ChapterOf(int stageId) => stageId - First + 1;

    public static int OfChapter(int chapter) => First + chapter - 1;
}
