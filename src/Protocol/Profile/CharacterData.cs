/*
 * Holds a character's look as one number per choice and packs part of it into eight bytes.
 * Serialize and Deserialize share a fixed byte order with no version or length mark, so both must
 * change together.
 */
namespace kwb.Data;

/// <summary>The look of a character.</summary>
public class CharacterData
{
    public int species;
    public int body_type;
    public int skin_tone;
    public int face;
    public int eyes;
    public int eyes_color;
    public int hair;
    public int hair_color;
    public int nose;
    public int mouth;
    public int cheeks;
    public int helmet;
    public int topWare;
    public int botWare;
    public int gloves;
    public int shoes;

    /// <summary>The short form: eight of the choices, each cut to its low byte.</summary>
    public static byte[] Serialize(CharacterData look) =>
        [
            (byte)look.helmet,
            (byte)look.topWare,
            (byte)look.botWare,
            (byte)look.gloves,
            (byte)look.shoes,
            (byte)look.hair,
            (byte)look.skin_tone,
            (byte)look.face,
        ];

    /// <summary>
    /// Needs at least eight bytes, or the indexing throws; further bytes are ignored. Choices
    /// outside the short form, such as species and eyes, come back as 0, and a helmet of 300 comes
    /// back as 44.
    /// </summary>
    public static CharacterData Deserialize(ReadOnlySpan<byte> bytes) =>
        new()
        {
            helmet = bytes[0],
            topWare = bytes[1],
            botWare = bytes[2],
            gloves = bytes[3],
            shoes = bytes[4],
            hair = bytes[5],
            skin_tone = bytes[6],
            face = bytes[7],
        };
}
