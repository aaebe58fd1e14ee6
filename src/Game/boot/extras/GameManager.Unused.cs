/*
 * Sets up languages, player data and cheats, and loads scenes with a minimum delay.
 */
namespace BaseProject;

public sealed partial class GameManager
{
    private const int FakeStagesPerWorld = 10;
    private const float LoadTick = 0.25f;

    public void Init()
    {
        isUpgrade = true;
        systemLanguages =
        [
            new("en", "English", "en"),
            new("fr", "Français", "fr"),
            new("ja", "日本語", "ja"),
            new("ko", "한국어", "ko"),
            new("zhcn", "简体中文", "zh-Hans"),
            new("zhtw", "繁體中文", "zh-Hant"),
            new("ru", "Русский", "ru"),
            new("pt", "Português", "pt"),
            new("id", "Indonesia", "id"),
            new("sp", "Español", "es"),
            new("vi", "Tiếng Việt", "vi"),
            new("th", "ไทย", "th"),
        ];
    }

    public void LoadPlayerCreated()
    {
        dataCreatePlayer = UtilityGame.LoadDataCreatePlayer();
        ResourcesUtil.Instance.InitResources();
    }

    public void AddFakeCompleteStage()
    {
        // The test itself adds the stage. From 9 the count becomes 10 and stays; from 10 it
        // becomes 11, so it restarts at 1 in the next world. Without player data nothing happens.
        if (dataCreatePlayer is not { } player || ++player.fakeStageComplete <= FakeStagesPerWorld)
            return;
        player.fakeStageComplete = 1;
        player.fakeWorldComplete++;
    }

    public void SetCheat()
    {
        isTest = true;
        logViewer?.Show();
    }

    public void LoadScene(TypeScene scene)
    {
        // An undefined value is ignored, and any defined one but MainMenu loads ModePlay.
        if (Enum.IsDefined(scene))
            Run(LoadTimed(scene == TypeScene.MainMenu ? "Home" : "ModePlay"));
    }

    private IEnumerator<Wait> LoadTimed(string name)
    {
        var load = Scene.LoadInBackground(name);
        // Holds the loaded scene back in whole ticks. Counting starts at one tick, so a
        // minTimeLoad of 1 gives three waits, at 0.25, 0.5 and 0.75.
        for (var counted = LoadTick; counted < minTimeLoad; counted += LoadTick)
            yield return Wait.Seconds(LoadTick);
        load.Allowed = true;
    }
}
