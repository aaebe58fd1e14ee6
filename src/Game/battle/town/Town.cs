namespace kwb;

/// <summary>The parts of the running battle that buildings and crews keep asking for.</summary>
public static class Town
{
    public static GameController Game => GameController.instance;
    public static IG_Battle_Bonus Bonus => Game.battle_bonus_modifier;

    public static PowerupMenu Menu => Game.powerupMenu;

    /// <summary>The nano shield over towers, crews and the hero.</summary>
    public static NanoHealth Shield => BuildingConfigs.ShareInstance.nano_health;

    /// <summary>A town mod pays for the next level of any building.</summary>
    public static bool IsNextBuildFree => TownModFreeBuildRune.Active && !TownModFreeBuildRune.Used;

    /// <summary>
    /// Brings the hero and all that stands up to date: called by whatever changes a number on which they were set up, such
    /// as research, talents, cards, and the levels of items.
    /// </summary>
    public static void Refresh()
    {
        // Even a ruin's research goes on working.
        Scene.FindAll<SkillPassiveSummon>(includeInactive: true).ForEach(passive => passive.Refresh());
        Battlefield.Hero.RefreshMaxHP();
        if (LevelManager.Current is not { } level)
            return;
        level.mainBuilding.Refresh();
        level.listBuilding.ForEach(building => building.Refresh());
    }

    public static void Play(SoundName sound) => AudioManager.Instance.PlaySound(sound);

    public static void PlayAt(SoundName sound, Vector2 place) => AudioManager.Instance.PlaySoundAt(sound, place);

    /// <summary>Takes a pooled effect and shows it on a unit, which it then follows.</summary>
    public static Node? ShowOn(Node unit, string poolTag, Vector2 offset = default, Vector2? scale = null)
    {
        if (ObjectPooler.SharedInstance.GetPooledObject(poolTag) is not { } effect)
            return null;
        effect.SetParent(unit, keepWorldTransform: false);
        effect.LocalPosition = offset;
        effect.LocalScale = scale ?? Vector2.One;
        effect.Show();
        return effect;
    }

    /// <summary>Shows or hides an effect of a unit's own, making it the first time it is needed.</summary>
    public static void SetEffect(ref Node? effect, bool shown, string template, Node unit, Vector2 offset, float scale)
    {
        if (shown && effect is null)
        {
            effect = Templates.Spawn(template, unit);
            effect.LocalPosition = offset;
            effect.LocalScale = new Vector2(scale);
        }
        effect?.SetActive(shown);
    }

    /// <summary>Makes a unit invincible for some seconds, inside an orb.</summary>
    public static void MakeLastStand(Health health, float seconds)
    {
        var orb = ShowOn(health.Node, TownEffects.LastStandOrbPool);
        var invincible = health.isInvincible;
        invincible.Flip();
        Alarm.After(
            seconds,
            () =>
            {
                orb?.Hide();
                invincible.UnFlip();
            },
            owner: health
        );
    }

    /// <summary>Heals a share of the maximum and shows the amount.</summary>
    public static void Regenerate(Health health, float share) =>
        Heal(health, (int)(health.maxHP * share), health.Position);

    /// <summary>Heals, and shows the whole part of the amount at a place.</summary>
    public static void Heal(Health health, float amount, Vector2 popupAt)
    {
        health.HealingHP(amount);
        DamagePopupFactory.ShowHealing(popupAt, MathF.Abs(amount), large: true);
    }

    /// <summary>Heals a share of the maximum, or the other share while the unit is at or below a mark under 1.</summary>
    public static void HealOnHit(Health health, float share, float lowMark, float shareWhenLow)
    {
        var isLow = lowMark < 1 && health.HP / health.maxHP <= lowMark;
        var amount = Maths.Floor(health.maxHP * (isLow ? shareWhenLow : share));
        health.HealingHP(amount);
        DamagePopupFactory.ShowHealing(health.Position, amount);
    }

    /// <summary>A pooled blast that hurts the enemies within its scale as it appears.</summary>
    public static void Explode(string poolTag, Vector2 position, float size, float damage, IAI? owner, int skillId)
    {
        PlayAt(SoundName.Rocket_Explode, position);
        HarmfulHelper.SpawnBlast(poolTag, position, size, damage, owner, skillId);
    }
}
