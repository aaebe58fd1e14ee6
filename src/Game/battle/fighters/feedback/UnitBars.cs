using static kwb.BuffDebuffStatus;

namespace kwb;

/// <summary>Builds the bars and icons that hang above units. Heights and widths are in the unit's own space.</summary>
public static class UnitBars
{
    /// <summary>The scale that gives an ally's bar its thickness, whatever its width.</summary>
    private const float AllyScale = 2.8f;
    private const float Rim = 0.04f;

    /// <summary>The whole town fires at a boss, so his bar lies over the numbers, but under the main base's.</summary>
    private const int AboveNumbers = 6;

    /// <summary>Wider than the main base's.</summary>
    private const float BossWidth = 1.3f;

    /// <summary>A bar that follows an ally's hit points, and the nano shield while that is up.</summary>
    public static Node Ally(Health health, float height, float width = 2.2f, bool selfHiding = true)
    {
        var bar = Plain(height, width, selfHiding);
        health.onMaxHealthChange.Wire(bar.OnMaxValueChanged);
        health.onHealthChange.Wire(new Action<float>(bar.OnValueChanged));
        health.onNanoMaxValueChange.Wire(bar.OnMaxNonoValueChange);
        health.onNanoValueChange.Wire(bar.OnNanoValueChange);
        return bar.Node;
    }

    /// <summary>An ally's bar that its owner drives, such as the reload bar.</summary>
    public static PlayerSlideBar Plain(float height, float width = 2.2f, bool selfHiding = false)
    {
        var bar = new PlayerSlideBar { isTowerOrCrew = selfHiding, maxWidth = width / AllyScale };
        Frame(bar, height, PlayerSlideBar.Healthy, shown: !selfHiding).LocalScale = new Vector2(AllyScale);
        return bar;
    }

    public static Node Enemy(Health health, float height, bool isBoss)
    {
        var bar = new EnemySlideBar { maxWidth = isBoss ? BossWidth : UnitBar.FullWidth };
        health.onMaxHealthChange.Wire(bar.OnMaxValueChanged);
        health.onHealthChange.Wire(bar.OnValueChanged);
        var node = Frame(bar, height, Color.Hex(0xff4d5e), shown: false, isBoss ? AboveNumbers : 0);
        if (isBoss)
            node.Add(new BossBar { place = new(0, height), reach = new(BossWidth / 2 + Rim, UnitBar.FillHeight) });
        return node;
    }

    /// <summary>A row of hidden status icons, laid out in world units.</summary>
    public static BuffDebuffStatusControl StatusIcons()
    {
        var row = new Node("Statuses").Add<BuffDebuffStatusControl>();
        foreach (var type in (BuffDebuff[])[BuffDebuff.CHILL, BuffDebuff.SILVER_MARK, BuffDebuff.PLAGUE])
        {
            var node = Fx.Picture($"UnitStatus/{type}", DrawLayer.Overlay).At(type - BuffDebuff.SILVER_MARK, 0);
            var count = node.AddChild("Count", new(0.3f, -0.25f)).Add(new WorldText { Size = 0.65f, Order = 1 });
            row.listBuffDebuff.Add(node.Add(new BuffDebuffStatus { _buffType = type, _stackNum = count }));
            row.Node.AddChild(node).Hide();
        }
        return row;
    }

    private static Node Frame(UnitBar bar, float height, Color color, bool shown, int order = 0)
    {
        var size = new Vector2(bar.maxWidth, UnitBar.FillHeight);
        var back = new Node("Frame") { ActiveSelf = shown }.With(
            Strip("UnitBar/Back", size + new Vector2(2 * Rim), order - 2)
        );
        bar.fillBar = back.AddChild("Fill", new(-bar.maxWidth / 2, 0)).Add(Strip("UnitBar/Fill", size, order - 1));
        bar.fillBar.Color = color;
        return new Node("Bar").At(0, height).With(bar).With(back);
    }

    private static SpriteRenderer Strip(string sprite, Vector2 size, int order) =>
        new()
        {
            Sprite = Art.Get(sprite),
            Size = size,
            Layer = DrawLayer.Overlay,
            Order = order,
        };
}
