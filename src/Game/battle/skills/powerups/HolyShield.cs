/*
 * Describes the hero's shield as a power-up and builds the node it hangs on the hero; the two meet
 * only through TemplatePath.
 */
namespace kwb;

/// <summary>The hero's shield: its look, and the power-up that brings it.</summary>
public static class HolyShield
{
    /// <summary>Seconds.</summary>
    private const float CooldownTime = 30;

    public const string TemplatePath = "Powerups/HolyShield";

    /// <summary>
    /// Built on the first read and then kept, so takenPowerups.Contains, which compares references,
    /// recognises it.
    /// </summary>
    public static Powerup Powerup =>
        field ??= new AttachPrefabPowerup
        {
            nameStringID = new("holy_shield_name"),
            descriptionStringID = new("holy_shield_description"),
            icon = Art.Get("Icons/Shield"),
            prefab = Templates.Get(TemplatePath),
        };

    [Template(TemplatePath)]
    private static Node Build() =>
        new Node("HolyShield")
            .With(new PreventDamage { cooldownTime = CooldownTime })
            .With(AtRider.Bubble(Color.Hex(0xfff3b0)));
}
