namespace Duskmere.Engine;

/// <summary>Draws the world's kind of things below it (figures, particles) at its own place among the widgets.</summary>
public sealed class Showcase : Widget
{
    private readonly WorldPainter painter = new();

    protected internal override void Draw(DrawList list, in Brush brush) =>
        painter.Draw(list, Node.Children, brush.View, Color.White);
}
