/*
 * Deals one blow, scaled from the hero's bullet damage, to enemies and champions alike, then
 * disables enemy projectiles and molotovs.
 */
namespace kwb.Pickups;

/// <summary>Hurts every enemy on the map and clears the air of their fire.</summary>
public class BombPickup : Pickup
{
    /// <summary>Factor on the hero's damage.</summary>
    public float multiDamage = 10;

    protected override void UsePickup(Node pickupper)
    {
        AudioManager.Instance.PlaySound(SoundName.Bomb_Explode);
        MapInitializer.instance.numberBomb++;
        GameController.instance.flashScreen?.Flash(1, 0.5f);
        CameraMap.instance.ShakeCamera();
        var damage = (int)Battlefield.Hero.stats[StatType.BulletDamage].ModifyMultiplier(multiDamage);
        // The list is a snapshot, so enemies that fall during the loop cannot disturb it. Hurt
        // gets the damage as a negative number.
        foreach (
            var enemy in Scene
                .FindAllByTag(GAME_TAGE.Enemy)
                .Concat(Scene.FindAllByTag(GAME_TAGE.EnemyChampion))
                .ToList()
        )
            enemy.Get<Health>()?.Hurt(-damage);
        ProjectileFactory.SharedInstance.DisableEnemyProjectiles();
        MolotovFactory.SharedInstance?.DisableEnemyMolotovs();
    }
}
