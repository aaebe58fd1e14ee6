namespace kwb;

/// <summary>Counts the hero's halo pieces. From the required number on, every piece drops a halo.</summary>
public sealed class HaloHolder : Component
{
    public int piecesRequired;
    public Node haloPrefab = null!;
    public Node haloSpriteObj = null!;
    public int counter = 1;

    public void CollectPiece()
    {
        if (++counter >= piecesRequired)
            DropHalo();
    }

    public void DropHalo() => haloPrefab.Copy(Position - new Vector2(0, 1.5f));

    public void ActivateSprite() => haloSpriteObj.Show();
}
