namespace kwb.UI;

/// <summary>Names the key that works the button on which it hangs, unless the player holds a gamepad.</summary>
public sealed class KeySign : Component
{
    public Key key;
    public Label text = null!;

    public static Node Build(Key key) =>
        Ui.Chip(out var text, Tone.Neutral).With(new KeySign { key = key, text = text }).On(Spot.Top, 0, -10);

    protected override void OnCreate()
    {
        Input.DeviceUsed.Add(ShowFor, this);
        ShowFor(Input.UsingGamepad);
    }

    /// <summary>The keyboard may be another by now.</summary>
    protected override void OnEnable() =>
        text.Text = key == Key.Space ? LOCHelper.GetLOCText("INGAME_KEY_SPACE") : $"{Input.Keycap(key) ?? $"{key}"[0]}";

    private void ShowFor(bool isGamepad) => Node.SetActive(!isGamepad);
}
