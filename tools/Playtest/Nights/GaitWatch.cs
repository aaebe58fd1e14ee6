namespace Duskmere.Playtest;

/// <summary>Tallies what looks wrong in how a night's units walk, turn and strike. It looks once after each frame.</summary>
internal sealed class GaitWatch
{
    /// <summary>Seconds within which nobody turns round and back, and for which a wrong gait goes unnoticed.</summary>
    private const float TurningBack = 0.33f,
        Unnoticed = 0.2f;

    /// <summary>Units a second up to which one stands, and from which one walks.</summary>
    private const float Standing = 0.3f,
        Walking = 1;

    /// <summary>Units that nobody covers in a frame.</summary>
    private const float Leap = 2;

    /// <summary>A unit as it was a frame ago.</summary>
    private sealed class Trail
    {
        public Vector2 Position;
        public string? State;
        public bool FacesLeft;
        public float TurnedAt = float.MinValue;

        /// <summary>For how long it has walked on the spot, and gone about as if it stood.</summary>
        public float Treading,
            Sliding;
    }

    private readonly HashSet<Gun> guns = [];
    private HashSet<Node> crates = [];
    private Dictionary<(Component Unit, int Life), Trail> trails = [];
    private Dictionary<(Component Unit, int Life), Trail> seen = [];

    /// <summary>Times, and seconds where the name says so.</summary>
    public Dictionary<string, float> Tally { get; } = [];

    public void Look()
    {
        if (Clock.Delta == 0 || AIController.SharedInstance is not { } field)
            return;
        foreach (var foe in AIController.aiComponents.Where(foe => foe.CanBeHit))
        {
            Watch("enemies", foe, foe.Life, foe.animator, foe.FacesLeft);
            float stride = foe.agent?.Velocity.X ?? 0;
            Count("enemies go backwards, s", (foe.FacesLeft ? stride : -stride) > Walking, Clock.Delta);
        }
        foreach (var crew in field.listCrews.Where(crew => crew.IsActive))
            Watch("crews", crew, 0, crew.animator, FacesLeft(crew.figure));
        foreach (var unit in SideKickManager.Instance.listSideKick.Where(unit => unit.IsActive))
        {
            Watch("side-kicks", unit, 0, unit.animator, FacesLeft(unit.figure));
            if (unit.gun is { } gun && guns.Add(gun))
                gun.OnShoot.Add(() =>
                {
                    Count("side-kicks strike", true);
                    Count("side-kicks strike behind them", FacesLeft(unit.figure) ? gun.aim.X > 0 : gun.aim.X < 0);
                });
        }
        var shown = (ObjectPooler.SharedInstance.GetAllPooledObjects(Crate.PoolTag) ?? []).Where(crate =>
            crate.IsActive
        );
        foreach (var crate in shown.Where(crate => !crates.Contains(crate)))
            Count("crates appear suddenly", crate.GetInChildren<Animator>()?.State != Crate.ShowState);
        crates = [.. shown];
        (trails, seen) = (seen, trails);
        seen.Clear();
    }

    private static bool FacesLeft(Figure figure) => figure.Node.LocalScale.X < 0;

    private void Watch(string side, Component unit, int life, Animator animator, bool facesLeft)
    {
        if (!trails.TryGetValue((unit, life), out var trail))
            trail = new() { Position = unit.Position, FacesLeft = facesLeft };
        seen.Add((unit, life), trail);

        float way = unit.Position.DistanceTo(trail.Position);
        Count($"{side} leap", way > Leap);
        bool isWalking = animator.State is ANIM_FIELD.move or ANIM_FIELD.move2;
        trail.Treading = isWalking && way <= Standing * Clock.Delta ? trail.Treading + Clock.Delta : 0;
        Count($"{side} tread on the spot, s", trail.Treading > Unnoticed, Clock.Delta);
        trail.Sliding =
            animator.State == ANIM_FIELD.Idle && way > Walking * Clock.Delta ? trail.Sliding + Clock.Delta : 0;
        Count($"{side} slide, s", trail.Sliding > Unnoticed, Clock.Delta);

        if (facesLeft != trail.FacesLeft)
        {
            Count($"{side} turn round and back", Clock.Time - trail.TurnedAt < TurningBack);
            bool isInBlow = animator.State is ANIM_FIELD.collision or ANIM_FIELD.collision2;
            Count($"{side} turn in a blow", isInBlow && animator.State == trail.State);
            trail.TurnedAt = Clock.Time;
        }
        (trail.Position, trail.State, trail.FacesLeft) = (unit.Position, animator.State, facesLeft);
    }

    private void Count(string what, bool isSeen, float amount = 1) =>
        Tally[what] = Tally.GetValueOrDefault(what) + (isSeen ? amount : 0);
}
