namespace kwb.Core;

// The stage-wide values that difficulty modifiers and town mods write. Each stage has a new controller, so nothing
// carries over.
public sealed partial class GameController
{
    /// <summary>Counts the fires lit, to give each its drawing depth.</summary>
    public static int numberMolotovBurn;

    /// <summary>The damage bonus for each distinct building skill in the town.</summary>
    private const float VarietyStep = 0.1f;

    // Drops and experience: factors of the chances, of every experience gain and of the pickup range.
    public float crateItepDropRate = 1;
    public float bioFuelDropRate = 1;
    public float multipleBioFuelValue = 1;
    public float multipleLootRange = 1;
    public float rateDropX2Exp;
    public bool disableCrateSpawn;

    // A wave pays (base × woodReward + addonWoodFragileFortune) × (1 − woodGainReduce) + addonWoodByTownMod.
    public float woodReward = 1;
    public int addonWoodFragileFortune;
    public float woodGainReduce;
    public int addonWoodByTownMod;
    public float percentIncreaseWoodHouses = 1;
    public int addonWoodPerTroopKill;
    public int gainWoodForAliveTower;

    /// <summary>Stops <see cref="gainWoodForAliveTower"/> from being paid.</summary>
    public bool noGainMoreWood;

    /// <summary>Wood taken off every building price.</summary>
    public int discountCostBuilding;

    // Level-up choices.
    public int numPowerupChoices = 3;
    public int numberSkillPickOnLevelUp = 1;
    public int maxActiveSkill = 6;
    public int maxPassiveSkill = 6;

    /// <summary>Factor of the number of enemies in every spawn row.</summary>
    public float percentDarkestNight = 1;

    /// <summary>Every enemy carries the bomb skill.</summary>
    public bool addSkillBomb;

    /// <summary>Every enemy goes for the hero.</summary>
    public bool targetPlayer;

    /// <summary>Factor of all damage taken by the town's side.</summary>
    public float percentIncreaseHurt = 1;

    /// <summary>Above 1, the factor of all damage on elites and bosses.</summary>
    public float addMoreDamageOnBoss = 1;

    /// <summary>The share of maximum hit points that hero and buildings regain each second.</summary>
    public float regenRateModifier;

    /// <summary>The share of maximum hit points gained for each cleared wave.</summary>
    public float addHPforEachWaveClear;
    public int numberProjectileForAllUnits;
    public bool activeVariety;

    /// <summary>Above 1, the factor of the hero's shots.</summary>
    public float percentHeavenTalent;

    /// <summary>Divides the hero's reload time.</summary>
    public float indexSpeedAttack = 1;

    /// <summary>A fallen hero stays down until the next day.</summary>
    public bool disableRevive;

    // Buildings.
    public bool upMainBuildingLevel2;
    public bool x2ProjectileOnTower;
    public float percentIncreaseCooldownBuilding = 1;

    /// <summary>Tower hits on elites and bosses are critical.</summary>
    public bool towerCritDamageWithElite;

    /// <summary>The chance, 0..1, that a destroyed building revives by itself.</summary>
    public float buildingReviveRate;

    // Crews. A dojo's respawn delay is × respawnRate ÷ respawnFaster.
    public int addUnitDojo;

    /// <summary>The part of <see cref="addUnitDojo"/> that each kind of dojo in the town stands for.</summary>
    public int addUnitPerDojoKind;
    public int addCrewPerTower;
    public int numberAddProjectileForCrew;
    public float respawnFaster = 1;
    public float respawnRate = 1;

    /// <summary>Dojos respawn no crews.</summary>
    public bool cancelSpawn;

    /// <summary>Above 1, the factor of crew damage on a slowed enemy.</summary>
    public float moreDamageOnSlowedEnemyByCrew = 1;

    private readonly HashSet<int> listBuildingIncreaseDamage = [];
    private float setValueVariety;

    public int SurvivedWaves => Math.Max((Level?.currentWave ?? 0) - 1, 0);

    /// <summary>The factor of the maximum hit points of hero, buildings and crews.</summary>
    public float BonusHPEachWaveClear => 1 + addHPforEachWaveClear * SurvivedWaves;

    /// <summary>Counts or uncounts a building skill for the variety bonus.</summary>
    public void ActiveVarietyModifier(int idSkill, bool checkAdd)
    {
        if (activeVariety && checkAdd)
            listBuildingIncreaseDamage.Add(idSkill);
        else
            listBuildingIncreaseDamage.Remove(idSkill);
        var delta = listBuildingIncreaseDamage.Count * VarietyStep - MathF.Max(setValueVariety, 0);
        setValueVariety += delta;
        battle_bonus_modifier.AddPlayerATKBonus(delta);
        battle_bonus_modifier.all_crew_bonus_damage += delta;
        battle_bonus_modifier.all_tower_bonus_damage += delta;
    }

    public void CallRegenHPModifier() => Alarm.Every(1, 1, RegenHPModifier);

    public void RegenHPModifier()
    {
        LevelHelper.AutoRegenHPBuliding(Level, regenRateModifier, range: 0, acceptwall: true);
        if (!playerHealth.isDamaged)
            return;
        var amount = (int)(playerHealth.maxHP * regenRateModifier);
        playerHealth.HealingHP(amount);
        DamagePopupFactory.ShowHealing(playerHealth.Position, amount);
    }
}
