namespace Duskmere.Testing;

/// <summary>One try at one wave: what the town had at dusk, and how it fared.</summary>
public sealed class NightScore(LevelManager level, GameController battle)
{
    public int Wave { get; } = level.currentWave;
    public int WoodLeft { get; } = (int)battle.playerWood.totalWood;
    public int HeroLevel { get; } = battle.playerXP.level;

    /// <summary>With the gun.</summary>
    public int Skills { get; } = SkillGenerator.Instance.skillSelecteds.Count;

    /// <summary>The seconds after which the hero gained a level. What comes at dawn is no help in the fight.</summary>
    public List<int> LevelTimes { get; } = [];

    /// <summary>Of the hero's gun, as raised by chests; 6 once it has evolved.</summary>
    public int GunLevel { get; } =
        GunId.IsEvolved(battle.hero.gun.gunData.id) ? SkillDraw.TopLevel + 1 : battle.hero.gun.weaponLevel;

    /// <summary>The share of the town's levels that stood.</summary>
    public float Built { get; } =
        (float)level.listBuilding.Append(level.mainBuilding).Average(plot => plot.current_buildding_level)
        / BuildingUtils.MAX_BUILDING_LEVEL;

    public bool IsLost { get; set; }
    public float Seconds { get; set; }

    /// <summary>Seconds spent on the last two enemies, bosses aside.</summary>
    public float StragglerSeconds { get; set; }

    /// <summary>The main base's, as a share.</summary>
    public float LowestHealth { get; set; } = 1;
    public int HeroFalls { get; set; }

    /// <summary>What the hero lost between one look and the next, in whole healths.</summary>
    public float HeroHurt { get; set; }
    public int Ruins { get; set; }
}
