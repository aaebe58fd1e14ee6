/*
 * Assembles the hero as one tree of nodes and returns his controller, while the on-screen controls
 * come back separately because they belong to the screen. Build first attaches the components that
 * hold his state, then runs the helpers for look, body, gun and effects, and last wires the skill
 * buttons. Each helper writes what it makes into the controller's fields, and later helpers read
 * those fields, so their order matters. Clips supplies the animation states that the look plays.
 */
using static Duskmere.Engine.Channel;

namespace kwb;

/// <summary>Puts the hero together: its body and look, its gun, its resources, its effects and its controls.</summary>
public static class HeroBuilder
{
    public const float HipHeight = 0.56f;

    /// <summary>World units within which whoever stands before him is drawn behind him. No building is as shallow.</summary>
    private const float Foremost = 2.5f;

    /// <summary>
    /// The fall chains into Rise and Rise into Spirit, so starting the death clip leads through all
    /// three. The body reappears at an alpha of 0.65 in Rise, and Spirit starts from the same
    /// value, which avoids a jump between them.
    /// </summary>
    private const string Rise = "Rise";
    private const string Spirit = "Spirit";

    /// <summary>The radius within which pickups are collected, at a loot range of 1.</summary>
    private const float LootRadius = 2.4f;

    private static readonly Color Gold = Color.Hex(0xffe066),
        RimColor = Color.Hex(0xfff6d0);

    /// <summary>The hero's states. The attack states must keep their events, which end the attack.</summary>
    public static ClipSet Clips =>
        new(
            Motions.Idle(ANIM_FIELD.Idle, 1.9f).Key("Cape", Rotation, 0, -7, 0),
            Running(ANIM_FIELD.Walk, 0.62f),
            (Motions.Recoil(PlayerController.AttackIdleState, 0.45f) with { Loop = true })
                .Key(Figure.Body, X, (0.3f, 0), (0.45f, -0.14f), (1, 0))
                .Key("Cape", Rotation, (0.3f, 0), (0.5f, -22), (1, 0))
                .Event(0, nameof(Gun.CastAnimAtak)),
            Running(PlayerController.AttackRunState, 0.45f).Event(0, nameof(Gun.CastAnimAtakRun)),
            Motions.Fall(ANIM_FIELD.die, 1.2f).Then(Rise),
            new Clip(Rise, 0.6f)
                .Key(Figure.Body, Alpha, 0, 0.65f)
                .Key(Figure.Body, Flash, 0.65f, 0.65f)
                .Key(Figure.Body, Y, -0.4f, 0.4f)
                .Key("Shadow", Alpha, 0, 1)
                .Then(Spirit),
            Motions
                .Hover(Spirit, 2, 0.4f)
                .Key(Figure.Body, Alpha, 0.65f, 0.85f, 0.65f)
                .Key(Figure.Body, Flash, 0.65f, 0.65f)
                .Key("Cape", Rotation, -10, -30, -10),
            Motions.Cast(ANIM_FIELD.Prepare),
            Motions.Spin(ANIM_FIELD.Special, Figure.Body, 0.5f)
        );

    /// <param name="controls">The stick and the ultimate's button, which belong to the screen and not under the hero.</param>
    public static PlayerController Build(out Node controls)
    {
        // The controller is added before the other components because Health names it as its owner
        // and the out arguments below write into its fields.
        var node = new Node("Hero") { Tag = GAME_TAGE.Player }.With(new SortGroup { Forward = Foremost });
        var hero = node.Add<PlayerController>();
        // Each out argument stores the new component in the controller as it is attached. The
        // helpers below rely on this: AddLook wires the hurt signal of playerHealth, and AddBody
        // hands the same object to the collider and the health bar.
        node.With(
                new Health
                {
                    ai_owner = hero,
                    forBuilding = false,
                    hurtSound = SoundName.Player_Get_Hit,
                    deadSound = SoundName.Player_Die,
                },
                out hero.playerHealth
            )
            .With(new PlayerXP(), out hero.playerXP)
            .With(new PlayerGold(), out hero.playerGold)
            .With(new PlayerWood(), out hero.playerWood)
            .With(new NavObstacle { Radius = 0.4f, Moves = true }, out hero._navMeshObstacle);
        // AddLook has to run before AddBody, which requires the PlayerFlasher that AddLook
        // attaches to the hero's node.
        AddLook(hero);
        AddBody(hero);
        AddGun(hero);
        AddEffects(hero);
        node.With(UltimateTemplates.Controller(out var ultimateButton));
        node.With(HeroDash.Build(out var dashButton));
        // The mount's button is built straight into the controller's skill_button field, and the
        // mount also gets the dash button, whose usual place is the same as its own.
        var mount = node.AddChild("Mount").Add<MountController>();
        var mountButton = SkillButton.Build(out mount.skill_button, $"skill_{MountId.Horse}", Key.Q);
        mount.buttonAbove = dashButton;
        // Both buttons are given the spot -86, 410, and for a wide window the dash button has a
        // second one at -322, 166. That is 236 across and 244 down from the mount's, more than a
        // button's size of 176, so there they do not overlap.
        controls = Controls(
            hero,
            ultimateButton,
            mountButton.At(Spot.BottomRight, -86, 410),
            dashButton.At(Spot.BottomRight, -86, 410).InWideWindow(Spot.BottomRight, -322, 166)
        );
        return hero;
    }

    /// <summary>
    /// The cycle shared by walking and by attacking on the run, told apart by name and length: 0.62
    /// seconds for the walk, 0.45 for the attack. The body leans from -8 to -3 and back once per
    /// cycle while the cape swings twice.
    /// </summary>
    private static Clip Running(string name, float seconds) =>
        Motions
            .Walk(name, seconds)
            .Key(Figure.Body, Rotation, -8, -3, -8)
            .Key("Cape", Rotation, -30, -48, -30, -48, -30);

    private static void AddLook(PlayerController hero)
    {
        // The orders stack the parts from back to front: cape at -3, back leg at -2, front leg at
        // -1. The rim added further down uses -100 to stay beneath them. Clips addresses the cape
        // by the name given here, so a rename must be made in both places.
        var figure = Figure
            .Of("Hero/Body", shadow: 1.35f)
            .Part("Cape", "Hero/Cape", new(-0.3f, 1.8f), order: -3)
            .Part("LegBack", "Hero/Leg", new(0.25f, 0.72f), order: -2)
            .Part("LegFront", "Hero/Leg", new(-0.3f, 0.72f), order: -1)
            .Part("Head", "Hero/Head", new(0, 1.75f))
            .Animated(Clips);
        figure.torso.Node.At(0, HipHeight);
        // The event names that Clips places at time 0 of the two attack states arrive at the hero
        // through this connection. Without it the attack clips would play but the hero would hear
        // nothing from them.
        figure.animator.Event.Wire(hero.OnClipEvent);
        (hero.playerSprite, hero.playerAnimator) = (figure, figure.animator);

        // In the thick of a night he is found by it, whatever colours lie about him.
        figure.torso.Node.Parent!.AddChild("Rim").Add(new Rim { Flash = RimColor, Order = -100 });

        // The figure is in parts, so its after-images are taken from a whole picture that is itself never drawn.
        var trail = figure.Node.AddChild("Trail");
        var outline = trail.Add(new SpriteRenderer { Sprite = Art.Get("Hero/AfterImage"), Enabled = false });
        trail.Add(SpriteTrail.Behind(outline));

        // The flasher is handed to Wire as the target, so the static callback needs no captured
        // variable.
        var flasher = figure.Node.Add<FlashSprite>();
        hero.playerHealth.onHurt.Wire(flasher, static (target, _) => target.Flash(Color.Hex(0xff4d5e)));
        hero.Node.With(new PlayerFlasher { flasher = flasher }).With(figure.Node, Fx.Lamp(7));
    }

    private static void AddBody(PlayerController hero)
    {
        // The box is kept in a local because the PlayerCollider below needs a reference to this
        // very collider.
        var box = hero.Node.Add(
            new BoxCollider
            {
                Size = new(1.3f, 2.2f),
                Offset = new(0, 0.9f),
                Layer = Layers.Player,
            }
        );
        hero.Node.Add(Layers.Stand());
        // The puff is attached in advance, with PlayOnEnable off so that it does not go off when
        // the hero appears. The PlayerCollider receives it as its death particles.
        var farewell = hero.Node.AddChild(Fx.Puff(Color.Hex(0xd9deea), 1.8f, 12).At(0, 1)).Require<Particles>();
        farewell.PlayOnEnable = false;
        // Collects the pieces built so far, and creates the health bar on the way. The bar reads
        // playerHealth, which is why that must be set already.
        hero.playerCollider = hero.Node.Add(
            new PlayerCollider
            {
                flasher = hero.Node.Require<PlayerFlasher>().flasher,
                playerController = hero,
                health = hero.playerHealth,
                colliderBox2D = box,
                deathParticles = farewell,
                hpbar = hero.Node.AddChild(UnitBars.Ally(hero.playerHealth, height: -0.8f, selfHiding: false)),
            }
        );
        // The circle sits on a child node so that it carries its own tag and mask, apart from the
        // body's box. Its mask names the enemy layer alone.
        hero.Vision = hero
            .Node.AddChild(new Node("Vision") { Tag = GAME_TAGE.PlayerVision })
            .With(
                new CircleCollider
                {
                    Radius = PlayerController.BaseAttackRange,
                    Layer = Layers.Default,
                    Mask = Layers.Enemy,
                }
            );
        // A separate node again, so the reach for loot can change without altering the body's box
        // or the vision circle.
        hero.pickupRange = hero
            .Node.AddChild(new Node("LootRange") { Tag = GAME_TAGE.Pickupper })
            .With(
                new CircleCollider
                {
                    Radius = LootRadius,
                    Layer = Layers.Loot,
                    Mask = Layers.Pickup,
                }
            );
    }

    private static void AddGun(PlayerController hero)
    {
        // The gun has to exist before the Ammo, which keeps a reference to it.
        hero.gun = hero.Node.AddChild("Gun").Add(new Gun { checkRestoreBows = true });
        hero.ammo = hero.Node.Add(new Ammo { gun = hero.gun });
        // The controller keeps the bar itself, while the bar's node goes under the hero and starts
        // hidden.
        hero.ammoReloadBar = UnitBars.Plain(height: -1.3f);
        hero.Node.AddChild(hero.ammoReloadBar.Node).Hide();
    }

    private static void AddEffects(PlayerController hero)
    {
        // The effects here that pass through Hidden are attached once, out of sight, and kept in a
        // field. Showing one later is then a matter of its visibility, with no node to build in
        // battle.
        hero.shield = Hidden(Bubble(Color.Hex(0x8fe3ff)));
        hero.invicibleVFX = Hidden(Bubble(Gold));
        hero.slowVfx = Hidden(Fx.Picture("Hero/Snare", DrawLayer.Shots));
        hero.levelUpVfx = Hidden(
            new Node("LevelUp").With(Fx.Ring(Gold, 4), Fx.Rising(Gold, "Fx/Star", radius: 1.4f, rate: 14))
        );
        hero.vfxMushroom = Hidden(Fx.Rising(Color.Hex(0x8fd0ff), radius: 1.6f, rate: 16).At(0, 1));
        hero.go_power_up = Hidden(Pulsing(Fx.Picture("Hero/PowerUp", DrawLayer.Overlay).At(1.4f, 3.4f)));
        hero.tutorialBox = Hidden(Pulsing(Fx.Picture("Hero/Hint", DrawLayer.Overlay).At(0, 3.9f)));
        hero.playerIndicator = Hidden(
            new Node("Pointer").With(Pulsing(Fx.Picture("Hero/Pointer", DrawLayer.Overlay).At(0, 2.2f)))
        );
        // Over every number and effect, so that one glance finds him in the thick of a night.
        hero.Node.AddChild("Marker")
            .With(
                new NightLight
                {
                    Sprite = Art.Get("Hero/Marker"),
                    Layer = DrawLayer.Overlay,
                    Order = 50,
                }
            )
            .With(new AtRider { height = 3 });
        // Drawn with the same BaseAttackRange as the vision circle, so the two agree as built; a
        // change of one radius alone would make this picture misleading.
        hero.debugRanger = Hidden(Fx.Zone(Color.White, PlayerController.BaseAttackRange));
        hero.Node.AddChild("Dust")
            .With(new FootDust { hero = hero })
            .With(
                new Particles
                {
                    Sprite = Art.Get("Fx/Puff"),
                    Color = Color.Hex(0xf3e9d2, 0.55f),
                    Layer = DrawLayer.Decal,
                    Lifetime = 0.4f,
                    Speed = 1,
                    Radius = 0.3f,
                    StartSize = 0.8f,
                    EndSize = 0.2f,
                    LeftBehind = true,
                }
            );

        // Hides the effect before attaching it, so it is not visible under the hero even briefly,
        // and returns the node for the field.
        Node Hidden(Node effect) => hero.Node.AddChild(effect.Hidden());
    }

    private static Node Bubble(Color color) => Pulsing(AtRider.Bubble(color));

    /// <summary>
    /// Adds an animator with the pulse as its one clip and returns the same node, so that calls can
    /// be nested around a picture.
    /// </summary>
    private static Node Pulsing(Node node) =>
        node.With(new Animator { Clips = new(Motions.Pulse(ANIM_FIELD.Loop)), RealTime = true });

    /// <summary>The stick lies under every screen, so it gets whatever press they leave.</summary>
    private static Node Controls(PlayerController hero, params ReadOnlySpan<Node> skillButtons)
    {
        foreach (var button in skillButtons)
            button.With(new HudPiece());
        // The stick and the buttons need canvases of their own: the stick's lies one order lower,
        // so a press on a button goes to the button and not to the stick or the ground tap.
        return new Node("Controls").With(
            Canvas
                .Create("Steering", CanvasOrder.Battle - 1)
                .Node.With(Ui.Joystick(out hero._joystick).With(new GroundTap())),
            Canvas.Create("Ultimate", CanvasOrder.Battle).Node.With(Ui.WindowLayer(skillButtons))
        );
    }
}
