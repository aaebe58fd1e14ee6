/*
 * Builds the node trees of skill summons: the summon component, its shot prefabs and the effect
 * nodes it shows and hides. All pairs skill ids with builders, taking the kinds' own from
 * BuildingKind.All and the rest from Others, and turns the ids into template paths. The tower
 * builders share OnTower, which makes a root, a foot and a deck; the healing field, the bomb and
 * the ice shard make a plain root instead. Builders wire up references that summons such as
 * ArrowTowerSkillSummon read without a null check, so a field left out here fails only once the
 * summon runs.
 */
namespace kwb;

/// <summary>The summons of the town's skills, and the shots that only they fire.</summary>
public static class TownSkills
{
    /// <summary>
    /// Reaches a summon only through OnTower, as numberPoolerDefault, so HealingField, Bomb and
    /// IceShard keep their class's own default.
    /// </summary>
    private const int ShotsPooled = 12;

    /// <summary>Of skills that are no kind's own.</summary>
    private static readonly (int SkillId, Func<Node> Build)[] Others =
    [
        (BuildingSkillId.AcidSpit, AcidSpit),
        (BuildingSkillId.EmpWave, EmpWave),
        (BuildingSkillId.PowerSurge, PowerSurge),
        Passive(BuildingSkillId.House, SkillPassiveSummon.WoodPerWave),
        Passive(BuildingSkillId.ResearchDamage, SkillPassiveSummon.Damage),
        Passive(BuildingSkillId.ResearchHealth, SkillPassiveSummon.MaxHP),
        Passive(BuildingSkillId.ResearchRange, SkillPassiveSummon.Range),
        Passive(BuildingSkillId.ResearchWood, SkillPassiveSummon.WoodShare),
        Passive(BuildingSkillId.ResearchReload, SkillPassiveSummon.ReloadRate),
        (
            BuildingSkillId.ResearchRegeneration,
            () =>
                SummonBuilder
                    .Passive(BuildingSkillId.ResearchRegeneration, SkillPassiveSummon.Regeneration)
                    .With(new RegenHPOvertime())
        ),
    ];

    /// <summary>
    /// Kinds without a summon are dropped first, which is what makes the null-forgiving Summon in
    /// the next step hold. A skill listed both as a kind and in Others would yield the same path
    /// twice.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        BuildingKind
            .All.Where(kind => kind.Summon is not null)
            .Select(kind => (kind.Skill, kind.Summon!))
            .Concat(Others)
            .Select(summon => (SummonBuilder.PathOf(summon.Item1), summon.Item2));

    /// <summary>
    /// Builds nothing yet: the node is made when the returned delegate runs, so filling Others
    /// costs only the delegates.
    /// </summary>
    private static (int, Func<Node>) Passive(int skillId, int effectId) =>
        (skillId, () => SummonBuilder.Passive(skillId, effectId));

    /// <summary>A tower's summon, with the child that rides on the deck.</summary>
    private static Node OnTower(SkillAttackingSummon summon, out Node deck)
    {
        (summon.use_circle_finder, summon.numberPoolerDefault) = (true, ShotsPooled);
        // The root is named after the summon's runtime type, so Archers gives
        // "ArrowTowerSkillSummon", while Mortar, which has no class of its own, gives
        // "SkillAttackingSummon".
        var node = new Node(summon.GetType().Name).With(summon);

        // Sorted just in front of the tower's foot, not up where the deck is drawn.
        var foot = node.AddChild("Foot", new Vector2(0, -TowerBuilder.FootDepth - 0.01f)).With(new SortGroup());
        // Starts at the height of level 1. BuildingTower.Arm later finds this TowerDeck and raises
        // it to the current level, so whatever must rise with the tower has to hang from the deck,
        // and whatever stays on the ground from the root.
        deck = foot.AddChild("Deck", TowerBuilder.DeckOf(1)).With(new TowerDeck());
        return node;
    }

    public static Node Archers()
    {
        var summon = new ArrowTowerSkillSummon
        {
            soundName = SoundName.Cross_Bow,
            projectilePrefab = ShotBuilder.Build("TowerArrow", "Town/Shot/Arrow").Arcing().Node,
        };
        var node = OnTower(summon, out var deck);
        (summon.anim1, summon.anim2) = (Archer(-1), Archer(1));
        // The arrow's start is read from here only when the draw ends, and its direction is the
        // target's position less this one.
        summon.originTransform = deck.AddChild("Origin", new Vector2(0, 0.8f));

        return node;

        // The side is both the facing and the sign of the offset: -1 stands at x -0.62, 1 at 0.62.
        // It uses the deck, so it can be called only after OnTower has set that. The archer on
        // side 1 becomes anim2, who shoots first.
        Figure Archer(float side)
        {
            var archer = TowerBuilder.Archer();
            archer.Face(side);
            deck.With(archer.Node.At(0.62f * side, 0));
            return archer;
        }
    }

    public static Node Rockets()
    {
        var summon = new RocketSkillAttackSummon
        {
            soundName = SoundName.Rocket,
            isTargetClosestEnemy = true,
            projectilePrefab = Rocket<ExplosiveProjectile>("TowerRocket", 1).Node,
        };
        var node = OnTower(summon, out var deck);
        // The shooter holds a second prefab beside the summon's own rocket, of another projectile
        // class and with a picture 1.7 times as large.
        summon.shooter = deck.AddChild("Muzzle", Vector2.UnitY)
            .Add(new RocketShooter { prefab_projectitle = Rocket<SharkRocketProjectile>("TowerMegaRocket", 1.7f) });
        return node;

        // Both rockets come from here, so they share one picture and one blast pool. The scale
        // multiplies the size of the picture and not the node's scale, so it does not spread to
        // child nodes.
        static T Rocket<T>(string name, float scale)
            where T : ExplosiveProjectile, new()
        {
            var rocket = ShotBuilder.Build<T>(name, "Town/Shot/Rocket");
            rocket.explosionOPTag = TownEffects.RocketBlastPool;
            rocket.objectImage!.Size *= scale;
            return rocket;
        }
    }

    public static Node Mortar()
    {
        // The shell's own node is the place where its explosion spawns, so the shell must exist
        // before these fields can be set, and the tuple cannot move into an initializer.
        var shell = ShotBuilder.Build<NuclearProjectile>("TowerShell", "Town/Shot/Shell", 0.5f);
        (shell.explosionOPTag, shell.missileTargetTag, shell.posSpawnExplosive) = (
            TownEffects.ShellBlastPool,
            TownEffects.ShellTargetPool,
            shell.Node
        );
        // The plain base class is enough here, as the Shooter on the muzzle is what sets this
        // tower apart.
        var summon = new SkillAttackingSummon
        {
            soundName = SoundName.Super_Mega_Rocket,
            projectilePrefab = shell.Node,
        };
        var node = OnTower(summon, out var deck);
        summon.shooter = deck.AddChild("Muzzle", Vector2.UnitY).Add(new Shooter());
        return node;
    }

    public static Node AcidPool()
    {
        // The zone is scaled to half its radius.
        var puddle = TownEffects.Puddle(TownArt.Acid);
        // Makes up for that half: for an area of 3 the summon scales the zone to 1.5, and 2 times
        // 1.5 draws the puddle at 3 again.
        puddle.LocalScale = new Vector2(2);
        // It lies there for good, and would outshine a dark night's enemies. The bubbles still glow.
        puddle.GetInChildren<SpriteRenderer>()!.Alpha = 0.55f;
        // Hidden until the summon's Init, which sets owner, scale and damage and then shows it.
        var summon = new AcidTowerSkillSummon
        {
            molotovBurn = new Node("Acid").Hidden().With(puddle).Add(new MolotovBurn { radiusTrigger = 2 }),
        };
        // Hung from the root and not the deck, so the pool stays on the ground when a higher level
        // raises the deck.
        return OnTower(summon, out _).With(summon.molotovBurn.Node);
    }

    /// <summary>
    /// A perk that BuildingTower lists in PerkSkills, so UpgradeTowerData upgrades it apart from
    /// the main summon and leaves it the range set here.
    /// </summary>
    private static Node AcidSpit()
    {
        var summon = new JuggernautAttackSkill
        {
            soundName = SoundName.Plasma_Device,
            attackRange = 13,
            isTargetClosestEnemy = true,
            projectilePrefab = ShotBuilder.Build("TowerAcid", "Town/Shot/Acid").Lifted().Trailing(TownArt.Acid).Node,
        };
        var node = OnTower(summon, out _);
        // The spout hangs from the root, so its height does not change with the tower's level.
        summon.shooter = node.AddChild("Spout").Add(new Shooter());
        return node;
    }

    public static Node Lightning()
    {
        var summon = new LightningAttackSummon { soundName = SoundName.Lightning_Nimbus };
        var node = OnTower(summon, out var deck);
        // One node serves twice: the bolt starts from it and its particles are the spark.
        summon.firePoint = deck.AddChild(Fx.Spark(TownArt.Spark).At(0, 2.8f));
        summon.particle = summon.firePoint.Require<Particles>();
        // The summon plays the spark in Attack, once a target is found. Left on, it would also go
        // off whenever the node is enabled.
        summon.particle.PlayOnEnable = false;
        return node;
    }

    public static Node Spikes()
    {
        var summon = new SpikeAttackSummon
        {
            vfx_taunt = TownArt.Area("Range", Color.Hex(0xff8f7a, 0.6f)).Hidden(),
            spikes = TownEffects.Spikes(SpikeAttackSummon.SpikesReach).Hidden(),
        };
        // Both effects hang from the root, so they lie around the foot at every level.
        return OnTower(summon, out _).With(summon.vfx_taunt, summon.spikes);
    }

    public static Node Shield()
    {
        var summon = new NanoShieldSkill
        {
            soundName = SoundName.Nano_Shield_Field,
            soundOff = SoundName.Nano_Shield_Break,
            vfx = Fx.Ring(TownArt.Shield, 1, 0.7f).Hidden(),
        };
        return OnTower(summon, out _).With(summon.vfx);
    }

    private static Node EmpWave()
    {
        // The summon tweens this node's scale and takes it as the radius of its enemy search: at
        // scale 3 it strikes within 3. Picture and reach agree only while the parents are
        // unscaled.
        var summon = new EmpTowerSkill
        {
            soundName = SoundName.Plasma_Device,
            go_efect = TownArt.Area("Wave", TownArt.Shield.WithAlpha(0.7f)).Hidden(),
        };
        return OnTower(summon, out _).With(summon.go_efect);
    }

    public static Node DeathRay()
    {
        var summon = new DeathRayAttackSummon { soundName = SoundName.Death_Ray };
        // The ray starts at the eye, which rises with the deck, but sweeps away from the root,
        // which stays at the tower's foot.
        var node = OnTower(summon, out var deck);
        (summon.deathRayStartPoint, summon.deathRayCalculatePoint) = (deck.AddChild("Eye", new Vector2(0, 2)), node);
        return node;
    }

    private static Node PowerSurge()
    {
        // Ring and flash share one parent, so showing or hiding go_vfx covers both.
        var summon = new PowerSurgeSkill
        {
            soundName = SoundName.Lightning_Nimbus,
            go_vfx = new Node("Surge")
                .With(Fx.Ring(TownArt.Spark, 1), Fx.Flash(TownArt.Spark.WithAlpha(0.4f)))
                .Hidden(),
        };
        return OnTower(summon, out _).With(summon.go_vfx);
    }

    public static Node Plasma()
    {
        // The summon's buildingTower is not set here, since a template belongs to no tower;
        // BuildingTower.GenerateSkill fills it in.
        var summon = new PlasmaAttackSkillSummon { soundOff = SoundName.Plasma_Ray };
        var node = OnTower(summon, out var deck);
        var crystal = deck.AddChild("Crystal", new Vector2(0, 2.4f));
        summon.flash_eff = crystal.AddChild(TownArt.Area("Glow", Color.White, DrawLayer.Effects).Hidden());
        summon.flash_eff.LocalScale = new Vector2(2.5f);
        (summon.first_weapon, summon.second_weapon) = (Beam("Frost"), Beam("Plasma"));
        return node;

        // The name only picks the picture, so "Frost" loads Town/FrostRay. Both beams hang from
        // the crystal and thus share its height.
        PlasmaWeapon Beam(string ray)
        {
            var weapon = crystal.AddChild("Beam").Add(new PlasmaWeapon());
            weapon.plasma_lineRenderer = weapon
                .Node.AddChild("Line")
                .Hidden()
                .Add(
                    new LineRenderer
                    {
                        Sprite = Art.Get($"Town/{ray}Ray"),
                        Tiled = true,
                        ScrollSpeed = 5,
                    }
                );
            weapon.go_eff = weapon.Node.AddChild(Fx.Rising(Color.White, rate: 24).Hidden()).Require<Particles>();
            return weapon;
        }
    }

    public static Node HealingField()
    {
        // The same node is the child that is drawn and the go_effect the summon holds, so it is
        // made before the summon.
        var field = TownEffects.Aura(TownArt.Healing, "Fx/Plus");
        return new Node("Healing")
            .With(field)
            .With(
                new HealingDroneSkillSummon
                {
                    go_effect = field,
                    listTargetType = [AI_TYPE.Player, AI_TYPE.Crew, AI_TYPE.Tower, AI_TYPE.Dojo],
                }
            );
    }

    public static Node Bomb()
    {
        var streak = new Node("Streak").At(0, 1).With(new Trail { Color = TownArt.Spark, Width = 1.2f }).Hidden();
        return new Node("Bomb").With(streak).With(new ExplosiveBotAttackSkill { streak = streak });
    }

    public static Node IceShard()
    {
        var shard = TownArt.Picture("Shot/Shard", DrawLayer.Shots).Hidden();
        return new Node("Frost")
            .With(shard)
            .With(
                new IceshatterAttackSkillSummon { fake_projectile = shard, soundOff = SoundName.Iceshater_Explosion }
            );
    }
}
