using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Duskmere.Playtest;

/// <summary>Where the methods of an assembly stand in its source, as its debug symbols have it.</summary>
internal static class MethodPlaces
{
    /// <summary>For each method with a body, its file and the line where that begins.</summary>
    public static IEnumerable<(MethodBase Method, string File, int Line)> In(Assembly assembly)
    {
        using var symbols = File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb"));
        using var provider = MetadataReaderProvider.FromPortablePdbStream(symbols);
        var reader = provider.GetMetadataReader();
        foreach (var handle in reader.MethodDebugInformation)
        {
            var method = reader.GetMethodDebugInformation(handle);
            var start = method.GetSequencePoints().FirstOrDefault(static point => !point.IsHidden);
            if (start.Document.IsNil)
                continue;
            string file = reader.GetString(reader.GetDocument(start.Document).Name);
            yield return (Resolve(handle.ToDefinitionHandle()), file, start.StartLine);
            // The body of an iterator or an async method is compiled into another one.
            if (method.GetStateMachineKickoffMethod() is { IsNil: false } written)
                yield return (Resolve(written), file, start.StartLine);
        }

        MethodBase Resolve(MethodDefinitionHandle handle) =>
            assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(handle))!;
    }
}
