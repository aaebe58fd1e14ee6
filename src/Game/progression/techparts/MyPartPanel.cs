namespace kwb;

/// <summary>The stock of parts, where a tall window has no room for it beside the sockets.</summary>
public sealed class MyPartPanel : Panel
{
    public TechPartStock stock = null!;

    public override void Show()
    {
        base.Show();
        stock.filter.Choose(TechParts.AnyType);
    }

    public static Node Build() =>
        Ui.Popup<MyPartPanel>("PART_MINE", panel => TechPartStock.Build(out panel.stock, 900), tone: Tone.Primary);
}
