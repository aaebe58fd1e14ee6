namespace kwb;

/// <summary>Swaps an enemy's picture when its shield breaks or it transforms, for the rest of that life.</summary>
public sealed class ChangingLook : Component
{
    public SpriteRenderer picture = null!;
    public Sprite usual = null!;
    public Sprite changed = null!;

    public void OnClipEvent(string name)
    {
        if (name == EnemyClips.Change)
            picture.Sprite = changed;
    }

    protected override void OnEnable() => picture.Sprite = usual;
}
