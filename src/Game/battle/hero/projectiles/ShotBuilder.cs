namespace kwb;

// TODO(battle/hero): a stand-in.
public static class ShotBuilder
{
    public static Projectile Build(string name, string spriteId, float hitRadius)
    {
        var node = new Node(name);
        return node.Add(
            new Projectile
            {
                objectImage = node.AddChild("Picture").Add(new SpriteRenderer { Sprite = Art.Get(spriteId) }),
            }
        );
    }

    public static Projectile Hostile(this Projectile shot) => shot;
}
