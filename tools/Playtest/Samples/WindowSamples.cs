namespace Duskmere.Playtest;

/// <summary>
/// A test card for the window: a lamp that each click turns from red to green to blue, the right button or E to white, and
/// the loss of the focus to black.
/// </summary>
internal static class WindowSamples
{
    [Sample("TestCard")]
    private static void TestCard(DrivenGame game)
    {
        Color[] colors = [Color.Red, Color.Green, Color.Blue];
        int clicks = 0;
        var lamp = Scene.Add(Canvas.Create("Card").Node).AddChild("Lamp");
        lamp.Box().Size = new Vector2(600);
        var image = lamp.Add(new Image { Sprite = Art.Get("Fx/Disc"), Color = colors[0] });
        lamp.Add(new Button { Role = Role.Choice, Reacts = false })
            .Clicked.Add(() => image.Color = colors[++clicks % colors.Length]);
        Input.Skill.Pressed.Add(() => image.Color = Color.White, image);
        Loop.LostFocus.Add(() => image.Color = Color.Black, image);
    }
}
