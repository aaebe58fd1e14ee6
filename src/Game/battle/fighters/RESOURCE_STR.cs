namespace kwb;

/// <summary>Template folders shared by the battle.</summary>
public static class RESOURCE_STR
{
    public const string Enemys = "Enemys/";
}
