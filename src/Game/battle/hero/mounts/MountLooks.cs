/*
 * Rebuilds the hero's figure for the mount it rides and swaps in clips to match. MountController
 * calls Seat once, on its first frame, and CarryGun on every late frame, after which the
 * animator's flags and triggers choose among the clips. The clip sets start from HeroBuilder.Clips
 * and change what the mount needs. Lengths of the last moves come from the skills' own constants,
 * so that picture and effect end together.
 */
namespace kwb;

/// <summary>How the hero looks and moves on each mount.</summary>
public static class MountLooks
{
    /// <summary>
    /// Parts and clips meet only through these names: Seat and Saddle give them to nodes, and the
    /// clip keys look for the same text. Rampage is a clip instead, the loop that follows Prepare.
    /// </summary>
    private const string Rider = "Rider";
    private const string Fore = "Fore";
    private const string Hind = "Hind";
    private const string Flame = "Flame";
    private const string Rampage = "Rampage";

    /// <summary>Lifts the hero into the saddle and gives it the mount's parts and animations.</summary>
    public static void Seat(PlayerController hero, int mountId)
    {
        var figure = hero.playerSprite;
        if (mountId == MountId.Jetpack)
        {
            figure
                .Part("Pack", "Steeds/Jetpack", new(-0.85f, 1.3f), order: 0)
                .Part(Flame, "Steeds/Flame", new(-0.85f, 0.55f), order: -2);
            figure.Node.Find("Body/Cape")?.Hide();
        }
        else
            Saddle(hero, mountId == MountId.Bear ? "Steeds/Bear" : "Steeds/Horse");
        // Comes last, when the parts that the clips move are in place.
        figure.Animated(ClipsOf(mountId));
    }

    /// <summary>The gun is no part of the figure, so it has to be kept at the height of the rider.</summary>
    public static void CarryGun(PlayerController hero) =>
        hero.gun.Position = hero.Position.WithY(hero.playerSprite.torso.Position.Y - HeroBuilder.HipHeight);

    /// <summary>
    /// An id that is neither jetpack nor bear gets the horse's clips, just as Seat gives it the
    /// horse's picture. A new mount needs a case in both.
    /// </summary>
    private static ClipSet ClipsOf(int mountId) =>
        mountId switch
        {
            MountId.Jetpack => Flying(),
            MountId.Bear => Mauling(),
            _ => Riding(),
        };

    private static void Saddle(PlayerController hero, string steed)
    {
        var figure = hero.playerSprite;
        var seat = new Vector2(-0.15f, 1.5f);
        var body = figure.torso.Node.Parent!;
        // Listed before the steed is added, so that only the hero's own parts move to the saddle,
        // and copied, because giving a part a new parent changes the children being walked
        // through.
        var parts = body.Children.ToList();
        figure
            .Part("Steed", steed, order: -5)
            .Part(Fore, steed + "Leg", new(0.85f, 1.05f), order: -4)
            .Part(Hind, steed + "Leg", new(-1, 1.05f), order: -4)
            .Part("Far" + Fore, steed + "Leg", new(1.2f, 1.1f), order: -6)
            .Part("Far" + Hind, steed + "Leg", new(-0.6f, 1.1f), order: -6);
        // The extra node lets clips move the rider alone, as Collapse does, while keys on the body
        // tilt steed and rider together. Parts keep their local places and so rise with the seat:
        // one at (0, 1) ends up at (-0.15, 2.5) in the body.
        var rider = body.AddChild(Rider, seat);
        parts.ForEach(part => part.SetParent(rider, keepWorldTransform: false));
        rider.Find("LegBack")?.Hide();

        figure.Node.Find("Shadow")!.Destroy();
        figure.Node.With(Figure.Shadow(4));
    }

    private static ClipSet Riding() =>
        HeroBuilder.Clips.With(Gallop(ANIM_FIELD.Walk), Gallop(PlayerController.AttackRunState), Collapse());

    /// <summary>
    /// The rider's leg is held still. Fore and hind legs swing against each other, and the far pair
    /// against the near one. Each track ends on its first value, so the loop has no jump.
    /// </summary>
    private static Clip Gallop(string state) =>
        HeroBuilder
            .Clips.Find(state)!
            .Key("LegFront", Channel.Rotation, 0, 0)
            .Key(Figure.Body, Channel.Rotation, 3, -4, 3)
            .Key(Fore, Channel.Rotation, 38, -30, 38)
            .Key(Hind, Channel.Rotation, -38, 30, -38)
            .Key("Far" + Fore, Channel.Rotation, -25, 35, -25)
            .Key("Far" + Hind, Channel.Rotation, 25, -35, 25);

    /// <summary>The steed's legs give way, and the rider slides off over its neck.</summary>
    private static Clip Collapse() =>
        HeroBuilder
            .Clips.Find(ANIM_FIELD.die)!
            .Key(Figure.Body, Channel.Rotation, (0, 0), (0.1f, 8), (0.4f, -16), (0.52f, -10), (0.64f, -13), (1, -13))
            .Key(Figure.Body, Channel.Y, (0, 0), (0.1f, 0.3f), (0.4f, -0.75f), (0.52f, -0.6f), (0.64f, -0.75f))
            .Key(Fore, Channel.Rotation, (0, 0), (0.4f, 80))
            .Key("Far" + Fore, Channel.Rotation, (0, 0), (0.4f, 90))
            .Key(Hind, Channel.Rotation, (0, 0), (0.4f, -70))
            .Key("Far" + Hind, Channel.Rotation, (0, 0), (0.4f, -80))
            .Key(Rider, Channel.Rotation, (0, 0), (0.4f, -50))
            .Key(Rider, Channel.X, (0, 0), (0.4f, 0.5f));

    /// <summary>
    /// The poses join up: Prepare ends at 22 degrees, where Rampage and the finale begin. Key times
    /// are shares of the clip. The finale lasts 2.25 animator seconds, or 1.5 on the clock, so the
    /// bear is at its highest after 1.2 seconds and comes down as the slam strikes.
    /// </summary>
    private static ClipSet Mauling() =>
        Riding()
            .With(
                new Clip(ANIM_FIELD.Prepare, 0.25f).Key(Figure.Body, Channel.Rotation, 0, 22).Then(Rampage),
                new Clip(Rampage, 0.7f) { Loop = true }
                    .Key(Figure.Body, Channel.Rotation, 22, 8, 22)
                    .Key(Fore, Channel.Rotation, 120, 10, 120)
                    .Key("Far" + Fore, Channel.Rotation, 10, 120, 10),
                Finale(BearActiveSkill.SlamDelay)
                    .Key(Figure.Body, Channel.Rotation, (0, 22), (0.8f, 42), (1, 0))
                    .Key(Figure.Body, Channel.Y, (0, 0), (0.8f, 1.8f), (1, 0))
            );

    private static ClipSet Flying()
    {
        // Body heights that the clips hand on to each other: Prepare climbs from hover to high,
        // Rampage stays there, and the finale sinks back to hover. The climb takes 0.7 animator
        // seconds, about 0.47 on the clock, and so is over before the first missiles can leave.
        const float hover = 0.5f,
            high = 3;
        string[] aloft =
        [
            ANIM_FIELD.Idle,
            ANIM_FIELD.Walk,
            PlayerController.AttackIdleState,
            PlayerController.AttackRunState,
        ];
        return HeroBuilder
            .Clips.With(aloft.Select(state => Hovering(HeroBuilder.Clips.Find(state)!, hover)))
            .With(
                HeroBuilder
                    .Clips.Find(ANIM_FIELD.die)!
                    .After(Hovering(HeroBuilder.Clips.Find(ANIM_FIELD.Idle)!, hover))
                    .Key(Flame, Channel.ScaleY, (0, 1), (0.2f, 0), (1, 0)),
                new Clip(ANIM_FIELD.Prepare, 0.7f).Key(Figure.Body, Channel.Y, hover, high).Then(Rampage),
                Hovering(new Clip(Rampage, 0.6f) { Loop = true }, high),
                Finale(JetpackActiveSkill.LandingSeconds).Key(Figure.Body, Channel.Y, high, hover)
            );
    }

    /// <summary>
    /// Bobs 0.15 above the given height and returns to it, so that the clip can loop: 3, 3.15, 3.
    /// </summary>
    private static Clip Hovering(Clip clip, float height) =>
        clip.Key(Figure.Body, Channel.Y, height, height + 0.15f, height)
            .Key("LegFront", Channel.Rotation, -12, -20, -12)
            .Key("LegBack", Channel.Rotation, -24, -16, -24)
            .Key(Flame, Channel.ScaleY, 1, 1.4f, 0.9f, 1.3f, 1);

    /// <summary>The hero's animator runs one and a half times as fast as the clock.</summary>
    private static Clip Finale(float seconds) => new(ANIM_FIELD.Special, seconds * 1.5f);

    extension(MountConfig mount)
    {
        // Found by the mount's id, not its skill's: the bear's picture is "skill_3210002". Null if
        // there is no such picture.
        public Sprite? skill_preview => Art.Find($"skill_{mount.id}");
    }
}
