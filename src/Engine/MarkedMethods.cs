using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Duskmere.Engine;

/// <summary>
/// Finds an assembly's methods by their attributes. It looks in the metadata, because reflection would first bring every
/// type to life, which costs a start more than its first scene does.
/// </summary>
public static class MarkedMethods
{
    /// <summary>Each once, in the order in which the assembly holds them.</summary>
    public static List<MethodInfo> Find<TMark>(Assembly assembly)
        where TMark : Attribute
    {
        var metadata = MetadataOf(assembly);
        // By their constructors' tokens.
        var areMarks = new Dictionary<int, bool>();
        List<MethodInfo> found = [];
        int last = 0;
        foreach (var handle in metadata.CustomAttributes)
        {
            var attribute = metadata.GetCustomAttribute(handle);
            int method = MetadataTokens.GetToken(attribute.Parent),
                constructor = MetadataTokens.GetToken(attribute.Constructor);
            // A method's attributes stand together.
            if (attribute.Parent.Kind != HandleKind.MethodDefinition || method == last)
                continue;
            if (!areMarks.TryGetValue(constructor, out bool isMark))
                areMarks[constructor] = isMark = Resolve(constructor).DeclaringType!.IsAssignableTo(typeof(TMark));
            if (!isMark)
                continue;
            found.Add((MethodInfo)Resolve(method));
            last = method;
        }
        return found;

        MethodBase Resolve(int token) => assembly.ManifestModule.ResolveMethod(token)!;
    }

    private static unsafe MetadataReader MetadataOf(Assembly assembly) =>
        assembly.TryGetRawMetadata(out byte* start, out int length)
            ? new MetadataReader(start, length)
            : throw new ArgumentException($"{assembly} has no metadata.", nameof(assembly));
}
