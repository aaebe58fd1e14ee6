namespace Duskmere.Game.Tests;

/// <summary>A battle with town mods in it.</summary>
public abstract class TownModTest : DrivenGame
{
    protected const int FirstId = 14100000;

    protected static TownModManager Mods => TownModManager.Instance;
    protected float Wood => Hero.playerWood.totalWood;

    /// <param name="number">The mod's id less <see cref="FirstId"/>.</param>
    protected static TownModData Mod(int number) => Mods.Find(FirstId + number)!;

    protected void Pick(params int[] numbers) =>
        Array.ForEach(numbers, number => Mods.PickTownMod(Mod(number), Level.currentWave));

    /// <summary>Leaves just these mods to be offered.</summary>
    protected static void KeepOnly(params int[] numbers) =>
        Mods.dataConfigs.townModConfig.ForEach(mod => mod.active = numbers.Contains(mod.id - FirstId));
}
