namespace Duskmere.Playtest;

/// <summary>Writes down a popup that is open together with a feature's announcement or its guide.</summary>
internal sealed class GuideWatch(Journal journal)
{
    /// <summary>Seconds that a popup may take to get out of the way.</summary>
    private const float Overlap = 1;

    private string? clash;
    private float since;

    public void Look()
    {
        var now = FindClash();
        if (now != clash)
            (clash, since) = (now, Clock.RealTime);
        if (clash is null || Clock.RealTime - since < Overlap)
            return;
        journal.Write(Entry.Error, clash);
        since = float.MaxValue;
    }

    private static string? FindClash()
    {
        if (TitleScreenController.Instance is not { } lobby)
            return null;
        var guide = lobby.uiTutorial.tutObject is { Node.IsActive: true } spotlight ? spotlight : null;
        if (guide is null && !lobby.newFeaturePopup.active)
            return null;
        var pointedAt = guide?.Target?.Node.Path ?? "";
        var popup = Scene
            .FindAll<Panel>()
            .Find(panel => panel is IBrowsingPopup && panel.active && !pointedAt.StartsWith(panel.Node.Path));
        return popup is null ? null : $"{popup.GetType().Name} is open during a guide or announcement. {pointedAt}";
    }
}
