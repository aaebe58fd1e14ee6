namespace kwb;

/// <summary>The ids of the mounts and of their skills.</summary>
public static class MountId
{
    public const int Horse = 3210001;
    public const int Bear = 3210002;
    public const int Jetpack = 3210003;

    public const int HorseSkill = 3220001;
    public const int BearSkill = 3220002;
    public const int JetpackSkill = 3220003;
}
