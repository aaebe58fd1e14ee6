namespace kwb;

/// <summary>Plays a cloud animation in or out, and hides the clouds' parent when it has ended.</summary>
public sealed class CloudsLoadingController : SingletonMono<CloudsLoadingController>
{
    /// <summary>Runs once, after the next animation.</summary>
    public Action? OnAfterDisable;

    private Animator Clouds => Node.GetOrAdd<Animator>();

    public void PlayIn() => Play("Anim_in");

    public void PlayOut() => Play("Anim_out");

    public void DisableAnim()
    {
        Node.Parent?.Hide();
        var after = OnAfterDisable;
        OnAfterDisable = null;
        after?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Clouds.Enabled = false;
        Clouds.Ended.Add(DisableAnim);
    }

    private void Play(string state)
    {
        Node.Parent?.Show();
        Clouds.Enabled = true;
        Clouds.Restart(state);
    }
}
