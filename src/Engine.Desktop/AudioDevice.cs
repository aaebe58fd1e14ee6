using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>Plays the <see cref="Mixer"/>. The device pulls on its own thread, so a slow frame is not heard.</summary>
internal sealed unsafe class AudioDevice : IDisposable
{
    /// <summary>A device whose sound server has ended never answers, and the game must close all the same.</summary>
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    private readonly AudioStream stream = Raylib.LoadAudioStream(Mixer.SampleRate, sampleSize: 32, channels: 2);

    private AudioDevice()
    {
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        Mixer.HasDevice = true;
    }

    /// <summary>Null on a machine without sound, where the game plays on in silence.</summary>
    public static AudioDevice? TryOpen()
    {
        if (OperatingSystem.IsLinux())
            QuietenAlsa();
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
            return new AudioDevice();
        Log.Info("There is no audio device.");
        return null;
    }

    public void Dispose()
    {
        Mixer.HasDevice = false;
        var closing = new Thread(() =>
        {
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
        })
        {
            IsBackground = true,
        };
        closing.Start();
        if (!closing.Join(LongestFarewell))
            Log.Info("The audio device does not answer, and is left as it is.");
    }

    /// <summary>Left alone, ALSA prints several lines for every device that it fails to open.</summary>
    private static void QuietenAlsa()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreComplaint);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreComplaint() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint samples) => Mixer.Render(new Span<Vector2>(buffer, (int)samples));
}
