/*
 * Build lays blast events over the look's own death clip and hangs one hidden burst per event on
 * the figure. As the clip plays, OnClipEvent answers each event by showing the next burst with a
 * sound and a shake, and the clip's end hides the node. Enabling the node again starts the count
 * over, so one body can serve several deaths.
 */
namespace kwb;

/// <summary>The end of a boss: what he leaves staggers under one blast after another, and goes up in the last.</summary>
public sealed class BossDeath : Component
{
    private const string Blast = "Blast",
        LastBlast = "LastBlast";

    private static readonly Color Fire = Color.Hex(0xff6a3c),
        Gloom = Color.Hex(0xc9a6f5);

    /// <summary>
    /// Fractions of the clip, in rising order with shrinking gaps: over 2.6 seconds, 0.04 comes at
    /// about 0.1 s and 0.58 at about 1.5 s.
    /// </summary>
    private static readonly float[] BlastsAt = [0.04f, 0.22f, 0.37f, 0.49f, 0.58f];

    /// <summary>Hidden until their turn; the last is the largest.</summary>
    public List<Node> blasts = [];

    private int next;

    public static Node Build(EnemyLook look)
    {
        var height = look.Body.Height * look.DrawnSize;
        var figure = EnemyBuilder.FigureOf(look).Animated(Blown(look.Body.Death(height)));
        var node = new Node(look.Asset + AIPooling.DeathSuffix) { LocalScale = new Vector2(look.DrawnSize) };
        var death = node.With(figure.Node).Add<BossDeath>();
        var middle = 0.5f * height;
        // Steps of 144 degrees give 0, 144, 288, 72 and 216, the points of a star, so blasts that
        // follow each other burst far apart.
        for (var i = 0; i < BlastsAt.Length; i++)
            AddBlast(Fx.Burst(i % 2 == 0 ? Fire : Gloom, 2), 2 * Maths.Direction(144 * i));
        AddBlast(Fx.Burst(Fire, 7).With(Fx.Ring(Color.White, 13, 0.7f), Fx.Debris(Gloom, 6, 20)), Vector2.Zero);
        figure.animator.Event.Wire(death.OnClipEvent);
        figure.animator.Ended.Wire(node.Hide);
        return node;

        void AddBlast(Node blast, Vector2 offset) =>
            death.blasts.Add(figure.Node.AddChild(blast.At(offset.X, middle + offset.Y).Hidden()));
    }

    public void OnClipEvent(string name)
    {
        // Keeps the index inside the list if the clip sends more events than there are blasts.
        if (next == blasts.Count)
            return;
        blasts[next++].Show();
        var isLast = name == LastBlast;
        AudioManager.Instance.PlaySound(isLast ? SoundName.Boss_Stomp : SoundName.Bomb_Explode);
        if (isLast)
            Camera.Main?.Shake(1, 0.5f);
        else
            Camera.Main?.Shake(0.25f, 0.15f);
    }

    protected override void OnEnable()
    {
        next = 0;
        blasts.ForEach(static blast => blast.Hide());
    }

    private static Clip Blown(Clip fall) =>
        BlastsAt.Aggregate(fall, static (clip, at) => clip.Event(at, Blast)).Event(BossFalls.LastAt, LastBlast);
}
