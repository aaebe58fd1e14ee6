/*
 * Turns the area's outline, holes and obstacles into a row-major array of region numbers, then
 * answers route and collision questions from it. Draw must run before the queries, since they rely
 * on its size and regions; Navigation does so whenever its grids are stale. Routes come from
 * cached FlowFields, which read the regions back through RegionAt, and NextWaypoint shortens them
 * by line of sight. A cell index is y * Width + x throughout.
 */
namespace Duskmere.Engine;

/// <summary>The ground in cells of one unit, each blocked or part of a numbered region that hangs together.</summary>
internal sealed class NavGrid
{
    private const int Blocked = 0;
    private const int Unnumbered = -1;

    /// <summary>Half a cell, so that even the thinnest wall blocks an unbroken row of cells.</summary>
    private const float Clearance = 0.51f;

    /// <summary>Open ground around the obstacles when there is no area.</summary>
    private const float Margin = 4f;
    private const int KeptFields = 24;
    private const int LookAhead = 16;

    /// <summary>What is up to this much farther from a goal than the nearest ground counts as beside it too.</summary>
    public const float Slack = 2f;

    /// <summary>
    /// Least recently used first; see FieldTo.
    /// </summary>
    private readonly List<FlowField> fields = [];
    private readonly Stack<int> pending = [];
    /// <summary>
    /// Per cell: Blocked, or a region number from 1 up. Unnumbered occurs only while Draw is at
    /// work.
    /// </summary>
    private int[] regions = [];
    /// <summary>
    /// Walkable cells before obstacles are applied, kept so that a moved obstacle does not require
    /// testing the outline again.
    /// </summary>
    private bool[] ground = [];
    private NavArea? groundOf;

    public Rect Bounds { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    public void Draw(NavArea? area, List<NavObstacle> obstacles)
    {
        // Without an area the extent depends on the obstacles, so the ground is made anew each
        // time.
        if (area is null || area != groundOf)
            DrawGround(area, obstacles);
        for (var cell = 0; cell < ground.Length; cell++)
            regions[cell] = ground[cell] ? Unnumbered : Blocked;
        obstacles.ForEach(Block);
        NumberRegions();
        // Region numbers and costs of the old drawing no longer hold. The fields stay in the list,
        // so their arrays can be reused.
        fields.ForEach(static field => field.Forget());
    }

    /// <summary>
    /// The casts turn negative coordinates into huge ones, so one comparison checks both ends.
    /// Off-grid cells read as blocked, which lets callers probe neighbours without checking the
    /// edge.
    /// </summary>
    public int RegionAt(int x, int y) => (uint)x < Width && (uint)y < Height ? regions[y * Width + x] : Blocked;

    public Vector2 CenterOf(int cell) => Bounds.Min + new Vector2(cell % Width + 0.5f, cell / Width + 0.5f);

    public bool IsFree(Vector2 point) => Bounds.Contains(point) ? regions[CellAt(point)] != Blocked : groundOf is null;

    public Vector2 NearestFree(Vector2 point) =>
        !IsFree(point) && NearestCell(point, region: null) is >= 0 and var cell ? CenterOf(cell) : point;

    /// <summary>Moves without entering a blocked cell. Whoever stands in one is free to walk out.</summary>
    public Vector2 Slide(Vector2 from, Vector2 motion)
    {
        if (!IsFree(from))
            return from + motion;

        // Hops of at most half a cell keep motion from jumping a wall: a length of 1.2 gives 3
        // hops of 0.4. The minimum of 1 avoids dividing by zero; past 32 units the cap of 64 makes
        // hops longer.
        var hops = Math.Clamp(Maths.Ceiling(motion.Length() * 2f), 1, 64);
        motion /= hops;
        for (var hop = 0; hop < hops; hop++)
        {
            if (IsFree(from + motion.WithY(0f)))
                from.X += motion.X;
            // Tested from where the x step ended, so a diagonal cannot cut a corner, and a block
            // on one axis still lets the other slide along the wall.
            if (IsFree(from + motion.WithX(0f)))
                from.Y += motion.Y;
        }
        return from;
    }

    /// <summary>The farthest point of the route that can be walked to in a straight line.</summary>
    public Vector2 NextWaypoint(Vector2 from, Vector2 to)
    {
        if (!IsFree(from))
            return NearestFree(from);
        if (IsClear(from, to))
            return to;

        var cell = CellAt(from);
        var field = FieldTo(CellAt(to), regions[cell]);
        var next = field.Downhill(cell);
        // The field has no further step: the cell is the end of the way or cannot be led on. The
        // rest is walked straight, at most one unit, stopping at blocked cells.
        if (next == cell)
            return Slide(from, (to - from).Limited(1f));

        var waypoint = CenterOf(next);
        // Follows the route cell by cell and keeps the last one in plain sight, which straightens
        // the zigzag of grid steps. The first step is taken even if the sight line to it is not
        // clear.
        for (var i = 1; i < LookAhead && next != cell; i++)
        {
            (cell, next) = (next, field.Downhill(next));
            if (!IsClear(from, CenterOf(next)))
                break;
            waypoint = CenterOf(next);
        }
        return waypoint;
    }

    /// <summary>Whether a walk from one point can end beside another.</summary>
    public bool Connects(Vector2 from, Vector2 to)
    {
        var (start, end) = (NearestCell(from, region: null), NearestCell(to, region: null));
        // Nearest cells are missing only when the whole grid is blocked; that counts as connected.
        if (start < 0 || end < 0 || regions[start] == regions[end])
            return true;
        var ownEnd = NearestCell(to, regions[start]);
        // If the nearest ground is 1 away from the target, the start's own region may be up to 3
        // away.
        return CenterOf(ownEnd).DistanceTo(to) <= CenterOf(end).DistanceTo(to) + Slack;
    }

    /// <summary>The first point of this grid's route that another grid blocks.</summary>
    public Vector2? FirstStepInto(NavGrid other, Vector2 from, Vector2 to)
    {
        var cell = NearestCell(from, region: null);
        if (cell < 0)
            return null;
        var field = FieldTo(CellAt(to), regions[cell]);
        // Downhill returns the cell itself at the end, which ends the loop. The starting cell is
        // not tested.
        for (var next = field.Downhill(cell); next != cell; next = field.Downhill(cell))
        {
            if (!other.IsFree(CenterOf(next)))
                return CenterOf(next);
            cell = next;
        }
        return null;
    }

    /// <summary>The nearest cell of a region, or of any; -1 if there is none.</summary>
    public int NearestCell(Vector2 point, int? region)
    {
        var (originY, originX) = Math.DivRem(CellAt(point), Width);
        var (best, bestDistance) = (-1, float.MaxValue);
        // Pulled inside the bounds, the point lies in the origin cell, which the stopping rule
        // below relies on.
        point = Bounds.ClosestPoint(point);
        // Cells in a ring are at least ring - 0.5 away, so once ring - 1 reaches the best
        // distance, no farther ring can win.
        for (var ring = 0; ring < Math.Max(Width, Height) && ring - 1 < bestDistance; ring++)
        {
            for (var y = originY - ring; y <= originY + ring; y++)
            {
                // The top and bottom rows are walked in full, the others only at their two ends.
                // Ring 0 gets a stride of 1, as 0 would never finish.
                var stride = Math.Abs(y - originY) == ring ? 1 : 2 * ring;
                for (var x = originX - ring; x <= originX + ring; x += stride)
                {
                    if (RegionAt(x, y) == Blocked || (region is not null && RegionAt(x, y) != region))
                        continue;
                    var distance = CenterOf(y * Width + x).DistanceTo(point);
                    if (distance < bestDistance)
                        (best, bestDistance) = (y * Width + x, distance);
                }
            }
        }
        return best;
    }

    /// <summary>The nearest cell, for a point outside.</summary>
    private int CellAt(Vector2 point) =>
        Math.Clamp(Maths.Floor(point.Y - Bounds.Y), 0, Height - 1) * Width
        + Math.Clamp(Maths.Floor(point.X - Bounds.X), 0, Width - 1);

    private bool IsClear(Vector2 from, Vector2 to)
    {
        // Samples lie at most half a unit apart. The cap bounds the work, so a line longer than
        // Width + Height is checked only over that length. Equal points give no samples and count
        // as clear.
        var samples = Math.Min(Maths.Ceiling(from.DistanceTo(to) * 2f), 2 * (Width + Height));
        var hop = from.DirectionTo(to) * MathF.Min(0.5f, from.DistanceTo(to) / samples);
        for (var i = 0; i < samples; i++, from += hop)
        {
            // Both ways round a corner, so that the line cannot slip between two cells that touch diagonally.
            if (!IsFree(from + hop) || !IsFree(from + hop.WithX(0f)) || !IsFree(from + hop.WithY(0f)))
                return false;
        }
        return true;
    }

    /// <summary>The list is kept in order of last use, and the stalest field is reused.</summary>
    private FlowField FieldTo(int goal, int region)
    {
        var index = fields.Count - 1;
        while (index >= 0 && !fields[index].Leads(goal, region))
            index--;
        if (index < 0)
        {
            if (fields.Count < KeptFields)
                fields.Insert(0, new FlowField(this));
            // Index 0 is either the field just inserted or, with the list full, the one unused for
            // longest.
            fields[index = 0].Aim(goal, region);
        }

        var field = fields[index];
        fields.RemoveAt(index);
        fields.Add(field);
        return field;
    }

    private void DrawGround(NavArea? area, List<NavObstacle> obstacles)
    {
        Vector2[] outline = area is null
            ? [.. obstacles.Select(obstacle => obstacle.Center)]
            : [.. area.Outline.Select(area.Node.ToWorld)];
        // The widest obstacle still leaves open ground around it. With no obstacles the greatest
        // reach is 0.
        var margin = area is null ? Margin + obstacles.Select(obstacle => obstacle.Reach).DefaultIfEmpty().Max() : 1f;
        var bounds = Polygons.Bounds(outline).Grown(margin);
        (Width, Height) = (Maths.Ceiling(bounds.Width) + 1, Maths.Ceiling(bounds.Height) + 1);
        // Rounding the origin down can shift it by almost a cell, which the extra cell in each
        // size makes up for. Bounds from 0.9 to 3.9 become 0 to 4.
        Bounds = new Rect(MathF.Floor(bounds.X), MathF.Floor(bounds.Y), Width, Height);
        (regions, ground, groundOf) = (new int[Width * Height], new bool[Width * Height], area);
        for (var cell = 0; cell < ground.Length; cell++)
            ground[cell] = area is null || Polygons.Contains(outline, CenterOf(cell));
        foreach (var hole in area?.Holes ?? [])
        {
            var shape = Array.ConvertAll(hole, area!.Node.ToWorld);
            for (var cell = 0; cell < ground.Length; cell++)
                ground[cell] = ground[cell] && !Polygons.Contains(shape, CenterOf(cell));
        }
    }

    private void Block(NavObstacle obstacle)
    {
        // Navigation compares this with the current centre to notice that the obstacle has moved.
        obstacle.DrawnAt = obstacle.Center;
        // Reach is a radius around the centre, so this box holds a rotated shape too; the distance
        // test then picks the cells.
        var reach = new Vector2(obstacle.Reach + Clearance);
        var (bottom, left) = Math.DivRem(CellAt(obstacle.Center - reach), Width);
        var (top, right) = Math.DivRem(CellAt(obstacle.Center + reach), Width);
        for (var y = bottom; y <= top; y++)
        {
            for (var cell = y * Width + left; cell <= y * Width + right; cell++)
            {
                if (obstacle.DistanceTo(CenterOf(cell)) < Clearance)
                    regions[cell] = Blocked;
            }
        }
    }

    /// <summary>
    /// Flood fill over the four direct neighbours. Cells touching only at a corner get different
    /// regions, in line with FlowField, which refuses diagonal steps between blocked cells.
    /// </summary>
    private void NumberRegions()
    {
        var region = Blocked;
        for (var seed = 0; seed < regions.Length; seed++)
        {
            if (regions[seed] != Unnumbered)
                continue;
            region++;
            Claim(seed % Width, seed / Width);
            while (pending.TryPop(out var cell))
            {
                var (y, x) = Math.DivRem(cell, Width);
                Claim(x - 1, y);
                Claim(x + 1, y);
                Claim(x, y - 1);
                Claim(x, y + 1);
            }
        }

        void Claim(int x, int y)
        {
            if (RegionAt(x, y) != Unnumbered)
                return;
            // Numbered before it is pushed, so no cell enters the stack twice.
            regions[y * Width + x] = region;
            pending.Push(y * Width + x);
        }
    }
}
