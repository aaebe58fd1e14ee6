/*
 * Adds a character pool and devil-deal draws to the generator, all filtered by the same GetRandom.
 */
namespace kwb;

public sealed partial class PowerupGenerator
{
    private List<Powerup>? characterPool;

    public List<Powerup> GetRandomDevilProfile(int num) => GetRandom(num, devilPool);

    /// <summary>
    /// A character pool that is unset or smaller than num gives way to the general one: 2 held for
    /// 3 wanted draws from powerupPool.
    /// </summary>
    public List<Powerup> GetRandomCharacterProfile(int num) =>
        GetRandom(num, characterPool?.Count >= num ? characterPool : powerupPool);

    public void SetCharacterPowerupPool(PowerupPoolProfile characterExclusiveProfile) =>
        characterPool = [.. characterExclusiveProfile.powerupPool];

    public void AddToPool(List<Powerup> powerups) => powerupPool.AddRange(powerups);

    public void RemoveFromCharacterPool(Powerup powerup) => characterPool?.Remove(powerup);

    public void RemoveFromDevilPool(Powerup powerup) => devilPool.Remove(powerup);
}
