/*
 * Writes an icon file in one pass: a header, an entry of fixed length for each size, then the PNG
 * pictures in the same order. Draw paints each size afresh, and Run works out where each picture
 * will lie before any is written.
 */
using Duskmere.Engine.Desktop;
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>Windows takes a program's icon from a file of its own kind: a table of sizes, and then their pictures.</summary>
internal sealed class IconCommand : ICommand
{
    private const int TableStart = 6,
        EntryLength = 16;

    private static readonly int[] Sides = [16, 32, 48, 64, 256];

    public string Usage => "icon FILE";
    public string Summary => "Draws the program's icon anew, for src/Duskmere/Duskmere.ico.";

    public void Run(Arguments arguments, Report report)
    {
        // Drawn before the file is created: the table needs their lengths, and a failed drawing
        // leaves an existing file as it was.
        var pictures = Sides.Select(Draw).ToArray();
        using var file = new BinaryWriter(File.Create(arguments.Value(0, "FILE")));
        // The header's six bytes: a reserved 0, type 1 for an icon, and the number of entries.
        Write16(0, 1, Sides.Length);
        // With five sizes the first picture starts at 6 + 16 * 5 = 86; each later one starts where
        // the one before it ends.
        int start = TableStart + EntryLength * Sides.Length;
        foreach (var (side, picture) in Sides.Zip(pictures))
        {
            // The largest is written as 0.
            file.Write((byte)side);
            file.Write((byte)side);
            // The 0 fills two single-byte fields, colour count and reserved; then come one plane
            // and 32 bits a pixel.
            Write16(0, 1, 32);
            file.Write(picture.Length);
            file.Write(start);
            start += picture.Length;
        }
        foreach (byte[] picture in pictures)
            file.Write(picture);

        void Write16(params int[] values)
        {
            foreach (int value in values)
                file.Write((short)value);
        }
    }

    private static byte[] Draw(int side)
    {
        using var bitmap = Rasteriser.PaintIcon(Art.Get("App/Icon"), side);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
