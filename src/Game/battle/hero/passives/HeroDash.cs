/*
 * Builds the node that carries the dash under the hero, and hands out its button for the caller to
 * put on a canvas. The passive drives the after-image itself, while the blade and the shove are
 * shown by DamageOnShadowCloneDash on the signals that the passive raises. All of them are wired
 * here by shared objects and out arguments, so the order of creation matters.
 */
using static Duskmere.Engine.Channel;

namespace kwb.CharacterPassives;

/// <summary>The dash as the hero has it: its numbers, what it shows, and its button.</summary>
public static class HeroDash
{
    /// <summary>
    /// Seconds times both the dash and the blade, so the cutting ends with the run. ShadowSeconds
    /// likewise matches the after-image's life to its fade.
    /// </summary>
    private const float Seconds = 0.25f,
        ShadowSeconds = 0.7f;

    /// <summary>How far from the hero it cuts.</summary>
    private const float Reach = 3.5f;

    private static readonly Color Blue = Color.Hex(0x8fbcff);

    /// <summary>The skill, to go under the hero, and the button that it drives, to go on a canvas.</summary>
    public static Node Build(out Node button)
    {
        button = SkillButton
            .Build(out SkillButton face, "Hero/DashButton", Key.E)
            .With(Ui.Icon("Icons/ArrowDown", 120).On(Spot.Top, 0, 96).Bobbing().As(out var arrow).Hidden());
        // One object in two places: the passive refreshes it at each dash, and the after-image
        // wears it.
        var lifetime = new TimeToLive { lifetime = ShadowSeconds };
        var dash = new ShadowClonePassive
        {
            button = face,
            shadowCloneLifetime = lifetime,
            cooldown = 4,
            dashSpeedMulti = 3,
            dashDuration = Seconds,
        };
        // Its harm and knockbackObj are still null here; the chain below fills them through out
        // arguments.
        var blade = new DamageOnShadowCloneDash { damageMultiplier = 10 };
        return new Node("Dash")
            .With(dash)
            .With(blade)
            .With(new DashLesson { dash = dash, arrow = arrow })
            .With(
                Fx.Picture("Hero/AfterImage", DrawLayer.Standing, Blue)
                    .Set<SpriteRenderer>(static shadow => shadow.Additive = true)
                    .With(
                        new Animator { Clips = new(new Clip(ANIM_FIELD.Loop, ShadowSeconds).Key("", Alpha, 0.8f, 0)) }
                    )
                    .With(lifetime)
                    .As(out dash.shadowClone),
                new Node("Blade") { LocalScale = new Vector2(Reach) }
                    .With(new Harmful { isUseFixedUpdate = true, harmful_on_enable = true }, out blade.harm)
                    .With(new TimeToLive { lifetime = Seconds })
                    .With(Fx.Glow(Blue, 1))
                    .Hidden(),
                new Node("Shove")
                    .With(new Knockback { radiusTrigger = Reach, knockbackForce = 3 })
                    .With(new OneShot())
                    .With(Fx.Ring(Blue, Reach, 0.3f))
                    .As(out blade.knockbackObj)
                    .Hidden()
            );
    }
}
