namespace kwb;

/// <summary>The enemies that the code treats differently from their rows in the table.</summary>
public static class EnemyIds
{
    public const int Mite = 1210005;
    public const int Grub = 1210017;
    public const int Slimelet = 1210023;
    public const int MotherSlime = 1210024;
    public const int Sapper = 1210038;
    public const int Shellback = 1210048;
    public const int Rager = 1210049;
    public const int HeavyHalf = 1210051;
    public const int SwiftHalf = 1210052;

    public const int SlimeRegent = 1220017;
    public const int Warden = 1220019;

    /// <summary>The campaign's last boss.</summary>
    public const int HollowQueen = 1230010;

    /// <summary>Appears at the map's first special spawn point, and takes its time about it.</summary>
    public const int AppearingBoss = 1230027;

    /// <summary>Waits a cool-down before its first skill.</summary>
    public const int LateStartBoss = 1230033;

    /// <summary>Rises out of a piece of the scenery.</summary>
    public const int RisingBoss = 1230034;

    /// <summary>Has a plain shot besides its skills.</summary>
    public const int RangedBoss = 1230035;

    /// <summary>Never walks on after an attack.</summary>
    public const int Meteor = 1230047,
        FrostMeteor = 1230048,
        VoidMeteor = 1230049;
}
