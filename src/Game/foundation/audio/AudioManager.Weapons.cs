namespace kwb;

public sealed partial class AudioManager
{
    /// <summary>The shot sound of a gun or skill, by its data id.</summary>
    public SoundName GetSoundName(int id) =>
        id switch
        {
            1110000 => SoundName.Revolver_Shoot,
            1110001 => SoundName.Shotgun,
            1110002 => SoundName.Whip,
            1110003 => SoundName.Light_Savior,
            1110004 => SoundName.Machette,
            1110005 => SoundName.Double_Uzi,
            1110006 => SoundName.Gatling_Gun,
            1110007 => SoundName.Whip_Of_Truth,
            1110008 => SoundName.Ligh_Conqueror,
            1110009 => SoundName.Cross_Bow,
            1110010 => SoundName.Black_Hole_Cannon,
            1110011 => SoundName.Blood_Thirster,
            1110012 => SoundName.Ultrabow,
            1110013 => SoundName.Nights_Veil,
            1110051 => SoundName.Chili_Pepper_PickUp,
            1120000 => SoundName.Horseshoe,
            1120001 => SoundName.Hammer,
            1120002 => SoundName.Drill,
            1120003 => SoundName.Black_Hawk,
            1120004 => SoundName.White_Eagle,
            1120005 => SoundName.Electric_Guitar,
            1120006 => SoundName.Sheriff_Badge,
            1120007 => SoundName.Laser_Beamm,
            1120008 => SoundName.Acid_Bottle,
            1120009 => SoundName.Rocket,
            1120010 => SoundName.Captain_Shield,
            1120011 => SoundName.Spiral_Blade,
            1120012 => SoundName.Storm_Hammer,
            1120013 => SoundName.Whistling_Arrow,
            1120014 => SoundName.Mecha_Phoenix,
            1120015 => SoundName.Supersonic_Speaker,
            1120016 => SoundName.Protective_Badge,
            1120017 => SoundName.ET_Beam,
            1120019 => SoundName.Acid_Device,
            1120020 or 1120050 or 1120052 => SoundName.Super_Mega_Rocket,
            1120021 or 1120022 or 1120023 => SoundName.Quantum_Disc,
            1140001 => SoundName.Woodkeeper_Attack,
            1150001 => SoundName.Doggo_Attack,
            1160001 => SoundName.Veteran_Attack,
            1160002 => SoundName.Cheerleader_Attack_1,
            1160003 => SoundName.Engineer_Attack_1,
            _ => SoundName.Revolver_Shoot,
        };
}
