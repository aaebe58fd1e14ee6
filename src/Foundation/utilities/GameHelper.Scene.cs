namespace kwb.Utilities;

public static partial class GameHelper
{
    /// <summary>How much wider the window is than the portrait canvas.</summary>
    public static float GetRatio() => Viewport.Size.X / Viewport.Size.Y / (Viewport.Canvas.X / Viewport.Canvas.Y);

    public static void DeleteAllChilds(Node t) => t.DestroyChildren();

    public static void DeleteDestroyImmediateAllChilds(Node t) => t.DestroyChildren();

    public static void HideAllChilds(Node t) => t.Children.ToList().ForEach(child => child.Hide());

    public static List<Node> GetAllObjectsInScene() => [.. Scene.Roots.SelectMany(root => root.Subtree())];

    /// <summary>Sizes an image to a width, keeping its sprite's proportions.</summary>
    public static void SetSizeFollowWidth(Image img, float maxWidth)
    {
        if (img.Sprite is { } sprite)
            img.Node.Box().Size = sprite.Size * (maxWidth / sprite.Size.X);
    }

    public static void SetSizeFollowHeight(Image img, float maxHeight)
    {
        if (img.Sprite is { } sprite)
            img.Node.Box().Size = sprite.Size * (maxHeight / sprite.Size.Y);
    }

    /// <summary>The uniform scale at which a sprite just fits the screen.</summary>
    public static Vector2 GetSizeScaleOfSprite(Sprite sprite) =>
        new(MathF.Min(Viewport.Size.X / sprite.Size.X, Viewport.Size.Y / sprite.Size.Y));

    public static void StartDelayMethod(Component host, float time, Action? callback) =>
        Extensions.StartDelayMethod(host, time, callback);
}
