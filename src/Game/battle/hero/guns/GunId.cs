namespace kwb;

/// <summary>The ids of the guns. What each does is a <see cref="GunKind"/>.</summary>
public static class GunId
{
    public const int Revolver = 1110000;
    public const int Shotgun = 1110001;
    public const int Whip = 1110002;
    public const int LightSavior = 1110003;
    public const int Machete = 1110004;
    public const int DoubleUzi = 1110005;
    public const int Gatling = 1110006;
    public const int WhipOfTruth = 1110007;
    public const int LightConqueror = 1110008;
    public const int Crossbow = 1110009;
    public const int BlackHoleCannon = 1110010;
    public const int BloodThirster = 1110011;
    public const int Ultrabow = 1110012;
    public const int NightsVeil = 1110013;

    // Carried by crews and side-kicks.
    public const int FlameThrower = 1110051;
    public const int Woodkeeper = 1140001;
    public const int Doggo = 1150001;
    public const int Veteran = 1160001;
    public const int Cheerleader = 1160002;
    public const int Engineer = 1160003;

    /// <summary>One of the guns that the hero can equip.</summary>
    public static bool IsBase(int id) => Array.Exists(GunKind.Base, kind => kind.Id == id);

    public static bool IsEvolved(int id) => Array.Exists(GunKind.Evolved, kind => kind.Id == id);
}
