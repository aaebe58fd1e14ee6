namespace Duskmere.Playtest;

/// <summary>Pictures a template alone, as it is stored: the game's own components are taken off, so none of them runs.</summary>
internal static class Portrait
{
    /// <summary>Long enough for an effect to be in full bloom.</summary>
    private const float Exposure = 0.12f;
    private const float ClosestHalfHeight = 2.5f;

    /// <summary>A square PNG, or null for a template that draws nothing.</summary>
    public static byte[]? Take(DrivenGame game, string path, int pixels)
    {
        Scene.Unload(everything: true);
        Viewport.Pixels = new Vector2(pixels);
        Node? subject = null;
        Loop.Guard(() => subject = Stripped(Templates.Build(path)), $"Building {path}");
        if (subject == null)
            return null;

        // From far away first, so that all of it is in view to be measured.
        var camera = EngineTest.Place(new Camera { Background = Color.Hex(0x7cbd5b), HalfHeight = 200 });
        var stage =
            subject.Get<Box>() != null && subject.Get<Canvas>() == null
                ? Canvas.Create("Stage").Node.With(subject)
                : subject;
        Scene.Add(stage);
        game.RunFor(Exposure);
        if (Extent() is not { } extent)
            return null;
        float longest = MathF.Max(extent.Width, extent.Height) * 1.1f;
        if (stage.Get<Canvas>() is not null)
        {
            float zoom = MathF.Min(Viewport.Size.Y / longest, 6);
            (stage.LocalScale, stage.LocalPosition) = (new Vector2(zoom), -extent.Center * zoom);
        }
        else
        {
            camera.Position = camera.ScreenToWorld(extent.Center);
            camera.HalfHeight = MathF.Max(longest / camera.Zoom / 2, ClosestHalfHeight);
        }
        return PlaytestGame.Window.TakePicture();
    }

    private static Node Stripped(Node template)
    {
        foreach (var component in template.GetAllInChildren<Component>(includeInactive: true))
        {
            if (component is Animator animator)
                animator.Enabled = false;
            else if (component is not (Visual or Widget or Box or Layout))
                component.RemoveFromNode();
        }
        if (template.Get<Group>() is { } group)
            group.Alpha = 1;
        template.Show();
        return template;
    }

    /// <summary>The part of screen space that anything is drawn on.</summary>
    private static Rect? Extent()
    {
        var list = new DrawList();
        new WorldPainter().Draw(list);
        Canvas.DrawAll(list);
        Rect? extent = null;
        foreach (var quad in list.Quads)
        foreach (var corner in new[] { quad.A, quad.B, quad.C, quad.D })
        {
            var point = Rect.Around(list.Clips[quad.Clip].ClosestPoint(corner.Position), Vector2.Zero);
            extent = extent?.Union(point) ?? point;
        }
        return extent;
    }
}
