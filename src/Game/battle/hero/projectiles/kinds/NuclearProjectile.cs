/*
 * Adds two tags and an optional node to Projectile, with no behaviour of its own.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class NuclearProjectile : Projectile
{
    public string explosionOPTag = "",
        missileTargetTag = "";
    public Node? posSpawnExplosive;
}
