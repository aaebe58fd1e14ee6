/*
 * Finishes a bare rune by giving it a node and, going by its type, the pictures, shooters or
 * prefabs that its fields need. GearRuneTemplates.Build calls Dress once the rune has its name and
 * its numbers, and both are used here. Looks that a rune shows itself become hidden children of
 * its node, while objects that it copies or spawns are only put in its fields. The glove explosion
 * and the two blade blasts do not pass through Dress: their attributes offer them as templates
 * under names that the runes declare.
 */
namespace kwb.Equipment;

/// <summary>The pictures, shooters and dropped objects that runes bring with them.</summary>
public static class RuneLooks
{
    private const float GroundRingRadius = 2.5f;
    private const float ExplosionRadius = 2.5f;
    private const float ShoveRadius = 4;
    private const float Chest = 1.6f;

    private static readonly Color Glow = Color.Hex(0xb6f54a);
    private static readonly Color Frost = Color.Hex(0x8fe3ff);
    private static readonly Color Gold = Color.Hex(0xffe066);
    private static readonly Color Fire = Color.Hex(0xff9f2e);
    private static readonly Color Healing = Color.Hex(0x7dff9a);

    /// <summary>Puts a rune on a node of its own, with whatever its kind shows or uses.</summary>
    public static Rune Dress(Rune rune)
    {
        var node = new Node(rune.runeName).With(rune);
        // The first matching type wins, so a case for a derived rune has to stand above the case
        // for its base. A rune without a case, such as GainRadiationRingBuff, gets only its node.
        switch (rune)
        {
            case StatUpOnKill fury:
                fury.effect = Hidden(Fx.Rising(Fire, "Fx/Flame", radius: 1, rate: 10).At(0, 0.6f));
                break;
            case RegenHPOnKill mending:
                mending.effect = Hidden(Fx.Rising(Healing, "Fx/Plus", radius: 1.1f, rate: 5).At(0, 1));
                break;
            case GainSpeedOnKill wind:
                wind.effect = Hidden(Fx.Rising(Frost, "Fx/Chevron", radius: 1, rate: 10).At(0, 0.5f));
                break;
            case GainShockwaveShieldOnKill thunder:
                thunder.effect = Hidden(Spinning("Gear/Charge", 2, DrawLayer.Effects).At(0, Chest));
                thunder.shockwaveShield = Hidden(Wave(Gold, 1));
                break;
            case GainRadiationRingOnDamage ring:
                ring.radiatorRingObject = Hidden(Wave(Glow, 1));
                break;
            case GainRadiationRingOnHeal ring:
                ring.radiatorRingObject = Hidden(Wave(Healing, 1));
                break;
            case GroundRingRune rings:
                // Matches the base class, so it serves the rings left by kills and by walking
                // alike. The ring is neither hidden nor attached, because NewRing copies it and
                // hides each copy.
                rings.radiantionRingPrefab = GroundRing();
                break;
            case GainShieldOnKill shield:
                // Add hands back the new component where With hands back the node. The field thus
                // gets the PreventDamage, whose node is the hidden bubble that the rune shows once
                // the shield is raised.
                shield.preventDamage = Hidden(AtRider.Bubble(Frost)).Add(new PreventDamage { duration = 0 });
                break;
            case InvicibleOnPlayer ward:
                ward.vfxInvicible = Hidden(AtRider.Bubble(Gold));
                break;
            case ReduceProjectileDamageOnPlayer guard:
                // Drawn at its full radius, because the rune only shows it and passes no size. It
                // has to hide itself when it is over, since the rune starts no new pulse while
                // this node is active.
                guard.effect = Hidden(Wave(Frost, ReduceProjectileDamageOnPlayer.PulseRadius).With(new OneShot()));
                break;
            case AuraSlow aura:
                // Left visible, as the slow works at every step. The radius comes from the rune,
                // so the picture marks the area that is slowed: a radius of 3 gives a scale of
                // 1.5.
                node.With(Spinning("Gear/FrostRing", aura.radius, DrawLayer.Decal, seconds: 14));
                break;
            case EquipActiveSkill aura:
                // Shine replaces only the damage, the size and the owner in its recipe, so this
                // interval reaches the projectile unchanged.
                aura.data.interval = 0.5f;
                // Disabled, or the first enemy that it touched would use it up like any shot.
                aura._projectile = node.AddChild(Halo(1).With(new DamageBurn { radiusTrigger = 1 }))
                    .Add(new RadiatorNecklaceExcellentSkill { Enabled = false });
                break;
            case TriggerKatana blade:
                blade._shooter = node.Add<Shooter>();
                break;
            case TriggerOnAttacks volleys:
                volleys._shooter = node.Add<Shooter>();
                break;
            case BlessingRune blessing:
                blessing.holyShieldPowerup = HolyShield.Powerup;
                break;
            case DropHPOnKillRune drops:
                drops.hpPrefab = Heart();
                break;
            case GrowthRune growth:
                growth.hpPrefab = Heart();
                break;
            case LastStandRune stand:
                // An object that the rune already has is kept, and then no spare child is built
                // either, since the right side runs only for an empty field.
                stand.knockbackObj ??= Hidden(Shove());
                break;
            case SecondWindRune wind:
                wind.knockbackObj ??= Hidden(Shove());
                wind.particleFX ??= node.AddChild(InPause(Fx.Debris(Healing, 3, 12, "Fx/Plus"))).Require<Particles>();
                // This effect is not hidden like the others, so it would otherwise play as soon as
                // its node is enabled.
                wind.particleFX.PlayOnEnable = false;
                break;
            case GuardianRune guardian:
                guardian.knockbackObj ??= Hidden(Shove());
                guardian.summonDeathFXObj ??= Hidden(InPause(Fx.Puff(Gold)));
                break;
            case ActivateGameObjOnLastAmmoRune lastRound:
                lastRound.harm ??= Hidden(AreaTemplates.HarmfulBlast(Fire)).Require<Harmful>();
                // The scale is what sets the reach of a harmful area. It is set outside the ??=,
                // so a harm that was there before gets the same reach.
                lastRound.harm.Node.LocalScale = new Vector2(ExplosionRadius);
                break;
            case AttachObjectRune embers:
                embers.prefab ??= CirclingEmber.Build();
                break;
            case SeismicWardRune wards:
                wards.seismicWardPrefab ??= QuakeWard.Build();
                break;
            case SpawnerRune kegs:
                kegs.spawnPrefab ??= PowderKeg.Build();
                break;
            case AttachDamageBoostToVisionRune sight:
                sight.damageBoostPrefab ??= Sight();
                break;
            case SpreadStatusRune spread:
                spread.burnSpreadPrefab ??= StatusBurst.Build(Fire, freezes: false);
                spread.freezeSpreadPrefab ??= StatusBurst.Build(Frost, freezes: true);
                break;
        }
        return rune;

        // Hides the look before attaching it, so that it is never active under the rune, and hands
        // back the child for the field or for further components.
        Node Hidden(Node look) => node.AddChild(look.Hidden());
    }

    /// <summary>
    /// Asks for the template in the pooler's own folder, under the name of the pickup's class, so
    /// renaming HPPickup changes the path too.
    /// </summary>
    private static Node Heart() => Templates.Get(ObjectPooler.TemplateFolder + nameof(HPPickup));

    /// <summary>
    /// The ring and the knockback share one radius, so what is seen is what is pushed.
    /// </summary>
    private static Node Shove() =>
        Wave(Gold, ShoveRadius)
            .With(new OneShot())
            .With(new Knockback { radiusTrigger = ShoveRadius, knockbackForce = 3 });

    /// <summary>For an effect that plays while its rune holds the battle.</summary>
    private static Node InPause(Node effect) => effect.Set<Particles>(particles => particles.RealTime = true);

    /// <summary>
    /// The collider reacts to enemies only, and its radius is also that of the picture, so the
    /// drawn circle shows where the boost applies.
    /// </summary>
    private static Node Sight() =>
        new Node("Sight")
            .With(new CircleCollider { Radius = PlayerController.BaseAttackRange, Mask = Layers.Enemy })
            .With(new DamageBoostInRange())
            .With(Spinning("Gear/Sight", PlayerController.BaseAttackRange, DrawLayer.Decal, seconds: 40));

    /// <summary>
    /// Pass a radius of 1 if the rune hands the real one to Pulse, as GainRadiationRingOnDamage
    /// does, and the full radius if the wave is merely shown, as for
    /// ReduceProjectileDamageOnPlayer.
    /// </summary>
    private static Node Wave(Color color, float radius) =>
        new Node("Wave").With(Fx.Ring(color, radius, 0.45f), Fx.Flash(color.WithAlpha(0.5f), radius, 0.3f));

    /// <summary>
    /// A radius of 2.5 scales the picture by 1.25, and a radius of 1 by 0.5.
    /// </summary>
    private static Node Halo(float radius) => new Node("Halo").With(Spinning("Gear/GlowRing", radius, DrawLayer.Decal));

    /// <summary>The pictures are drawn at a radius of two units.</summary>
    private static Node Spinning(string sprite, float radius, DrawLayer layer, float seconds = 5) =>
        Fx.Picture(sprite, layer, scale: radius / 2)
            .With(new Animator { Clips = new(Motions.Spin(ANIM_FIELD.Loop, "", seconds) with { Loop = true }) });

    /// <summary>
    /// The picture and the burning area start from the same radius, and Lay scales the node that
    /// holds both. Lay also sets the life time and the damage before each showing, so the life time
    /// given here does not decide how long a laid ring lasts.
    /// </summary>
    private static MolotovBurn GroundRing() =>
        Halo(GroundRingRadius)
            .With(new TimeToLive { lifetime = 1 })
            .Add(new MolotovBurn { radiusTrigger = GroundRingRadius, _color = Glow });

    /// <summary>The root is shown at half size; a harmful area goes by its own scale alone.</summary>
    [Template(ExplosionOnKill.GloveExplosion)]
    private static Node GloveExplosion() =>
        new Node(ExplosionOnKill.GloveExplosion)
            .With(new OneShot())
            .With(
                Fx.Burst(Fire, ExplosionRadius / ExplosionOnKill.Scale),
                new Node("Area") { LocalScale = new Vector2(ExplosionRadius) }.With(
                    new Harmful { harmful_on_enable = true }
                )
            );

    /// <summary>
    /// The name comes from TriggerKatana, so the rune and this template cannot drift apart; the
    /// weapons folder is added only for the template's path.
    /// </summary>
    [Template(ResourcesFolderPath.FOLDER_WEAPONS + TriggerKatana.Blast)]
    private static Node KiBlast() => ShotBuilder.Build(TriggerKatana.Blast, "Gear/BladeWave").Lifted(0.5f).Node;

    /// <summary>
    /// Differs from the plain blast in its name and its picture alone.
    /// </summary>
    [Template(ResourcesFolderPath.FOLDER_WEAPONS + TriggerKatana.EvolvedBlast)]
    private static Node EvolvedKiBlast() =>
        ShotBuilder.Build(TriggerKatana.EvolvedBlast, "Gear/CrimsonWave").Lifted(0.5f).Node;
}
