/*
 * Turns the quads of a draw list into triangles and sends them to the graphics card in batches.
 * Place finds each quad's picture in the atlas and notes its region; Draw then appends the
 * vertices and flushes them when the clip changes, the array is full or the quads end. If the
 * atlas cannot hold all pictures at once, placing and drawing take turns over the rest of the
 * list. Prepare does the placing alone, ahead of a Draw. The regions and the vertex array are
 * shared by these steps, so the order of calls matters.
 */
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// Puts a draw list on the graphics card. With one atlas and premultiplied colours, where added light is simply colour
/// without cover, only a change of clip rectangle needs a new draw call.
/// </summary>
internal sealed unsafe class QuadRenderer : IDisposable
{
    /// <summary><paramref name="Mode"/> holds the grey flag in its first byte and the additive flag in its second.</summary>
    private readonly record struct Vertex(Vector2 Position, Vector2 Uv, uint Tint, uint Flash, uint Mode);

    /// <summary>
    /// Positions arrive already in device coordinates, in the first half of place, with the atlas
    /// coordinates in the second.
    /// </summary>
    private const string VertexShader = """
        #version 330
        layout(location = 0) in vec4 place;
        layout(location = 1) in vec4 tintIn;
        layout(location = 2) in vec4 flashIn;
        layout(location = 3) in vec4 modeIn;
        out vec2 uv;
        out vec4 tint;
        flat out vec4 flash;
        flat out vec2 mode;
        void main() {
            uv = place.zw;
            tint = tintIn;
            flash = flashIn;
            mode = modeIn.xy;
            gl_Position = vec4(place.xy, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// The texel is premultiplied, so the flash colour is multiplied by the texel's alpha to match.
    /// The additive flag sets the resulting alpha to 0: the blending then keeps all of what lies
    /// beneath and adds the colour. Tint alpha scales everything at the end, so it fades added
    /// light too.
    /// </summary>
    private const string FragmentShader = """
        #version 330
        uniform sampler2D texture0;
        in vec2 uv;
        in vec4 tint;
        flat in vec4 flash;
        flat in vec2 mode;
        out vec4 result;
        void main() {
            vec4 texel = texture(texture0, uv);
            vec3 color = texel.rgb * tint.rgb;
            color = mix(color, vec3(dot(color, vec3(0.3, 0.59, 0.11))), mode.x);
            color = mix(color, flash.rgb * texel.a, flash.a);
            result = vec4(color, texel.a * (1.0 - mode.y)) * tint.a;
        }
        """;

    private const int VerticesPerQuad = 6;
    /// <summary>
    /// A multiple of six, so the count meets it exactly and a test for equality is enough: 8192
    /// quads make 49152 vertices.
    /// </summary>
    private const int Capacity = 8192 * VerticesPerQuad;
    private const int FloatType = 0x1406,
        ByteType = 0x1401;

    private readonly Atlas atlas = new();
    private readonly Shader shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    private readonly Vertex[] vertices = new Vertex[Capacity];
    private readonly uint layout,
        buffer;
    /// <summary>
    /// Entry i belongs to quad i of the span last given to Place, and holds only until the next
    /// call.
    /// </summary>
    private Atlas.Region[] regions = [];
    private Rect area;
    private int count;

    public QuadRenderer()
    {
        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        buffer = Rlgl.LoadVertexBuffer(null, Capacity * sizeof(Vertex), true);
        // One attribute of four floats covers both Position and Uv, the first 16 bytes.
        Rlgl.SetVertexAttribute(0, 4, FloatType, false, sizeof(Vertex), 0);
        Rlgl.EnableVertexAttribute(0);
        for (uint slot = 1; slot <= 3; slot++)
        {
            // The packed values follow at 16, 20 and 24 (for slot 1, 12 + 4 = 16). They are
            // normalised, so a byte of 255 reaches the shader as 1. Changing the fields of Vertex
            // means changing these offsets.
            Rlgl.SetVertexAttribute(slot, 4, ByteType, true, sizeof(Vertex), 12 + 4 * (int)slot);
            Rlgl.EnableVertexAttribute(slot);
        }
        Rlgl.DisableVertexArray();
    }

    /// <summary>How many draw calls the last list took.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Only rasterises what the list needs.</summary>
    public void Prepare(DrawList list) => Place(list.Quads);

    public void Draw(DrawList list) => Draw(list, Viewport.Bounds);

    /// <summary>Draws only a part of the screen, and leaves the rest as it is.</summary>
    public void Draw(DrawList list, Rect part)
    {
        DrawCalls = 0;
        area = part;
        Rlgl.EnableScissorTest();
        // Must come before clearing, which the scissor limits too; otherwise the whole target
        // would be wiped.
        Scissor(area);
        Raylib.ClearBackground(
            Raylib.ColorFromNormalized(new(list.Background.R, list.Background.G, list.Background.B, 1))
        );
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        // Otherwise quads whose corners run the other way round would vanish.
        Rlgl.DisableBackfaceCulling();
        for (var rest = list.Quads; !rest.IsEmpty; )
        {
            int placed = Place(rest);
            // Has to be drawn before the next Place, which overwrites the regions and may empty
            // the atlas.
            Draw(rest[..placed], list);
            rest = rest[placed..];
        }
        Rlgl.DisableScissorTest();
        Raylib.EndBlendMode();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(layout);
        Rlgl.UnloadVertexBuffer(buffer);
        Raylib.UnloadShader(shader);
        atlas.Dispose();
    }

    /// <summary>Finds the quads' pictures in the atlas, and answers for how many of the first it has room at once.</summary>
    private int Place(ReadOnlySpan<Quad> quads)
    {
        if (regions.Length < quads.Length)
            regions = new Atlas.Region[2 * quads.Length];
        atlas.BeginPass();
        int placed = PlaceUntilFull(quads);
        // Each further try frees more of the atlas and starts again from the first quad, as
        // regions found before may no longer hold.
        if (placed < quads.Length)
        {
            atlas.MakeRoom();
            placed = PlaceUntilFull(quads);
        }
        if (placed < quads.Length)
        {
            atlas.Clear();
            placed = PlaceUntilFull(quads);
        }
        // Comes after the last try, when the places are settled.
        atlas.PaintNewcomers();
        return placed;
    }

    /// <summary>
    /// Returns the index of the first quad that found no room, which is also the number of those
    /// that did. Quads without a picture never stop it.
    /// </summary>
    private int PlaceUntilFull(ReadOnlySpan<Quad> quads)
    {
        float pixelsPerUnit = Viewport.Scale;
        for (int i = 0; i < quads.Length; i++)
        {
            if (quads[i].Picture is not { } picture)
                regions[i] = atlas.White;
            else if (!atlas.TryGet(picture, quads[i].Magnification * pixelsPerUnit, out regions[i]))
                return i;
        }
        return quads.Length;
    }

    private void Draw(ReadOnlySpan<Quad> placed, DrawList list)
    {
        // Positions count from the middle of the view: at a width of 16, x = 8 becomes 8 * 2 / 16
        // = 1, the right edge.
        var toDevice = new Vector2(2) / Viewport.Size;
        // Matches no clip, so the first visible quad sets its own.
        int clip = -1;
        for (int i = 0; i < placed.Length; i++)
        {
            ref readonly var quad = ref placed[i];
            if (!quad.Bounds.Overlaps(area))
                continue;
            if (quad.Clip != clip || count == Capacity)
            {
                // The waiting vertices belong to the old clip, so they go out before the scissor
                // changes.
                Flush();
                Scissor(list.Clips[clip = quad.Clip].Intersection(area));
            }
            Append(quad, regions[i], toDevice);
        }
        Flush();
    }

    private void Append(in Quad quad, Atlas.Region region, Vector2 toDevice)
    {
        var (tint, flashColor, grey, additive) = quad.Paint;
        uint flash = Pack(flashColor, 1),
            mode = (grey ? 0xffu : 0) | (additive ? 0xff00u : 0);
        // Two triangles, A B C and A C D, which share the diagonal from A to C.
        vertices[count] = vertices[count + 3] = At(quad.A);
        vertices[count + 1] = At(quad.B);
        vertices[count + 2] = vertices[count + 4] = At(quad.C);
        vertices[count + 5] = At(quad.D);
        count += VerticesPerQuad;

        Vertex At(in Corner corner) =>
            new(
                corner.Position * toDevice,
                region.Origin + corner.Uv * region.Extent,
                Pack(tint, corner.Alpha),
                flash,
                mode
            );
    }

    private void Flush()
    {
        if (count == 0)
            return;
        Rlgl.EnableShader(shader.Id);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(atlas.Texture.Id);
        Rlgl.EnableVertexArray(layout);
        fixed (Vertex* first = vertices)
            Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Vertex), 0);
        Rlgl.DrawVertexArray(0, count);
        Rlgl.DisableVertexArray();
        count = 0;
        DrawCalls++;
    }

    /// <summary>
    /// Rounds both edges instead of the size, so neighbouring areas meet without gap or overlap. At
    /// scale 3 and 800 pixels, x from -100 to 50.1 gives 100 and 550, so a width of 450.
    /// </summary>
    private static void Scissor(Rect area)
    {
        Vector2 min = Vector2.Round(area.Min * Viewport.Scale + Viewport.Pixels / 2),
            max = Vector2.Round(area.Max * Viewport.Scale + Viewport.Pixels / 2);
        Rlgl.Scissor((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
    }

    private static uint Pack(Color color, float alpha)
    {
        // Adding a half rounds to the nearest when the cast cuts off: 0.25 gives 63.75 + 0.5, so
        // 64. Red lands in the lowest byte, which comes first in memory.
        var bytes =
            Vector4.Clamp(new Vector4(color.R, color.G, color.B, color.A * alpha), Vector4.Zero, Vector4.One) * 255
            + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
