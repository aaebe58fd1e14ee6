/*
 * Stores stereo samples as a 16-bit PCM wave file. The constructor leaves room for the header, Add
 * appends samples, and Dispose goes back to fill in the lengths, known only then. Without Dispose
 * the header stays blank.
 */
using System.Runtime.InteropServices;

namespace Duskmere.Playtest;

/// <summary>Writes sound to a file, 16 bits a sample, as it comes.</summary>
internal sealed class WaveFile : IDisposable
{
    private const int HeaderLength = 44;
    private const short Channels = 2;
    private const short BytesInFrame = Channels * sizeof(short);

    private readonly BinaryWriter writer;

    public WaveFile(string file)
    {
        writer = new(File.Create(file));
        writer.Write(new byte[HeaderLength]);
    }

    public void Add(ReadOnlySpan<Vector2> samples)
    {
        // Each vector is read as two floats, X then Y, the channel order of the file. Clamping
        // keeps loud values from overflowing the short: 1.5 becomes 32767.
        foreach (float value in MemoryMarshal.Cast<Vector2, float>(samples))
            writer.Write((short)(Math.Clamp(value, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        int length = (int)writer.BaseStream.Length;
        writer.Seek(0, SeekOrigin.Begin);
        writer.Write("RIFF"u8);
        // Leaves out the first 8 bytes, the tag and this length itself.
        writer.Write(length - 8);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write(Channels);
        writer.Write(Mixer.SampleRate);
        writer.Write(Mixer.SampleRate * BytesInFrame);
        writer.Write(BytesInFrame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(length - HeaderLength);
        writer.Dispose();
    }
}
