namespace kwb;

/// <summary>What the audio manager is asked about weapons, of which it knows nothing itself.</summary>
public static class WeaponSounds
{
    /// <summary>The shot sound of a gun or skill, by its data id.</summary>
    public static SoundName GetSoundName(this AudioManager _, int id) =>
        id switch
        {
            GunId.Revolver => SoundName.Revolver_Shoot,
            GunId.Shotgun => SoundName.Shotgun,
            GunId.Whip => SoundName.Whip,
            GunId.LightSavior => SoundName.Light_Savior,
            GunId.Machete => SoundName.Machette,
            GunId.DoubleUzi => SoundName.Double_Uzi,
            GunId.Gatling => SoundName.Gatling_Gun,
            GunId.WhipOfTruth => SoundName.Whip_Of_Truth,
            GunId.LightConqueror => SoundName.Ligh_Conqueror,
            GunId.Crossbow => SoundName.Cross_Bow,
            GunId.BlackHoleCannon => SoundName.Black_Hole_Cannon,
            GunId.BloodThirster => SoundName.Blood_Thirster,
            GunId.Ultrabow => SoundName.Ultrabow,
            GunId.NightsVeil => SoundName.Nights_Veil,
            GunId.FlameThrower => SoundName.Chili_Pepper_PickUp,
            SkillId.Horseshoe => SoundName.Horseshoe,
            SkillId.Hammer => SoundName.Hammer,
            SkillId.Drill => SoundName.Drill,
            SkillId.BlackHawk => SoundName.Black_Hawk,
            SkillId.WhiteEagle => SoundName.White_Eagle,
            SkillId.ElectricGuitar => SoundName.Electric_Guitar,
            SkillId.SheriffBadge => SoundName.Sheriff_Badge,
            SkillId.LaserBeam => SoundName.Laser_Beamm,
            SkillId.AcidBottle => SoundName.Acid_Bottle,
            SkillId.Rocket => SoundName.Rocket,
            SkillId.CaptainShield => SoundName.Captain_Shield,
            SkillId.SpiralBlade => SoundName.Spiral_Blade,
            SkillId.StormHammer => SoundName.Storm_Hammer,
            SkillId.WhistlingArrow => SoundName.Whistling_Arrow,
            SkillId.MechaPhoenix => SoundName.Mecha_Phoenix,
            SkillId.SupersonicSpeaker => SoundName.Supersonic_Speaker,
            SkillId.ProtectiveBadge => SoundName.Protective_Badge,
            SkillId.EvolvedBeam => SoundName.ET_Beam,
            SkillId.AcidDevice => SoundName.Acid_Device,
            SkillId.MegaRocket or SkillId.Mortar or SkillId.Caltrops => SoundName.Super_Mega_Rocket,
            SkillId.FirstDiscWave or SkillId.SecondDiscWave or SkillId.QuantumDisc => SoundName.Quantum_Disc,
            >= GunId.Woodkeeper and <= GunId.Woodkeeper + 2 => SoundName.Woodkeeper_Attack,
            GunId.Doggo => SoundName.Doggo_Attack,
            GunId.Veteran => SoundName.Veteran_Attack,
            GunId.Cheerleader => SoundName.Cheerleader_Attack_1,
            GunId.Engineer => SoundName.Engineer_Attack_1,
            _ => SoundName.Revolver_Shoot,
        };
}
