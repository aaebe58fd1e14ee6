namespace kwb.UI;

/// <summary>A popup that shows a part of the events answer. It asks for a fresh one as it opens, and follows each that comes.</summary>
public abstract class EventPopup : Panel, IBrowsingPopup
{
    /// <summary>Draws the stored answer.</summary>
    public abstract void SetData();

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        RewardEvents.Fetch();
        SetData();
    }

    /// <summary>A day's number over the word for it, as its tab or tile wears it.</summary>
    public static string DayText(float day) => LOCHelper.Format("GLOBAL_DAY", day);

    protected override void OnEnable() => Lobby.EventsLoaded.Add(SetData);

    protected override void OnDisable() => Lobby?.EventsLoaded.Remove(SetData);

    /// <summary>A scene with a figure and a line of praise, and a clock under that.</summary>
    protected static Node TimedBanner(string scene, string figure, string sloganKey, Node countdown) =>
        Ui.Banner(scene, figure, sloganKey).With(countdown.At(Spot.BottomRight, -24, 20));
}
