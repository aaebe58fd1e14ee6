namespace kwb.UI.DailyChallenge;

/// <summary>One changed rule of a mode, by its icon and name. Green helps the player, red the enemy.</summary>
public sealed class DailyChallengeBuffBtn : Component
{
    public Button _btn = null!;
    public Image icon = null!;
    public Label caption = null!;
    public BuffType _type;

    public Button Button => _btn;
    public BuffType Type => _type;
    public DailyChallengeBuffData? Data { get; private set; }

    /// <summary>The text key of a buff's name; with "_description", that of what it does.</summary>
    public static string KeyOf(DailyChallengeBuffData buff) => "EVENT_DAILYCHALLENGE_" + buff.name.Replace(' ', '_');

    public void SetUp(DailyChallengeBuffData data)
    {
        Data = data;
        icon.Sprite = Art.Find($"Modes/Rule/{data.id}") ?? Art.Get("Icons/Star");
        caption.Text = LOCHelper.GetLOCText(KeyOf(data));
    }

    public static Node Build(BuffType side) =>
        Ui.Piece<DailyChallengeBuffBtn>(buff =>
        {
            buff._type = side;
            return Ui.IconFrame(out buff.icon, side == BuffType.Player ? Tone.Confirm : Tone.Danger, 150)
                .With(Ui.Number(out buff.caption).TextScale(0.7f).Size(240, 44).On(Spot.Bottom, 0, -26))
                .Clickable(out buff._btn, $"buff{side}Btn");
        });
}
