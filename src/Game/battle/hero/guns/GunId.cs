namespace kwb;

/// <summary>The ids of the guns that have rules of their own.</summary>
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
    public static bool IsBase(int id) => id is (>= Revolver and <= Machete) or Crossbow or BlackHoleCannon;

    public static bool IsEvolved(int id) =>
        id is (>= DoubleUzi and <= LightConqueror) or (>= BloodThirster and <= NightsVeil);

    public static bool IsKatana(int id) =>
        id is Machete or BloodThirster or Woodkeeper or Doggo or Veteran or Cheerleader;

    public static bool IsWhip(int id) => id is Whip or WhipOfTruth;

    public static bool IsBow(int id) => id is Crossbow or Ultrabow;

    public static bool HasExcellentModel(int id) => id is Revolver or Shotgun or Machete or Whip or Crossbow;
}
