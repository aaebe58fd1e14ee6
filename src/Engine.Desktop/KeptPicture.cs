using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>The last picture of a game that stands still, so that only what moves on it has to be drawn anew.</summary>
internal sealed class KeptPicture : IDisposable
{
    private RenderTexture2D target;

    /// <param name="part">Where the list differs from the one before.</param>
    public void Renew(QuadRenderer renderer, DrawList list, Rect part)
    {
        var (width, height) = ((int)Viewport.Pixels.X, (int)Viewport.Pixels.Y);
        if ((target.Texture.Width, target.Texture.Height) != (width, height))
        {
            Dispose();
            target = Raylib.LoadRenderTexture(width, height);
            part = Viewport.Bounds;
        }
        Raylib.BeginTextureMode(target);
        // A pixel more all round, for edges that lie between two.
        renderer.Draw(list, part.Grown(1 / Viewport.Scale));
        Raylib.EndTextureMode();
    }

    public void Show()
    {
        var picture = target.Texture;
        Raylib.DrawTexturePro(
            picture,
            // Upside down, as textures are.
            new Rectangle(0, 0, picture.Width, -picture.Height),
            new Rectangle(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight()),
            Vector2.Zero,
            0,
            Raylib_cs.Color.White
        );
    }

    public void Dispose()
    {
        if (target.Id != 0)
            Raylib.UnloadRenderTexture(target);
    }
}
