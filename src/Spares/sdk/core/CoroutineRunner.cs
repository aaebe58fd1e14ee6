namespace UlmoSDK.Common;

/// <summary>Hosts routines for SDK code that has no component of its own.</summary>
public sealed class CoroutineRunner : MonoSingleton<CoroutineRunner>
{
    public void Stop(Routine handle) => handle.Stop();
}
