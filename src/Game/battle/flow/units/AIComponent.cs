/*
 * Carries an enemy's type and a node that may be null.
 */
namespace kwb;

// TODO(battle/enemies): a stand-in.
public class AIComponent : Component
{
    public Node? bossMini;
    public EnemyType enemyType;

    public void CheckSkillHalfHP() { }
}
