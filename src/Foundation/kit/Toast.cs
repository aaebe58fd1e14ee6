namespace kwb;

/// <summary>A hint that the next press takes away, before the press can call for another.</summary>
public abstract class Toast : Component, IPassing
{
    public void Close() => this.Hide();

    // Not asked for by frame: a quick tap comes and goes between two.
    protected override void OnCreate() => Input.Click.Pressed.Add(Close, this);
}
