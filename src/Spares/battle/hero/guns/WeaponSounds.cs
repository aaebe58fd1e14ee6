namespace kwb;

/// <summary>What the audio manager is asked about weapons, of which it knows nothing itself.</summary>
public static class WeaponSounds
{
    /// <summary>The shot sound of a gun or skill, by its data id.</summary>
    public static SoundName GetSoundName(this AudioManager _, int id) =>
        GunKind.Find(id)?.Sound
        ?? id switch
        {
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
            _ => SoundName.Revolver_Shoot,
        };
}
