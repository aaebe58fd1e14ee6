namespace Duskmere.Engine;

/// <summary>
/// A rim of one colour, <see cref="Visual.Flash"/>, round all the pictures below its parent: they are drawn once more to every
/// side. To be given an order behind them.
/// </summary>
public sealed class Rim : Renderer
{
    private const int Sides = 8;

    /// <summary>World units.</summary>
    public float Width = 0.14f;

    private readonly List<SpriteRenderer> pictures = [];

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        pictures.Clear();
        if (Node.Parent is { } figure)
            Gather(figure);
        for (int side = 0; side < Sides; side++)
        {
            var shifted = Matrix3x2.CreateTranslation(Width * Maths.Direction(side * 360f / Sides)) * view;
            foreach (var picture in pictures)
                picture.Draw(list, shifted, paint);
        }
    }

    private void Gather(Node node)
    {
        if (!node.ActiveSelf)
            return;
        if (node.Get<SpriteRenderer>() is { Enabled: true, Layer: DrawLayer.Standing } picture)
            pictures.Add(picture);
        for (int i = 0; i < node.Children.Count; i++)
            Gather(node.Children[i]);
    }
}
