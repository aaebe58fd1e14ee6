using System.Buffers.Binary;
using System.Text;

namespace Duskmere.Engine;

/// <summary>Reads the few tables of a TrueType file that layout needs: character map, advances and bounds.</summary>
internal sealed class FontFile
{
    public readonly byte[] Bytes;

    private readonly Dictionary<string, int> tables = [];
    private readonly int characterMap;

    public FontFile(byte[] bytes)
    {
        Bytes = bytes;
        for (int i = 0; i < U16(4); i++)
        {
            int start = tables[Encoding.ASCII.GetString(bytes, 12 + i * 16, 4)] = I32(20 + i * 16);
            if (start + I32(24 + i * 16) > bytes.Length)
                throw new FormatException("its end is cut off");
        }
        int maps = tables["cmap"];
        const int SegmentedFormat = 4;
        characterMap = Enumerable
            .Range(0, U16(maps + 2))
            .Select(i => maps + I32(maps + 8 + i * 8))
            .First(map => U16(map) == SegmentedFormat);
    }

    public int UnitsPerEm => U16(tables["head"] + 18);

    /// <summary>The glyph's index, or 0 if the font lacks the character.</summary>
    public int IndexOf(char character)
    {
        // Four parallel columns describe runs of characters: last, first, index shift, and offset to a list of indices.
        // They are in order, and the last run ends with the last character that there can be.
        int column = U16(characterMap + 6),
            run = 0;
        for (int end = column / 2 - 1; run < end; )
        {
            int middle = (run + end) / 2;
            (run, end) = U16(characterMap + 14 + 2 * middle) < character ? (middle + 1, end) : (run, middle);
        }
        int first = characterMap + 14 + 2 * run + column + 2,
            shift = first + column,
            offset = shift + column;
        if (U16(first) > character)
            return 0;
        int index = U16(offset) == 0 ? character : U16(offset + U16(offset) + 2 * (character - U16(first)));
        return index == 0 ? 0 : (ushort)(index + U16(shift));
    }

    public int AdvanceOf(int index) => U16(tables["hmtx"] + 4 * Math.Min(index, U16(tables["hhea"] + 34) - 1));

    public (Vector2 Min, Vector2 Max) BoundsOf(int index)
    {
        if (StartOf(index) == StartOf(index + 1))
            return default;
        int glyph = tables["glyf"] + StartOf(index);
        return (new Vector2(I16(glyph + 2), I16(glyph + 4)), new Vector2(I16(glyph + 6), I16(glyph + 8)));
    }

    private int StartOf(int index)
    {
        bool longOffsets = U16(tables["head"] + 50) != 0;
        return longOffsets ? I32(tables["loca"] + 4 * index) : 2 * U16(tables["loca"] + 2 * index);
    }

    private int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(Bytes.AsSpan(at));

    private int I16(int at) => BinaryPrimitives.ReadInt16BigEndian(Bytes.AsSpan(at));

    private int I32(int at) => BinaryPrimitives.ReadInt32BigEndian(Bytes.AsSpan(at));
}
