namespace kwb;

/// <summary>A boss's chest, which opens the skill roll. While it is off screen, a marker at the edge points to it.</summary>
public class SkillChest : Pickup
{
    private const float ArrowDistance = 2.2f;

    /// <summary>Canvas units from the marker's middle to the tip of its arrow.</summary>
    private const float Reach = 126;

    public Node indicator = null!,
        arrow = null!;

    /// <summary>The wave whose night left it.</summary>
    [Transient]
    public int wave;

    protected override void UsePickup(Node pickupper)
    {
        var game = GameController.instance;
        if (game.endGame)
            return;
        ChestDropController.Instance.Open(this);
        if (game.checkPanel || game.npcTutorialPanel.Node.IsActive)
        {
            game.QueuePanel(UIUtils.SharedInstance.GetPopup<SkillRollUI>());
            return;
        }
        game.checkPanel = true;
        UIUtils.SharedInstance.ShowPopup<SkillRollUI>();
    }

    protected override void OnLateFrame()
    {
        var camera = Camera.Main!;
        indicator.SetActive(!camera.Sees(Position));
        if (!indicator.ActiveSelf)
            return;
        indicator.Require<TownSign>().LieAt(Position, camera);
        var direction = indicator.Position.DirectionTo(Position);
        (arrow.LocalPosition, arrow.Rotation) = (direction * ArrowDistance, direction.Angle - 90);
    }

    [Template(ObjectPooler.TemplateFolder + nameof(SkillChest))]
    private static Node Build()
    {
        var bob = new Clip(ANIM_FIELD.Idle, 1) { Loop = true }.Key("", Channel.Y, 0, 0.5f, 0);
        var chest = new SkillChest
        {
            typePickUp = CrateType.ChestSkill,
            arrow = new Node("Arrow").With(
                Fx.Picture("Chests/Pointer", DrawLayer.Overlay).With(new Animator { Clips = new(bob) })
            ),
        };
        var icon = Fx.Picture("Pickups/ChestSkill", DrawLayer.Overlay)
            .With(new Animator { Clips = new(Motions.Pulse(ANIM_FIELD.Idle, seconds: 1)) });
        chest.indicator = new Node("Indicator").With(new TownSign { reach = Reach }).With(icon, chest.arrow).Hidden();
        var node = PickupTemplates
            .Build(chest, "ChestSkill", out var picture)
            .With(Fx.Glow(TownArt.Spark, 3), chest.indicator);
        // Many a boss falls behind the tower that he was about to bring down.
        picture.Layer = DrawLayer.Effects;
        // In a sort group the marker would be drawn among the trees.
        node.Require<SortGroup>().Enabled = false;
        return node;
    }
}
