/*
 * Builds the controller with its button, and registers templates for the ultimates and their
 * shots. UltimateSkillController later finds both by name: the storm by the gun's id, the shot by
 * the name in the gun's record. A key changed here must therefore change there or in the records
 * too.
 */
namespace kwb;

/// <summary>The ultimates' templates, and their button.</summary>
public static class UltimateTemplates
{
    private const string Folder = ResourcesFolderPath.FOLDER_ULTIMATE_SKILLS;
    private const float ButtonSize = 208;

    /// <summary>The controller, to go under the hero, and the button that it drives, to go on a canvas.</summary>
    public static Node Controller(out Node button)
    {
        // The calls below fill its fields through out arguments. It is attached to a node only at
        // the end, because its OnCreate already uses the button, the dials and the label.
        var ultimate = new UltimateSkillController();
        // 208 + 36 = 244, so the ring shows around the button's edge.
        var ring = ButtonSize + 36;
        button = Ui.Icon("Ultimate/Button", ButtonSize)
            .Clickable(out ultimate.activeUltimateSkillBtn)
            .At(Spot.BottomRight, -70, 150)
            .With(
                Ui.Stack(
                        ring,
                        ring,
                        Ui.Icon("Ultimate/Track", ring),
                        Dial(out ultimate.activeUltimate, "Ultimate/Ring", ring)
                    )
                    .As(out ultimate.activeUltimateObject),
                Dial(out ultimate.unactiveUltimate, "Ultimate/Shade", ButtonSize),
                Ui.Title(out ultimate.timeCooldownUltimateText).On(Spot.Bottom, 0, 4),
                KeySign.Build(Key.Space)
            );

        var surge = Fx.Ring(Color.Hex(0xffe066), 7).At(0, 1).Require<Particles>();
        // The burst must wait for an accepted press, not play whenever its node is enabled.
        surge.PlayOnEnable = false;
        // The callback is static and captures nothing: its `ring` is the surge handed over by
        // Wire, not the size above.
        ultimate.onActivated.Wire(
            surge,
            static ring =>
            {
                ring.Play();
                Camera.Main?.Shake(0.3f, 0.25f);
            }
        );
        return new Node("Ultimate").With(ultimate).With(surge.Node);
    }

    /// <summary>Every gun's ultimate is a storm of the projectile that its record names.</summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Storms() =>
        GunKind.Base.Select(kind =>
            (
                $"{Folder}UltimateSkill_{kind.Id}",
                (Func<Node>)(static () => new Node("Storm").With(new UltimateSkillPowerShoot()))
            )
        );

    /// <summary>The storms' shots, under the names that the records give.</summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Shots() =>
        [
            Shot("Comet", shot => shot.Arcing().Trailing(Color.Hex(0xff9f2e, 0.7f), 0.8f, 0.2f)),
            Shot("Cannonade", shot => shot.Trailing(TownArt.Fire.WithAlpha(0.6f), 1)),
            Shot("Whirlwind", Spinning, hitRadius: 1.2f),
            Shot("Starfall", shot => Spinning(shot).Arcing().Trailing(TownArt.Frost.WithAlpha(0.6f), 0.6f, 0.2f)),
            Shot("BladeStorm", Spinning),
            Shot("ArrowRain", shot => shot.Arcing().Trailing(Color.White.WithAlpha(0.35f), 0.2f)),
            Shot("DarkMatter", Spinning, hitRadius: 1.3f),
        ];

    /// <summary>
    /// One look gives three names: "Comet" is registered as UltimateComet in the folder, builds a
    /// shot called UltimateComet and draws Shots/Comet. The record's name must equal the second, or
    /// the controller finds no projectile to pool. The style runs only when the template is built.
    /// </summary>
    private static (string, Func<Node>) Shot(string look, Func<Projectile, Projectile> style, float hitRadius = 0.8f) =>
        (
            $"{Folder}Ultimate{look}",
            () => style(ShotBuilder.Build($"Ultimate{look}", $"Shots/{look}", hitRadius).Lifted()).Node
        );

    /// <summary>
    /// Takes and returns the projectile, so it serves as a whole style or as the first step of a
    /// longer one, as in Starfall.
    /// </summary>
    private static Projectile Spinning(Projectile shot) => shot.Animated(Motions.Spin(ANIM_FIELD.Loop, seconds: 0.4f));

    /// <summary>
    /// A radial image turns the share that CountDown writes to Fill, from 1 down to 0, into a
    /// closing sweep.
    /// </summary>
    private static Node Dial(out Image fill, string sprite, float size)
    {
        var dial = Ui.Icon(out fill, sprite, size);
        fill.Radial = true;
        return dial;
    }
}
