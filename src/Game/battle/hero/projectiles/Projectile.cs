namespace kwb;

// TODO(battle/hero): a stand-in.
public class Projectile : Component
{
    public IAI? ai_owner;
    public SpriteRenderer? objectImage;
    public EnemySkill? enemySkill;
    public Node? targetEnemy;
    public Signal onHide = new();
    public Vector2 vector;
    public float speed,
        damage,
        percentSlow,
        slowTime;
    public int bounce,
        piercing;
    public bool ignoreSkillMC,
        BossProjectile,
        followerPlayer,
        isEnemy,
        isMoving;

    public void SetupAIOwner(IAI? ai) => ai_owner = ai;

    public void SetSize(float size) { }

    public void SetLifeTime(float value, bool is_scale = false) { }

    public void SetupReflectBullet(Action<ReflectBullet> action) { }

    public void Launch(Vector2 start, Vector2 end) { }
}
