namespace kwb.UI;

/// <summary>Shows one chapter's picture at a time, keeping those that it has made.</summary>
public sealed class StageBGList : Component
{
    private readonly Dictionary<int, Node> stageBGList = [];

    public void ShowBG(int id)
    {
        if (!stageBGList.ContainsKey(id))
        {
            if (Chapters.PictureOf(id) is null)
                return;
            Node.AddChild(stageBGList[id] = Ui.Icon($"Stages/{id}").Fill());
        }
        foreach (var (stageId, picture) in stageBGList)
            picture.SetActive(stageId == id);
    }
}
