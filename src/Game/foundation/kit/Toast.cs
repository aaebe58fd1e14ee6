namespace kwb;

/// <summary>A hint that the next touch takes away.</summary>
public abstract class Toast : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPointerDown)
            this.Hide();
    }
}
