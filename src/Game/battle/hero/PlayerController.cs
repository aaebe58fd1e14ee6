/*
 * Acts as the meeting point of the hero's parts: HeroBuilder fills in the components, and other
 * code reaches his health, experience, gold, wood and gun through the fields here.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class PlayerController : StateMachine, IAI
{
    /// <summary>
    /// The null! only quiets the compiler. The component fields stay null until HeroBuilder.Build
    /// has assigned them, so nothing may read them earlier.
    /// </summary>
    public Health playerHealth = null!;
    public PlayerXP playerXP = null!;
    public PlayerWood playerWood = null!;
    public PlayerGold playerGold = null!;
    public Gun gun = null!;
    public StatsHolder stats = new();
    public BoolToggle disableMove = new(false);
    public bool allowMove = true;
    public float movementSpeed;
    public int armor;
    public BaseStats? loadedCharacter;
    public Vector2 PosMove,
        limitBottomLeftRange,
        limitTopRightRange;
    public bool bleedOnCrit,
        item_tweakDamageOnEnemyMaxHP,
        item_tweakDamageOnEnemyHP,
        isBossSpawning;
    public float item_damageUpEnemyOnMaxHP,
        item_maxDamageUpEnemyOnHP;

    public void IsActiveNavMeshObstacle(bool active) { }

    public void ActiveMoveSlow(float factor, float seconds, bool triggerDriven) { }

    public void StopSlowPlayer() { }

    public void SlowAttack(float percent, float seconds) { }

    /// <summary>
    /// A constant, independent of stats and loadedCharacter.
    /// </summary>
    public int GetMaxHP() => 300;

    public AI_TYPE GetAIType() => AI_TYPE.Player;

    public Health GetHealth() => playerHealth;

    public void OnStartDailyMod() { }

    public void Revive(bool showEffect, float percent_hp, bool is_night_mod) { }

    public void ReleaseDeathHold() { }
}
